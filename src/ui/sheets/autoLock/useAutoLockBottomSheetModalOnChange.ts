import type {BottomSheetModalProps} from '@gorhom/bottom-sheet'
import {useRef} from 'react'
import {uiRefreshTimeout} from '@/core/lock/apisAutoLock'

type OnChange = NonNullable<BottomSheetModalProps['onChange']>

/** A sheet that moves counts as activity; one that reports the same place again does not. */
export function useAutoLockBottomSheetModalOnChange(onChange?: OnChange) {
  const last = useRef<Parameters<OnChange>>(undefined)
  const handleChange: OnChange = (...place) => {
    onChange?.(...place)
    if (last.current?.every((value, index) => value === place[index])) return
    last.current = place
    uiRefreshTimeout()
  }
  return {handleChange}
}

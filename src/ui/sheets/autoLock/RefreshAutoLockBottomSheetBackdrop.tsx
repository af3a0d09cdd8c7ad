import {BottomSheetBackdrop} from '@gorhom/bottom-sheet'
import type {ComponentProps} from 'react'
import {apisAutoLock} from '@/core/lock/apisAutoLock'
import {useCountedBackdrop} from '../useCountedBackdrop'

export type RefreshAutoLockBottomSheetBackdropProps = ComponentProps<typeof BottomSheetBackdrop>

/** Darkens what is under a sheet. A press on it closes the sheet and counts as activity. */
export function RefreshAutoLockBottomSheetBackdrop({onPress, ...props}: RefreshAutoLockBottomSheetBackdropProps) {
  useCountedBackdrop(props)
  return (
    <BottomSheetBackdrop
      {...props}
      onPress={() => {
        apisAutoLock.uiRefreshTimeout()
        onPress?.()
      }}
    />
  )
}

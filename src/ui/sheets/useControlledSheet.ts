import type {BottomSheetModalMethods} from '@gorhom/bottom-sheet/lib/typescript/types'
import {useEffect, useRef} from 'react'
import {onBackButton} from '@/platform/backButton'

/** Gives the `ref` for a sheet that is open while `visible`. Android's back button closes it. */
export function useControlledSheet(visible: boolean) {
  const sheet = useRef<BottomSheetModalMethods>(null)
  useEffect(() => {
    if (!visible) {
      sheet.current?.close()
      return
    }
    sheet.current?.present()
    return onBackButton(() => {
      sheet.current?.close()
      return true
    })
  }, [visible])
  return sheet
}

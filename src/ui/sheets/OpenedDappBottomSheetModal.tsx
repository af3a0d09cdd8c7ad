/*
 * Draws a bottom sheet modal that cannot be dragged.
 */
import {BottomSheetModal, type BottomSheetModalProps} from '@gorhom/bottom-sheet'
import type {BottomSheetModalMethods} from '@gorhom/bottom-sheet/lib/typescript/types'
import type {Ref} from 'react'
import {sheetParts} from './sheetParts'

/** Holds an opened dapp: the page gets every gesture. */
export function OpenedDappBottomSheetModal(props: BottomSheetModalProps & {ref?: Ref<BottomSheetModalMethods>}) {
  // A caller may replace the shared parts, but not the three props after the spread: they hold
  // whatever is passed.
  return (
    <BottomSheetModal
      {...sheetParts}
      {...props}
      enableHandlePanningGesture={false}
      enableContentPanningGesture={false}
      handleComponent={null}
    />
  )
}

import type {BottomSheetModalMethods} from '@gorhom/bottom-sheet/lib/typescript/types'
import {type RefObject, useRef} from 'react'

type Sheet = Pick<BottomSheetModalMethods, 'present' | 'close' | 'dismiss' | 'collapse' | 'snapToIndex'>
type SheetModalRef = RefObject<BottomSheetModalMethods | null>
type AnimationSettings = Parameters<Sheet['close']>[0]

/** Shows or closes a sheet; "destroy" also unmounts it, "collapse" goes to its lowest height, a number to that one. */
export type SheetToggle = boolean | 'collapse' | 'destroy' | number

/** Operates one sheet, by a handle of the caller's or its own. */
export function useSheetModal(givenRef?: SheetModalRef) {
  const ownRef = useRef<BottomSheetModalMethods>(null)
  const sheetModalRef = givenRef ?? ownRef
  const toggleShowSheetModal = async (value: SheetToggle) => toggle(sheetModalRef.current, value)
  return {sheetModalRef, toggleShowSheetModal}
}

/** Operates several sheets by name. */
export function useSheetModals<Refs extends Readonly<Record<string, {current: Sheet | null}>>>(sheetModalRefs: Refs) {
  const toggleShowSheetModal = async (name: keyof Refs, value: SheetToggle, options?: AnimationSettings) =>
    toggle(sheetModalRefs[name]?.current, value, options)
  return {sheetModalRefs, toggleShowSheetModal}
}

function toggle(sheet: Sheet | null | undefined, value: SheetToggle, settings?: AnimationSettings) {
  if (value === 'destroy') sheet?.dismiss(settings)
  else if (value === 'collapse') sheet?.collapse(settings)
  else if (value === true) sheet?.present()
  else if (value === false) sheet?.close(settings)
  else sheet?.snapToIndex(value, settings)
}

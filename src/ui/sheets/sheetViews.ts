import type {ReactNode} from 'react'
import type {ModalName2024} from '@/core/foundation/sheets/modalNames2024'

export type SheetDesign = 'classic' | '2024'

/** Gets what the sheet was created with. Nobody checks that: a view and its callers agree on the properties. */
export type SheetView = {view(props: object): ReactNode}['view']

export const MODAL_VIEWS: Record<SheetDesign, Partial<Record<string, SheetView>>> = {classic: {}, '2024': {}}

/**
 * Tells the hosts what a sheet shows; each feature registers its own, best as a lazy component. Without a design the
 * view serves both.
 */
export function registerSheetView(name: ModalName2024, view: SheetView, design?: SheetDesign) {
  if (design !== '2024') MODAL_VIEWS.classic[name] = view
  if (design !== 'classic') MODAL_VIEWS['2024'][name] = view
}

import type {ComponentType} from 'react'
import type {GlobalSheetCreateParams} from '@/core/foundation/sheets/GlobalSheetCreateParams'
import type {ModalName2024} from '@/core/foundation/sheets/modalNames2024'

export type SheetDesign = 'classic' | '2024'

/** A view gets what its sheet was created with: one by one, and as a whole. */
type SheetViewProps<Name extends ModalName2024> = GlobalSheetCreateParams<Name> & {
  $createParams: GlobalSheetCreateParams<Name>
}

/** A line is a function so that the view's file runs only when its sheet opens. */
export type ViewsOf<Names extends ModalName2024> = {[Name in Names]: () => ComponentType<SheetViewProps<Name>>}

/** What the sheets of one design show. The gallery has views only for those that it opens. */
export type SheetViews = {[Name in ModalName2024]?: () => ComponentType<SheetViewProps<Name>>}

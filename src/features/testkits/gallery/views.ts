import {ViewRawDetail} from '@/features/actions/ViewRawDetail'
import {Descriptions} from '@/ui/sheets/Descriptions'
import {SimpleConfirmInner} from '@/ui/sheets/SimpleConfirmInner'
import type {SheetDesign, SheetViews} from '@/ui/sheets/sheetViews'

/** The global sheets that the gallery opens. */
export const views: Record<SheetDesign, SheetViews> = {
  classic: {SIMPLE_CONFIRM: () => SimpleConfirmInner, VIEW_RAW_DETAILS: () => ViewRawDetail},
  '2024': {DESCRIPTION: () => Descriptions},
}

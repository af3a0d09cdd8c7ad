import {ViewRawDetail} from '@/features/actions/ViewRawDetail'
import {SelectChainWithSummary} from '@/features/chains/SelectSortedChain'
import {Descriptions} from '@/ui/sheets/global/Descriptions'
import {SimpleConfirmInner} from '@/ui/sheets/global/SimpleConfirmInner'
import type {SheetDesign, SheetViews} from '@/ui/sheets/global/sheetViews'

/** The global sheets that the gallery opens. */
export const views: Record<SheetDesign, SheetViews> = {
  classic: {SIMPLE_CONFIRM: () => SimpleConfirmInner, VIEW_RAW_DETAILS: () => ViewRawDetail},
  '2024': {DESCRIPTION: () => Descriptions, SELECT_CHAIN_WITH_SUMMARY: () => SelectChainWithSummary},
}

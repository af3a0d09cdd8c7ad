/*
 * Chooses the colours of a classic sheet's handle and background from its name and approval
 * component. The tests run from the most special case to the general one, and the first that fits
 * decides.
 */
import type {GlobalSheetEntry} from '@/core/foundation/sheets/SheetHost'
import type {ThemeStyleContext} from '../../theme/ThemeStyleContext'
import {sheetShape} from '../parts/sheetShape'

interface Options extends Pick<ThemeStyleContext, 'colors' | 'colors2024' | 'isLight'> {
  params: GlobalSheetEntry['params']
}

/** These approvals draw the sheet's top themselves. */
const BARE_APPROVALS: readonly (string | undefined)[] = [
  'KeystoneHardwareWaiting',
  'LedgerHardwareWaiting',
  'PrivatekeyWaiting',
  'OneKeyHardwareWaiting',
  'WatchAddressWaiting',
  'ETHSign',
  'AddAsset',
  'AddChain',
  'Unknown',
]

/** The look of a classic global sheet. */
export function makeClassicalBottomSheetProps({params, colors, colors2024, isLight}: Options) {
  // A sheet without a name is treated as an approval.
  const {name = 'APPROVAL', approvalComponent} = params
  // Tested before the name, so this component gets the 2024 colours and shape under any name.
  if (approvalComponent === 'Connect') {
    const surface = {backgroundColor: isLight ? colors2024['neutral-bg-0'] : colors2024['neutral-bg-1']}
    return {
      style: sheetShape,
      backgroundStyle: surface,
      handleStyle: surface,
      handleIndicatorStyle: {backgroundColor: colors2024['neutral-line']},
    }
  }
  if (name === 'VIEW_RAW_DETAILS') return topOf(colors['neutral-bg-2'], colors['neutral-line'])
  // From here on only approvals are left. One without a component is not among the bare ones and
  // gets the coloured top.
  if (name !== 'APPROVAL') return {backgroundStyle: {backgroundColor: colors['neutral-bg-1']}}
  if (BARE_APPROVALS.includes(approvalComponent)) return {handleStyle: {backgroundColor: 'transparent'}}
  return topOf(colors['neutral-bg-4'], colors['neutral-line'])
}

function topOf(handle: string, indicator: string) {
  return {handleStyle: {backgroundColor: handle}, handleIndicatorStyle: {backgroundColor: indicator}}
}

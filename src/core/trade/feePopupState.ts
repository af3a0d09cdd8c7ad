/** Whether the explanation of the fee is open. Swap and bridge each have their own: both screens may be in the stack. */

import {atom, useAtom, useAtomValue, useSetAtom} from 'jotai'

export interface FeePopupState {
  visible: boolean
  /** The id of the aggregator whose quote was active when the popup opened. */
  dexName?: string
  /** That aggregator's note on its own fee. */
  dexFeeDesc?: string
}

const swapFeeAtom = atom<FeePopupState>({visible: false})
const bridgeFeeAtom = atom(false)

export const useFernoFeeVisible = () => useAtom(swapFeeAtom)
export const useSettingVisible = () => useAtomValue(bridgeFeeAtom)
export const useSetSettingVisible = () => useSetAtom(bridgeFeeAtom)

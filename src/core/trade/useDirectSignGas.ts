import {useAtomValue} from 'jotai'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {isGasUnknownAtom, type MiniApprovalGasState, miniApprovalGasAtom} from '@/core/signing/mini/directSignState'

/** What a form knows of the transaction whose gas it shows. */
export interface GasLineHost {
  /** The account signs without an approval sheet. */
  supportDirectSign: boolean
  /** Quotes are being fetched. */
  loading: boolean
  noQuote?: boolean
  /** Of the chain on which the gas is paid. */
  chainServeId: ChainServerId
}

/** In dollars. A higher cost is shown also while the panel is folded. */
const COSTLY = {ethereum: 10, elsewhere: 1}

/** The gas of the transaction that is prepared ahead, once its figures belong to the form's quote. */
export function useDirectSignGas({supportDirectSign, loading, noQuote, chainServeId}: GasLineHost) {
  const published = useAtomValue(miniApprovalGasAtom)
  const isUnknown = useAtomValue(isGasUnknownAtom)
  const isCurrent = supportDirectSign && !loading && !noQuote
  const gas = isCurrent ? published : undefined
  const hasFailed = isCurrent && isUnknown
  return {gas, hasFailed, needsAttention: gas ? needsAttention(gas, chainServeId) : hasFailed}
}

/** The gas holds the form's button back, or it is not known to be cheap. */
function needsAttention(gas: MiniApprovalGasState, chain: ChainServerId): boolean {
  const limit = chain === CHAINS.ETH.serverId ? COSTLY.ethereum : COSTLY.elsewhere
  const isCheap = Number(gas.gasCostUsdStr.replaceAll('$', '')) <= limit
  return gas.showGasLevelPopup || gas.disabledProcess || !isCheap
}

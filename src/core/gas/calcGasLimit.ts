import {BigNumber} from 'bignumber.js'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {Chain} from '@/core/foundation/chains/Chain'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import type {TxDraft} from './draft/TxDraft'
import {gasLimitRatioOf, type RecommendedGas} from './recommendGas'
import {toQuantity} from './units'

const SHARE_OF_BLOCK = 0.95

interface GasLimitQuery extends Pick<RecommendedGas, 'gas' | 'needRatio'> {
  draft: Pick<TxDraft, 'chain' | 'request' | 'selectedGas' | 'nativeTokenBalance'>
  /** The room that the simulation itself asks for. It counts where the balance cannot pay for the usual room. */
  tightRatio: number
  /** Absent when the node does not tell. */
  blockLimit: number | undefined
}

/** The gas limit of a transaction that brings none, where no screen lets the person set one. */
export function calcGasLimit({draft, gas, needRatio, tightRatio, blockLimit}: GasLimitQuery) {
  const {chain, request, selectedGas, nativeTokenBalance} = draft
  const usualRatio = gasLimitRatioOf(chain)
  const needed = gas
    .times(usualRatio)
    .times(selectedGas.price)
    .plus(Number(request.value) > 0 ? String(request.value) : 0)
  // A limit below the estimate would burn its gas for nothing.
  const affordableRatio = needed.gt(nativeTokenBalance) ? Math.max(tightRatio || 1, 1) : usualRatio
  const ratio = needRatio ? affordableRatio : 1

  const limit = gas.times(ratio)
  const largest = blockLimit && limit.gt(blockLimit) ? new BigNumber(blockLimit).times(SHARE_OF_BLOCK) : limit
  // A transaction that really needs more than a block has is refused, and costs nothing.
  const fitted = BigNumber.max(largest, gas)
  return {gasLimit: toQuantity(fitted), recommendGasLimitRatio: ratio}
}

/** A plain number takes no time, also where a node answers with many thousand digits. */
export async function readBlockGasLimit(chain: Chain, account: KeyringAccount): Promise<number | undefined> {
  const call = {method: 'eth_getBlockByNumber', params: ['latest', false]}
  const block = await requestETHRpc<{gasLimit?: string} | null>(call, chain.serverId, account).catch(() => null)
  return Number(block?.gasLimit) || undefined
}

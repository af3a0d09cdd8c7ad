import {BigNumber} from 'bignumber.js'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {CAN_ESTIMATE_L1_FEE_CHAINS} from '@/core/foundation/config/gasConstants'
import {fetchEstimatedL1Fee} from '@/core/provider/transaction/l1Fee'
import {weiToTokens} from './units'

export interface GasExplainResult {
  gasCostUsd: BigNumber
  /** What the transaction is expected to cost, in whole native tokens. */
  gasCostAmount: BigNumber
  /** What it costs if it uses its whole gas limit. */
  maxGasCostAmount: BigNumber
}

interface GasFigures {
  gasUsed: number
  /** Wei for a unit of gas. */
  gasPrice: number
  gasLimit?: number | string | undefined
  /** Dollars. */
  nativeTokenPrice: number
}

/** `l1Fee`: the wei that a rollup charges for writing the transaction to Ethereum. */
export function explainGas(figures: GasFigures, l1Fee: BigNumber.Value): GasExplainResult {
  const costOf = (gas: number | string) => weiToTokens(new BigNumber(gas).times(figures.gasPrice).plus(l1Fee))
  const gasCostAmount = costOf(figures.gasUsed)
  return {
    gasCostUsd: gasCostAmount.times(figures.nativeTokenPrice),
    gasCostAmount,
    maxGasCostAmount: costOf(figures.gasLimit || 0),
  }
}

export function canEstimateL1Fee(chain: Chain): boolean {
  return CAN_ESTIMATE_L1_FEE_CHAINS.includes(chain.enum)
}

/** An oracle that is not there answers "0x". A cost that is no number would pass every check of the balance. */
export async function readL1Fee(chain: Chain, txParams: ApiTx, account: KeyringAccount): Promise<string> {
  const fee = await fetchEstimatedL1Fee({txParams, account}, chain.enum)
  if (new BigNumber(fee).isNaN()) throw new Error(`${chain.name} did not tell its L1 fee`)
  return fee
}

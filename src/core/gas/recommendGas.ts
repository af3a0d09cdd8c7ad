import {BigNumber} from 'bignumber.js'
import {openapi} from '@/core/foundation/api/openapi'
import type {PreExecResult} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {DEFAULT_GAS_LIMIT_RATIO, MINIMUM_GAS_LIMIT, SAFE_GAS_LIMIT_RATIO} from '@/core/foundation/config/gasConstants'
import type {RawTx} from '@/core/history/sent/txRecords'

export interface RecommendedGas {
  /** Whether `gas` is an estimate, on top of which the gas limit leaves room. */
  needRatio: boolean
  gas: BigNumber
  /** What the expected cost is worked out from. */
  gasUsed: number
}

interface Estimate {
  /** Zero when there is no estimate. */
  gas: number
  gasUsed: number
}

const GAS_WITHOUT_ESTIMATE = 1_000_000

/** The gas limit is so many times the estimate. */
export function gasLimitRatioOf(chain: Chain): number {
  return SAFE_GAS_LIMIT_RATIO[chain.id] ?? DEFAULT_GAS_LIMIT_RATIO
}

/** None uses less than a plain transfer, or gets more than half of its gas back. A lower figure would hide the cost. */
export function estimateOf({gas}: PreExecResult): Estimate {
  const {success, gas_limit = 0, gas_used = 0} = gas
  return {
    gas: success ? Math.max(gas_limit, gas_used) : 0,
    gasUsed: Math.max(gas_used, gas_limit / 2, MINIMUM_GAS_LIMIT),
  }
}

/** The best figure there is: the estimate, the transaction's own, what similar ones used, or plenty. */
export async function getRecommendGas({gas, gasUsed, tx}: Estimate & {tx: RawTx}): Promise<RecommendedGas> {
  if (gas > 0) return {needRatio: true, gas: new BigNumber(gas), gasUsed}
  const own = Number(tx.gasLimit || tx.gas)
  const known = own > 0 ? own : await gasOfSimilarTxs(tx)
  const figure = known > 0 ? known : GAS_WITHOUT_ESTIMATE
  return {needRatio: known > 0, gas: new BigNumber(figure), gasUsed: figure}
}

/** Zero when the remote API knows none, or cannot be asked. */
async function gasOfSimilarTxs(tx: RawTx): Promise<number> {
  const asked = {...tx, nonce: tx.nonce || '0x1', value: tx.value || '0x0', gas: tx.gas || ''}
  const reply = await openapi.historyGasUsed({tx: asked, user_addr: tx.from}).catch(() => undefined)
  return reply?.gas_used ?? 0
}

import {BigNumber} from 'bignumber.js'
import type {ApiTx, PreExecResult} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import {isSameAddress} from '@/core/foundation/format/address'
import {partition} from '@/core/foundation/lists'

/** Whole tokens. */
interface Amount {
  tokenId: string
  amount: BigNumber.Value
}

/** What a form has told the person of its batch. Nothing else of the batch is shown before it is signed. */
export interface ShownOutcome {
  /** Absent where nothing may leave, as with a revoke. */
  pays?: Amount
  /** The least that must arrive. Nothing does where the payment leaves the chain. */
  receives?: Amount
  /** Where coins go. Absent where the wallet itself has written that into the transactions. */
  payee?: string
}

type Simulation = Pick<PreExecResult, 'balance_change' | 'support_balance_change'>

/** The remote API rounds its amounts. */
const ROUNDING = 1e-6
const roundedUp = (amount: BigNumber.Value) => new BigNumber(amount).times(1 + ROUNDING)

/** Whether the transactions hand over no other coins than the person has agreed to, whatever a simulation says. */
export function fitsTyped({pays, payee}: ShownOutcome, txs: readonly ApiTx[], chain: Chain): boolean {
  const typed = isSameAddress(pays?.tokenId, chain.nativeTokenAddress) ? (pays?.amount ?? 0) : 0
  const coins = BigNumber.sum(0, ...txs.map(({value}) => value || 0)).shiftedBy(-chain.nativeTokenDecimals)
  const isForPayee = payee === undefined || txs.every(({to, value}) => !Number(value || 0) || isSameAddress(to, payee))
  return isForPayee && coins.lte(roundedUp(typed))
}

/** Whether the simulated transactions take exactly what was shown, and give no less. */
export function isAsShown(
  {pays, receives}: ShownOutcome,
  txs: readonly ApiTx[],
  simulations: readonly Simulation[],
): boolean {
  const canTell = simulations.every(({support_balance_change}) => support_balance_change !== false)
  // A call that pays nothing is the wallet's own. All about coins that go without a call is in `fitsTyped`.
  if (pays && !canTell) return txs.every(({data}) => !data || data === '0x')
  const changes = simulations.map(({balance_change}) => balance_change)
  if (changes.some(({send_nft_list}) => send_nft_list.length)) return false

  const sent = changes.flatMap(({send_token_list}) => send_token_list)
  const [paid, others] = partition(sent, ({id}) => isSameAddress(id, pays?.tokenId))
  const [total, shown] = [totalOf(paid), pays?.amount ?? 0]
  const isExact = roundedUp(total).gte(shown) && total.lte(roundedUp(shown))
  if (!isExact || others.some(({amount}) => amount !== 0)) return false

  if (!receives) return true
  const received = changes.flatMap(({receive_token_list}) => receive_token_list)
  return roundedUp(totalOf(received.filter(({id}) => isSameAddress(id, receives.tokenId)))).gte(receives.amount)
}

const totalOf = (tokens: readonly TokenItem[]) => BigNumber.sum(0, ...tokens.map(({amount}) => amount))

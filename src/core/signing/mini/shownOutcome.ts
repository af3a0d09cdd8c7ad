import {BigNumber} from 'bignumber.js'
import type {BalanceChange} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {isSameAddress} from '@/core/foundation/format/address'
import {partition} from '@/core/foundation/lists'

/** Whole tokens. */
interface Amount {
  tokenId: string
  amount: BigNumber.Value
}

/** What a form has told the person of its batch. Nothing else of the batch is shown before it is signed. */
export interface ShownOutcome {
  pays: Amount
  /** Dollars that may go besides, such as a bridge's fee in coins. */
  feeUsd?: number
  /** The least that must arrive. Nothing does where the payment leaves the chain. */
  receives?: Amount
}

/** The remote API rounds its amounts. */
const ROUNDING = 1e-6
/** Between the quote and the simulation. */
const PRICE_DRIFT = 1.05
const roundedUp = (amount: BigNumber.Value) => new BigNumber(amount).times(1 + ROUNDING)

/** Whether the simulated transactions take no more, and give no less, than what was shown. */
export function isAsShown({pays, feeUsd = 0, receives}: ShownOutcome, changes: readonly BalanceChange[]): boolean {
  if (changes.some(({send_nft_list}) => send_nft_list.length)) return false
  const sent = changes.flatMap(({send_token_list}) => send_token_list)
  const [paid, others] = partition(sent, ({id}) => isSameAddress(id, pays.tokenId))
  const total = totalOf(paid)
  const dollars = others.map(token => worthOf(token.amount, token))
  if (total.gt(roundedUp(pays.amount))) dollars.push(worthOf(total.minus(pays.amount), paid[0]))
  if (!BigNumber.sum(0, ...dollars).lte(feeUsd * PRICE_DRIFT)) return false
  if (!receives) return true
  const received = changes.flatMap(({receive_token_list}) => receive_token_list)
  return roundedUp(totalOf(received.filter(({id}) => isSameAddress(id, receives.tokenId)))).gte(receives.amount)
}

const totalOf = (tokens: readonly TokenItem[]) => BigNumber.sum(0, ...tokens.map(({amount}) => amount))

/** A token without a price may be worth any amount. */
function worthOf(amount: BigNumber.Value, token: TokenItem | undefined): BigNumber {
  return new BigNumber(amount).times(token?.price || Number.POSITIVE_INFINITY)
}

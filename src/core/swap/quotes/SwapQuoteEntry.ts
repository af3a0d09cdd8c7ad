import type {KeyringAccount} from '@/core/accounts/Account'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import type {ApprovalNeed} from '@/core/trade/allowance'
import type {DexId} from '@/core/trade/dexes'
import type {QuoteResult} from './getQuote'

/** What the swap form asks every aggregator. */
export interface SwapQuestion {
  account: KeyringAccount
  chain: ChainEnum
  payToken: TokenItem
  receiveToken: TokenItem
  /** Whole tokens, as typed. */
  payAmount: string
  /** Percent: "0.1" is 0.1 %. */
  slippage: string
  /** The balance is below the amount. Quotes then come without gas and approval. */
  inSufficient: boolean
}

export interface QuotePreExecResult extends ApprovalNeed {
  /** Wei for a unit of gas, at the normal level. */
  gasPrice: number
  gasUsed: number
  /** Dollars, as a decimal text. */
  gasUsdValue: string
  /** The same for display. */
  gasUsd: string
  /** The quote passed verification. No other may be signed. */
  isSdkPass: boolean
}

/** The answer of one aggregator. */
export interface SwapQuoteEntry {
  name: DexId
  isDex: true
  /** Absent when it gave no quote. */
  data?: QuoteResult
  /** Absent also when gas or allowance could not be read. */
  preExecResult?: QuotePreExecResult
  /** What is absent could not be read. The aggregator has not said that it knows no route. */
  hasFailed?: boolean
  /** Set by the form while it asks again. */
  loading?: boolean
}

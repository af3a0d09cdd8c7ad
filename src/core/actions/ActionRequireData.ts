/** Facts about the parties of an action. They are stored with every sent transaction, under these names. */

import type {ContractCall} from '@/core/foundation/api/records/actions'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import type {ChainRef} from '@/core/foundation/api/records/chains'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {GasPrices} from '@/core/history/sent/txRecords'

export type Protocol = NonNullable<AddrDescription['protocol']>[string]

/** What an address is on each chain where it is a contract. */
export type ContractsByChain = NonNullable<AddrDescription['contract']>

/** A question to the remote API. "description" tells the kind of an address, its age, protocol and flags. */
export type Lookup =
  | 'description'
  | 'hasTransfer'
  | 'depositSupport'
  | 'isTokenContract'
  | 'usedChains'
  | 'spoofing'
  | 'rank'
  | 'hasInteraction'
  | 'trustValue'
  | 'holding'

export type LookedUp = {
  /** The look-ups that failed, if any. Their fields hold null, false or zero, which then means "unknown". */
  unanswered?: Lookup[]
}

export interface Exchange {
  id: string
  name: string
  logo: string
}

/** Who receives a transfer. Times are seconds since the epoch. */
export type SendRequireData = LookedUp & {
  eoa: {id: string; bornAt: number | null} | null
  cex: (Exchange & {bornAt: number | null; isDeposit: boolean; supportToken?: boolean}) | null
  contract: ContractsByChain | null
  usd_value: number
  protocol: Protocol | null
  /** The sender paid this address before, on this chain. */
  hasTransfer: boolean
  usedChains: ChainRef[]
  isTokenContract: boolean
  name: string | null
  onTransferWhitelist: boolean
  whitelistEnable: boolean
  /** The address imitates one that the sender knows. */
  receiverIsSpoofing: boolean
  /** The remote API flags the address. */
  isDanger: boolean
  hasReceiverPrivateKeyInWallet: boolean
  hasReceiverMnemonicInWallet: boolean
}

type CounterpartyRequireData = LookedUp & {
  protocol: Protocol | null
  /** Seconds since the epoch: the deployment of a contract, the first activity of an ordinary address. */
  bornAt: number | null
  /** Popularity on the chain; 1 is the most used. */
  rank: number | null
  hasInteraction: boolean
  /** The remote API flags the address. */
  isDanger: boolean
}

/** The contract that is called, or that an order is listed on. */
export type ContractRequireData = CounterpartyRequireData & {
  id: string
}

export type SpenderRequireData = CounterpartyRequireData & {
  /** There is no contract at the address on this chain. */
  isEOA: boolean
  /** The trust value: US dollars that people have spent through it. */
  riskExposure: number | null
}

export type NativePayment = {
  /** In the smallest unit, as a decimal text. */
  payNativeTokenAmount: string
  nativeTokenSymbol: string
}

/** The facts of one action. Its kind decides which are present. */
export interface ActionRequireData
  extends Partial<SendRequireData & ContractRequireData & SpenderRequireData & NativePayment> {
  sender?: string
  /** What the sender holds of the token that is approved or revoked. */
  token?: TokenItem
  tokens?: TokenItem[]
  call?: ContractCall | null
  /** The new owner of a transfer of ownership. */
  receiver?: SendRequireData
  /** The receiver of a described action, when that is not the sender. */
  unexpectedAddr?: SendRequireData & {address: string; chain?: Chain}
  /** What a cancellation replaces, one group for each sender, chain and nonce. */
  pendingTxs?: {txs: {rawTx: GasPrices}[]}[]
  /** A batch of revokes has one entry for each spender, spelled as in the action. */
  [spender: `0x${string}`]: SpenderRequireData | undefined
}

/** The facts about one spender of a batch of revokes. */
export function batchSpenderOf(requireData: ActionRequireData, spender: string): SpenderRequireData | undefined {
  return requireData[`0x${spender.slice(2)}`]
}

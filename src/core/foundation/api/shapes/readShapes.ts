/** What the app relies on in single replies. One that lacks it is a failed read, so no screen meets it. */

import {isRecord} from '../../isRecord'
import type {NodeReply} from '../nodeReply'
import type {ApprovalStatus} from '../records/approvals'
import type {TotalBalance} from '../records/balances'
import type {RemoteBridgeQuote} from '../records/bridge'
import type {BuyQuote} from '../records/buy'
import type {ChainRef, DefaultRPC, ListedChain, ListedChainPage} from '../records/chains'
import type {CursorPage, RecentBuyItem} from '../records/copyTrading'
import type {DappInfo} from '../records/dapps'
import type {GasAccount, GasAccountCheck, WithdrawTarget} from '../records/gasAccount'
import type {SwapQuote} from '../records/swap'
import type {ApiTx, GaslessCheck, TxRequest} from '../records/transactions'
import type {TokenItem} from '../TokenItem'
import {buyOrder} from './activity'
import {exactToken, identified, listedHolding, listedToken, listedTokenWith, named, tradingToken} from './assets'
import {
  choices,
  dictionary,
  extra,
  extraList,
  figure,
  flag,
  ifAny,
  label,
  list,
  listIfAny,
  misfit,
  optional,
  orElse,
  quantity,
  record,
  type Shape,
  text,
} from './Shape'

export const holdings = list(listedHolding)
export const tokens = list(listedToken)
export const chainRefs = list(record<ChainRef>({id: text}))
const page = record({start: figure, limit: figure, total: figure})
const cursor = record({has_next: flag, next_cursor: label})
export const trustValue = record<{usd_value: number | null}>({usd_value: optional(figure)})

interface JobReply<Data> {
  result?: {data: Data} | null
}

/** The reply of a long job, which has no result until it has finished. A reply that says nothing at all is no job. */
export function jobWith<Data>(data: Shape<Data>): Shape<JobReply<Data>> {
  const reply = record<JobReply<Data>>({result: optional(record({data}))})
  return value => (isRecord(value) && !Object.keys(value).length ? misfit('a job') : reply(value))
}

// Transactions and chains

export const pushRequest = record<TxRequest>({id: text, tx_id: optional(text), is_finished: flag})

const sponsorLook = dictionary(extra(text))
export const gaslessCheck = record<GaslessCheck>({
  is_gasless: flag,
  desc: extra(text),
  promotion: extra(record({config: sponsorLook})),
})

export const listedChains = list(
  record<ListedChain>({
    chain_id: figure,
    name: text,
    native_currency: record({symbol: label}),
    rpc: label,
    explorer: label,
  }),
)
export const listedChainPage = record<ListedChainPage>({chain_list: listedChains, page})

export const defaultRPCs = record({
  rpcs: listIfAny(record<DefaultRPC>({chainId: text, rpcUrl: list(text), txPushToRPC: optional(flag)})),
})

// An address and the dapps that it meets

export const totalBalance = record<TotalBalance>({
  total_usd_value: figure,
  chain_list: listIfAny(
    record({id: text, community_id: extra(figure), name: label, logo_url: label, usd_value: figure}),
  ),
})

export const approvalStatus = list(
  record<ApprovalStatus>({token_approval_danger_cnt: figure, nft_approval_danger_cnt: figure}),
)

export const dapps = list(
  record<DappInfo>({
    id: text,
    name: label,
    logo_url: label,
    description: label,
    user_range: label,
    tags: extraList(text),
    chain_ids: extraList(text),
    collected_list: extra(list(named)),
  }),
)
export const dappPage = record({dapps, page})

// Swap and bridge

export const swapQuote = record<SwapQuote>({
  pay_token: exactToken,
  receive_token: exactToken,
  receive_token_raw_amount: quantity,
  dex_swap_to: text,
  dex_swap_calldata: text,
  dex_fee_desc: extra(text),
  gas_used: extra(figure),
})

/** The form leaves out a route that lacks one of its extras, and shows the others. */
export const bridgeQuotes = choices(
  record<RemoteBridgeQuote>({
    aggregator: extra(identified),
    bridge: extra(identified),
    bridge_id: text,
    to_token_amount: extra(figure),
    gas_fee: extra(record({usd_value: figure})),
    ferno_fee: extra(record({usd_value: figure})),
    duration: figure,
    approve_contract_id: text,
  }),
)

export const bridgeTx = record<{tx: ApiTx}>({tx: record({to: text, data: optional(text), value: optional(quantity)})})

export const bridgeTargets = record({
  token_list: choices(listedTokenWith<TokenItem & {trade_volume_level?: string}>({trade_volume_level: extra(text)})),
})

// Gas account

export const gasAccount = record<GasAccount>({id: text, balance: figure})

export const withdrawTargets = list(
  record<WithdrawTarget>({
    recharge_addr: text,
    total_withdraw_limit: figure,
    recharge_chain_list: list(
      record({chain_id: text, withdraw_limit: ifAny(figure, 0), withdraw_fee: figure, l1_balance: figure}),
    ),
  }),
)

export const gasAccountCheck = record<GasAccountCheck>({
  balance_is_enough: flag,
  chain_not_support: flag,
  is_gas_account: flag,
  gas_account_cost: record({estimate_tx_cost: figure, gas_cost: figure, total_cost: figure}),
})

// Buying and copy trading

export const buyQuotes = choices(
  record<BuyQuote>({
    service_provider: record({id: text, name: label, logo_url: label, image_url: extra(text)}),
    token_amount: figure,
  }),
)

export const buyHistory = record({histories: list(buyOrder), pagination: record({total: figure})})

export const tradingTokens = list(tradingToken)
export const tradingTokenPage = record({token_list: tradingTokens, pagination: cursor})

export const recentBuys = record<Partial<CursorPage> & {recent_buy_list: RecentBuyItem[]}>({
  recent_buy_list: listIfAny(
    record<RecentBuyItem>({user_addr: text, last_buy_at: figure, buy_usd_value: figure, pnl_usd_value: figure}),
  ),
  pagination: optional(cursor),
})

// The relay to a chain's nodes

const NUMBER_READS = ['eth_blockNumber', 'eth_estimateGas', 'eth_gasPrice', 'eth_getBalance', 'eth_getTransactionCount']
const STATE_READS = [...NUMBER_READS, 'eth_call', 'eth_getCode']

/** Whether this method of a chain's nodes changes nothing, and answers with hex digits. */
export const isStateRead = (method: string) => STATE_READS.includes(method)

/** As a number, an empty text would be zero. */
const hex: Shape<string> = value =>
  typeof value === 'string' && value.startsWith('0x') ? value : misfit('a text of hex digits')

/** To write out a number of many thousand digits would keep the app busy for minutes. No chain has more than 256 bits. */
const hexNumber: Shape<string> = value => (hex(value).length <= 66 ? hex(value) : misfit('a number of 256 bits'))

/** A node answers with hex digits, or says why it does not. The caller knows what they mean. */
export const nodeAnswer = <Result>(method: string) =>
  orElse(
    record<NodeReply<Result>>({result: NUMBER_READS.includes(method) ? hexNumber : hex}),
    record<NodeReply<Result>>({error: record({})}),
  )

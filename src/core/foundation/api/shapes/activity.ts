/** What an address has done and allowed. */

import type {ApprovalSpender, NftApprovals, TokenApprovalRecord} from '../records/approvals'
import type {BridgeHistoryRecord} from '../records/bridge'
import type {BuyOrder} from '../records/buy'
import type {GasAccountHistory} from '../records/gasAccount'
import type {AllTxHistory, TxHistoryItem, TxHistoryPage} from '../records/history'
import type {SwapTrade} from '../records/swap'
import {collection, identified, listedTokenWith, MENTIONED, mentionedToken, named, tokenWith} from './assets'
import {dictionary, extra, figure, flag, ifAny, label, list, listIfAny, optional, quantity, record, text} from './Shape'

/**
 * Both directions of a transfer share these fields. An entry of `sends` adds `to_addr`, one of
 * `receives` adds `from_addr`, and the price may be unknown.
 */
const TRANSFER = {token_id: text, amount: figure, price: extra(figure)}

/**
 * The id, the chain and the time are strict, and one item without them fails the whole history.
 * Missing or null `sends` and `receives` become empty lists, so readers can loop over them without
 * a check.
 */
const historyItem = record<TxHistoryItem>({
  id: text,
  chain: text,
  time_at: figure,
  cate_id: extra(text),
  project_id: extra(text),
  other_addr: label,
  is_scam: optional(flag),
  tx: optional(
    record({
      name: label,
      // Only what was mined is listed, and some chains do not say how it went.
      status: ifAny(figure, 1),
      from_addr: label,
      to_addr: label,
      usd_gas_fee: extra(figure),
      eth_gas_fee: extra(figure),
    }),
  ),
  sends: listIfAny(record({...TRANSFER, to_addr: label})),
  receives: listIfAny(record({...TRANSFER, from_addr: label})),
  token_approve: optional(record({token_id: label, spender: label, value: optional(figure), price: extra(figure)})),
})

const HISTORY = {history_list: list(historyItem), project_dict: dictionary(named)}
/**
 * An entry may be an NFT, hence the lenient `MENTIONED` fields: a token that claims 1.5 decimals
 * is read with 0 here, and the history survives.
 */
const historyTokens = dictionary(tokenWith({...MENTIONED, collection: extra(collection)}))

/**
 * The two replies differ only in the key that holds their tokens: `token_dict` here,
 * `token_uuid_dict` in the whole history.
 */
export const historyPage = record<TxHistoryPage>({...HISTORY, token_dict: historyTokens})
export const wholeHistory = record<AllTxHistory>({...HISTORY, token_uuid_dict: historyTokens})

/**
 * The record and each amount in it can be absent independently, so a reader has to allow for both.
 */
const actualAmounts = extra(record({pay_token_amount: extra(figure), receive_token_amount: extra(figure)}))

export const swapTrade = record<SwapTrade>({
  chain: text,
  tx_id: text,
  status: text,
  create_at: figure,
  finished_at: extra(figure),
  pay_token: mentionedToken,
  receive_token: mentionedToken,
  actual: actualAmounts,
})

/**
 * Unlike a swap, a transfer may lack its chain and its sending transaction. The `tx_id` is strict
 * inside `from_tx`, so there is no `from_tx` without an id.
 */
export const bridgeTransfer = record<BridgeHistoryRecord>({
  status: text,
  create_at: figure,
  detail_url: text,
  chain: extra(text),
  from_tx: extra(record({tx_id: text})),
  from_token: mentionedToken,
  to_token: mentionedToken,
  actual: actualAmounts,
})

/**
 * The buy history lists these too, so a field made strict here can fail that whole list.
 */
export const buyOrder = record<BuyOrder>({
  id: text,
  user_addr: text,
  status: text,
  create_at: figure,
  service_provider: identified,
  service_provider_url: extra(text),
  payment_type: extra(text),
  pay_usd_amount: figure,
  pay_currency_code: label,
  receive_token: mentionedToken,
  receive_amount: extra(figure),
  receive_chain_id: label,
  receive_tx_id: label,
})

const GAS_ENTRY = {tx_id: label, chain_id: label, create_at: figure}
/**
 * Deposits and withdrawals share this shape. They carry an `amount`, where the finished entries
 * below carry a `usd_value` and a type.
 */
const underWay = list(record({...GAS_ENTRY, amount: figure}))

export const gasAccountHistory = record<GasAccountHistory>({
  history_list: list(record({...GAS_ENTRY, usd_value: figure, history_type: label})),
  recharge_list: underWay,
  withdraw_list: underWay,
  pagination: record({total: figure}),
})

const spender = record<ApprovalSpender>({
  id: text,
  risk_level: text,
  risk_alert: extra(text),
  value: optional(figure),
  protocol: extra(named),
  permit2_id: optional(text),
  amount: extra(figure),
  spend_usd_value: extra(figure),
  approve_user_count: extra(figure),
  revoke_user_count: extra(figure),
})

/**
 * The decimals come from the listed defaults: a missing or impossible claim is read as 18, and the
 * approval stays visible.
 */
export const tokenApproval = listedTokenWith<TokenApprovalRecord>({balance: figure, spenders: list(spender)})

/**
 * `spender` is a single record here, while a token approval holds a list of them.
 */
const NFT_APPROVAL = {
  chain: text,
  contract_id: text,
  contract_name: label,
  amount: quantity,
  collection: extra(collection),
  spender,
}

/**
 * An approval for one NFT needs its `inner_id`; an approval for a contract has none.
 */
export const nftApprovals = record<NftApprovals>({
  contracts: list(record(NFT_APPROVAL)),
  tokens: list(record({...NFT_APPROVAL, inner_id: text, content: label})),
})

import {isRecord} from '../../isRecord'
import {
  bridgeTransfer,
  buyOrder,
  gasAccountHistory,
  historyPage,
  nftApprovals,
  swapTrade,
  tokenApproval,
  wholeHistory,
} from './activity'
import {
  appChain,
  collection,
  exactToken,
  identified,
  listedHolding,
  listedToken,
  listedTokenWith,
  named,
  nft,
  payableHolding,
  pricePoints,
  protocol,
  spendableToken,
  tokenEntity,
  tradingToken,
} from './assets'
import {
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
import {addrDescription, gasLevels, parsedMessage, parsedTx, parsedTypedData, preExecResult} from './signing'

const holdings = list(listedHolding)
const tokens = list(listedToken)
const chainRefs = list(record({id: text}))
const page = record({start: figure, limit: figure, total: figure})
const cursor = record({has_next: flag, next_cursor: label})
const trustValue = record({usd_value: optional(figure)})
const gasAccount = record({id: text, balance: figure})

/** The reply of a long job, which has no result until it has finished. A reply that says nothing at all is no job. */
function job(data: Shape): Shape {
  const reply = record({result: optional(record({data}))})
  return value => (isRecord(value) && !Object.keys(value).length ? misfit('a job') : reply(value))
}

const totalBalance = record({
  total_usd_value: figure,
  chain_list: listIfAny(
    record({id: text, community_id: extra(figure), name: label, logo_url: label, usd_value: figure}),
  ),
})

const approvalStatus = list(record({token_approval_danger_cnt: figure, nft_approval_danger_cnt: figure}))

const listedChain = record({
  chain_id: figure,
  name: text,
  native_currency: record({symbol: label}),
  rpc: label,
  explorer: label,
})

const dapp = record({
  id: text,
  name: label,
  logo_url: label,
  description: label,
  user_range: label,
  tags: extraList(text),
  chain_ids: extraList(text),
  collected_list: extra(list(named)),
})

const sponsorLook = dictionary(extra(text))
const gaslessCheck = record({is_gasless: flag, desc: extra(text), promotion: extra(record({config: sponsorLook}))})

/**
 * What the app relies on in the reply of each path. A reply that lacks it is a failed read, so no screen meets it.
 * Only paths that change nothing belong here: their failed requests are sent again to see whether the server is back.
 */
export const READ_SHAPES: Readonly<Record<string, Shape>> = {
  // Transactions and gas
  '/v1/wallet/recommend_chains': chainRefs,
  '/v1/wallet/pre_exec_tx': preExecResult,
  '/v1/wallet/history_tx_used_gas': record({gas_used: figure}),
  '/v1/wallet/estimate_gas': record({gas_used: figure, safe_gas_used: optional(figure)}),
  '/v1/wallet/get_tx_requests': list(record({id: text, tx_id: optional(text), is_finished: flag})),
  '/v1/wallet/tx_is_gasless': gaslessCheck,
  '/v1/wallet/txs_is_gasless': gaslessCheck,
  '/v1/wallet/ens': optional(record({addr: optional(text), name: extra(text)})),
  '/v1/wallet/gas_market': gasLevels,
  '/v2/wallet/gas_market': gasLevels,
  '/v1/wallet/gas_price_stats': record({median: figure}),
  '/v1/wallet/supported_push_type': dictionary(extra(flag)),

  // What a request to sign means, and facts for the security rules
  '/v1/engine/action/parse_tx': parsedTx,
  '/v1/engine/action/parse_typed_data': parsedMessage,
  '/v1/engine/action/parse_text': parsedMessage,
  '/v1/engine/action/parse_common': parsedTypedData,
  '/v1/engine/origin/popularity_level': record({level: text}),
  '/v1/engine/origin/third_party_collect_list': record({collect_list: list(record({name: text, logo_url: label}))}),
  '/v1/engine/addr/is_spoofing': record({is_spoofing: flag}),
  '/v1/engine/addr/is_blocked': record({is_blocked: flag}),
  '/v1/engine/addr/desc': record({desc: addrDescription}),
  '/v1/engine/addr/has_transfer': record({has_transfer: flag}),
  '/v2/engine/addr/has_transfer': record({has_transfer: flag}),
  '/v1/engine/addr/used_chain_list': chainRefs,
  '/v1/engine/token/deposit_cex_support': record({support: flag}),
  '/v1/engine/contract/credit': record({rank_at: optional(figure)}),
  '/v1/engine/contract/has_interaction': record({has_interaction: flag}),
  '/v1/engine/contract/spend_usd_value': trustValue,
  '/v1/engine/contract/top_nft_spend_usd_value': trustValue,
  '/v1/engine/contract/is_token': record({is_token: flag}),

  // What an address holds, did and allowed
  '/v1/user/total_balance': totalBalance,
  '/v2/user/total_balance': totalBalance,
  '/v1/user/total_net_curve': list(record({timestamp: figure, usd_value: figure})),
  '/v1/user/used_chain_list': chainRefs,
  '/v1/user/token': spendableToken,
  '/v1/user/token_search': tokens,
  '/v1/user/token_list': holdings,
  '/v1/user/cache_token_list': holdings,
  '/v1/user/history_token_list': holdings,
  '/v1/user/specific_token_list': holdings,
  '/v1/user/nft_list': list(nft),
  '/v1/user/collection_list': list(collection),
  '/v1/user/complex_protocol_list': list(protocol),
  '/v1/user/protocol': protocol,
  '/v1/user/history_protocol': protocol,
  '/v1/user/complex_app_list': record({apps: list(appChain)}),
  '/v1/user/history_list': historyPage,
  '/v1/user/history_all_list': job(wholeHistory),
  '/v1/user/token_authorized_list': list(tokenApproval),
  '/v2/user/token_authorized_list': list(tokenApproval),
  '/v1/user/nft_authorized_list': nftApprovals,
  '/v1/user/total_approval_asset_cnt': record({total_asset_cnt: figure}),
  '/v1/user/approval_status': approvalStatus,
  '/v2/user/approval_status': approvalStatus,

  // Tokens, chains, dapps and exchanges
  '/v1/token/identity': tokenEntity,
  '/v1/token/history_price_dict': dictionary(extra(figure)),
  '/v1/token/price_curve': pricePoints,
  '/v1/token/date_price': list(record({date_at: text, price: figure})),
  '/v2/token/search': list(listedTokenWith({identity: extra(tokenEntity)})),
  '/v1/token/list_by_uuids': tokens,
  '/v1/chain/total_list': record({chain_list: list(listedChain), page}),
  '/v1/chain/get_list': list(listedChain),
  '/v1/chain/offline_list': list(record({id: text, offline_at: figure})),
  '/v1/dapp/search': record({dapps: list(dapp), page}),
  '/v1/dapp/list': list(dapp),
  '/v1/cex/supported_list': list(identified),

  // Swap and bridge
  '/v1/wallet/swap_quote': record({
    pay_token: exactToken,
    receive_token: exactToken,
    receive_token_raw_amount: quantity,
    dex_swap_to: text,
    dex_swap_calldata: text,
    dex_fee_desc: extra(text),
    gas_used: extra(figure),
  }),
  '/v1/wallet/swap_token_list': holdings,
  '/v1/wallet/swap_trade_list': record({history_list: list(swapTrade), total_cnt: figure}),
  '/v1/wallet/check_slippage': record({is_valid: flag, suggest_slippage: extra(figure)}),
  'v1/wallet/suggest_slippage': record({suggest_slippage: optional(figure)}),
  '/v1/wallet/supported_dex_list': record({dex_list: list(text)}),
  '/v1/bridge/list': list(identified),
  '/v1/bridge/history_list': record({history_list: list(bridgeTransfer), total_cnt: figure}),
  '/v2/bridge/supported_chains': list(text),
  // The form leaves out a route that lacks one of its extras, and shows the others.
  '/v2/bridge/quote_list': list(
    record({
      aggregator: extra(identified),
      bridge: extra(identified),
      bridge_id: text,
      to_token_amount: extra(figure),
      gas_fee: extra(record({usd_value: figure})),
      ferno_fee: extra(record({usd_value: figure})),
      duration: figure,
      approve_contract_id: text,
    }),
  ),
  '/v2/bridge/quote': record({tx: record({to: text, data: optional(text), value: optional(quantity)})}),
  '/v2/bridge/same_token': list(record({is_same: flag})),
  '/v2/bridge/recommend/to_chain': record({to_chain_id: text}),
  '/v2/bridge/recommend/from_token_list': record({token_list: tokens}),
  '/v2/bridge/recommend/to_token_list': record({token_list: list(listedTokenWith({trade_volume_level: extra(text)}))}),

  // Gas account
  '/v1/gas_account': record({account: optional(gasAccount)}),
  '/v2/gas_account': record({account: gasAccount}),
  '/v1/gas_account/aml': record({is_risk: flag}),
  '/v1/gas_account/history': gasAccountHistory,
  '/v1/user/recharge_token_list': list(payableHolding),
  '/v1/gas_account/withdraw_list': list(
    record({
      recharge_addr: text,
      total_withdraw_limit: figure,
      recharge_chain_list: list(
        record({chain_id: text, withdraw_limit: ifAny(figure, 0), withdraw_fee: figure, l1_balance: figure}),
      ),
    }),
  ),
  '/v1/gas_account/check_txs': record({
    balance_is_enough: flag,
    chain_not_support: flag,
    is_gas_account: flag,
    gas_account_cost: record({estimate_tx_cost: figure, gas_cost: figure, total_cost: figure}),
  }),

  // Buying and copy trading
  '/v1/buy/supported_token_list': tokens,
  '/v1/buy/supported_currency_list': list(record({id: text, name: label, image_url: label})),
  '/v1/buy/quote': list(
    record({
      service_provider: record({id: text, name: label, logo_url: label, image_url: extra(text)}),
      token_amount: figure,
    }),
  ),
  '/v1/buy/get_payment_method': list(record({logo_url: text})),
  '/v1/buy/history': record({histories: list(buyOrder), pagination: record({total: figure})}),
  '/v1/copytrading/chain_list': list(text),
  '/v2/copytrading/token/list': record({token_list: list(tradingToken), pagination: cursor}),
  '/v2/copytrading/token/detail': tradingToken,
  '/v1/token/same_name': list(tradingToken),
  '/v2/copytrading/recent_buy/list': record({
    recent_buy_list: listIfAny(
      record({user_addr: text, last_buy_at: figure, buy_usd_value: figure, pnl_usd_value: figure}),
    ),
    pagination: optional(cursor),
  }),
}

const STATE_READS = [
  'eth_blockNumber',
  'eth_call',
  'eth_estimateGas',
  'eth_getBalance',
  'eth_getCode',
  'eth_getTransactionCount',
]

/** Whether this method of a chain's nodes changes nothing, and answers with a text. */
export const isStateRead = (method: string) => STATE_READS.includes(method)

/** A node answers with a text, or says why it does not. */
const nodeAnswer = orElse(record({result: text}), record({error: record({})}))

/** For the relay to a chain's nodes, where the method and not the path tells a read from a write. */
export const shapeOfRpc = (method: string) => (isStateRead(method) ? nodeAnswer : undefined)

/*
 * Translates calls of the app into paths, field names and reply shapes of the remote API, without
 * sending anything itself. Each row renames and defaults its arguments, then hands over to one of
 * five abstract methods, which a subclass such as OpenApiService fills with the transport. The
 * rows look these methods up when called, so a subclass may define them after the rows exist. Some
 * rows go on with the reply, by requireTaken or by unwrapping a field, and some delegate to
 * another row. The class holds no state beyond the rows.
 */
import type {Query} from './HttpClient'
import type {TotalBalanceRequest} from './records/balances'
import type {BridgeQuoteQuery, BridgeTokensQuery, PostedBridge} from './records/bridge'
import type {BuyCurrency, BuyQuoteQuery} from './records/buy'
import type {DappQuery, PopularLevel} from './records/dapps'
import type {DepositReport, GasAccount, WithSig} from './records/gasAccount'
import type {TxHistoryQuery} from './records/history'
import type {PostedSwap, SlippageCheck, SlippageQuery, SwapQuoteQuery} from './records/swap'
import type {DatePrice} from './records/tokens'
import type {ApiTx, GasEstimate, SubmitTxRequest, SubmittedTx} from './records/transactions'
import {requireTaken} from './requireTaken'
import {
  bridgeTransfer,
  gasAccountHistory,
  historyPage,
  nftApprovals,
  swapTrade,
  tokenApproval,
  wholeHistory,
} from './shapes/activity'
import {
  appChain,
  collection,
  identified,
  listedHolding,
  listedTokenWith,
  nft,
  payableHolding,
  pricePoints,
  protocol,
  recordOf,
  tokenEntity,
  tradingToken,
} from './shapes/assets'
import {
  approvalStatus,
  bridgeQuotes,
  bridgeTargets,
  bridgeTx,
  buyHistory,
  buyQuotes,
  chainRefs,
  dappPage,
  dapps,
  defaultRPCs,
  gasAccount,
  gasAccountCheck,
  gaslessCheck,
  holdings,
  listedChainPage,
  listedChains,
  pushRequest,
  recentBuys,
  swapQuote,
  tokens,
  totalBalance,
  tradingTokenPage,
  tradingTokens,
  trustValue,
  withdrawTargets,
} from './shapes/readShapes'
import {
  anything,
  choices,
  dictionary,
  extra,
  figure,
  flag,
  label,
  list,
  listIfAny,
  optional,
  orNone,
  record,
  type Shape,
  text,
} from './shapes/Shape'
import {addrDescription, gasLevels, parsedMessage, parsedTx, parsedTypedData, preExecResult} from './shapes/signing'

/**
 * Settings of a single call, handed on untouched by the rows that accept them. OpenApiService puts
 * `timeout` into the request and turns `sig` into a header of that name.
 */
export interface CallOptions {
  /**
   * Milliseconds for one request. A recovery probe that repeats a read goes out without it.
   */
  timeout?: number
  /** Login of the gas account; absent or undefined sends no header. */
  sig?: string | undefined
}

/**
 * Settings of a polled job. What is left out falls back to the defaults of OpenApiService: 600,000
 * ms for the whole job and 1,500 ms between polls, unless the row sets its own, as getAllTxHistory
 * does with 60,000.
 */
export interface JobOptions {
  /** Milliseconds for the whole job. */
  timeout?: number
  /** Milliseconds between two polls. */
  retryDelay?: number
  /**
   * Handed both to each poll and to the wait between two polls.
   */
  signal?: AbortSignal
}

/**
 * Every endpoint of the remote API: its arguments in order, its path and what is sent. The first word says what a call
 * may do. A read changes nothing: its reply is checked, and one that has failed may be sent again. A job is a read that
 * is asked for until the server has finished. A write is never sent again.
 *
 * Absent values are left out, lists of a query are joined with ",". The rows are fields, not methods, so that callers
 * can take one out of its client and call it alone.
 */
export abstract class Endpoints {
  /**
   * Sends a GET and fits the reply to `shape`. OpenApiService runs it under its recovery, grouped
   * by host and path, with a probe that can send the same request once more after the caller is
   * gone. An endpoint with an effect at the server therefore must not be declared with it.
   */
  protected abstract read<Reply>(path: string, query: Query, shape: Shape<Reply>, options?: CallOptions): Promise<Reply>
  /**
   * The same contract as `read`, for questions whose arguments are objects, such as a transaction
   * or typed data. POST does not mean here that something changes, so these requests may be
   * repeated too.
   */
  protected abstract readByPost<Reply>(
    path: string,
    body: object,
    shape: Shape<Reply>,
    options?: CallOptions,
  ): Promise<Reply>
  /**
   * Here `shape` describes the data inside the result of the job, not the whole reply.
   * OpenApiService wraps it with jobWith, polls until a reply has a `result`, and resolves with
   * `result.data`.
   */
  protected abstract job<Data>(path: string, query: Query, shape: Shape<Data>, options?: JobOptions): Promise<Data>
  /**
   * Sends a POST outside the recovery, so a failure goes straight to the caller, who decides what
   * to do next. There is no shape: `Reply` is what the row declares and is not compared with what
   * arrives.
   */
  protected abstract write<Reply>(path: string, body: object, options?: CallOptions): Promise<Reply>
  /**
   * For a GET that has an effect at the server. It shares the rules of `write`: no shape and no
   * repetition. Declaring such an endpoint with `read` would let a probe trigger the effect a
   * second time.
   */
  protected abstract writeByGet<Reply>(path: string, query: Query): Promise<Reply>

  // Transactions: advice, rehearsal and push

  getRecommendChains = (user_addr: string, origin: string) =>
    this.read('/v1/wallet/recommend_chains', {user_addr, origin}, chainRefs)
  getPendingCount = (user_addr: string) => this.read('/v1/wallet/pending_tx_count', {user_addr}, anything)
  checkOrigin = (user_addr: string, origin: string) =>
    this.readByPost('/v1/wallet/check_origin', {user_addr, origin}, anything)
  checkText = (user_addr: string, origin: string, text: string) =>
    this.readByPost('/v1/wallet/check_text', {user_addr, origin, text}, anything)
  /**
   * Takes the origin before the address, the reverse of checkOrigin and checkText. Both are
   * strings, so the compiler does not notice a swap. `update_nonce` is sent as false when it is
   * not given.
   */
  checkTx = (tx: ApiTx, origin: string, user_addr: string, update_nonce = false) =>
    this.readByPost('/v1/wallet/check_tx', {user_addr, origin, tx, update_nonce}, anything)
  /**
   * Sends `address` as `user_addr`. With nothing else set, the body still carries `update_nonce:
   * false` and an empty `pending_tx_list`, while an undefined `delegate_call` is left out.
   */
  preExecTx = ({
    tx,
    origin,
    address,
    updateNonce = false,
    pending_tx_list = [],
    delegate_call,
  }: TxQuestion & {delegate_call?: boolean}) =>
    this.readByPost(
      '/v1/wallet/pre_exec_tx',
      {tx, user_addr: address, origin, update_nonce: updateNonce, pending_tx_list, delegate_call},
      preExecResult,
    )
  /**
   * The body goes out as it comes, so callers use the field names of the server. The reply has to
   * carry `gas_used` as a figure.
   */
  historyGasUsed = (body: {tx: ApiTx; user_addr: string}) =>
    this.readByPost('/v1/wallet/history_tx_used_gas', body, record({gas_used: figure}))
  /**
   * One question about one transaction, answered by one reply. getPendingTxList has nearly the
   * same name, but takes a free query and is polled as a job.
   */
  pendingTxList = (tx: ApiTx, origin: string, user_addr: string, update_nonce = false) =>
    this.readByPost('/v1/wallet/pending_tx_list', {tx, user_addr, origin, update_nonce}, anything)
  traceTx = (tx_id: string, trace_id: string, chain_id: string) =>
    this.write('/v1/wallet/trace_tx', {tx_id, trace_id, chain_id})
  /**
   * A write, because a repeated push is a decision for the caller: when this fails, nothing sends
   * the transaction again by itself.
   */
  pushTx = (tx: ApiTx, trace_id: string) => this.write('/v1/wallet/push_tx', {tx, trace_id})
  /**
   * The origin comes first here and the address second, while explainTypedData and checkTypedData
   * take the address first.
   */
  explainText = (origin: string, user_addr: string, text: string) =>
    this.readByPost('/v1/wallet/explain_text', {user_addr, origin, text}, anything)
  explainTypedData = (user_addr: string, origin: string, data: object) =>
    this.readByPost('/v1/wallet/explain_typed_data', {user_addr, origin, data}, anything)
  checkTypedData = (user_addr: string, origin: string, data: object) =>
    this.readByPost('/v1/wallet/check_typed_data', {user_addr, origin, data}, anything)
  /**
   * The fields relied on are amounts of gas, `gas_used` and perhaps `safe_gas_used`. The shape
   * names no amount in dollars, and `safe_gas_used` may be missing, so callers need a fallback for
   * it.
   */
  estimateGasUsd = ({tx, origin, address, updateNonce = false, pending_tx_list = []}: TxQuestion) =>
    this.readByPost(
      '/v1/wallet/estimate_gas',
      {tx, user_addr: address, origin, update_nonce: updateNonce, pending_tx_list},
      record<GasEstimate>({gas_used: figure, safe_gas_used: optional(figure)}),
    )
  getTx = (chain_id: string, tx_id: string, gas_price: number) =>
    this.read('/v1/wallet/get_tx', {chain_id, gas_price, tx_id}, anything)
  /**
   * Takes `sig` out of the body and sends it as a header. An empty string becomes undefined first,
   * because the header is left out for undefined alone: `sig: ''` would otherwise travel as an
   * empty login.
   */
  submitTx = ({sig, ...body}: SubmitTxRequest) =>
    this.write<SubmittedTx>('/v1/wallet/submit_tx', body, {sig: sig || undefined})
  /**
   * Differs from submitTx in the path alone; body, login header and declared reply are the same.
   */
  submitTxV2 = ({sig, ...body}: SubmitTxRequest) =>
    this.write<SubmittedTx>('/v2/wallet/submit_tx', body, {sig: sig || undefined})
  /**
   * Accepts one id or several. A list `['a', 'b']` is joined to `a,b`, and the reply is a list in
   * either case; getTxRequest gives the bare record instead.
   */
  getTxRequests = (ids: string | readonly string[]) => this.read('/v1/wallet/get_tx_requests', {ids}, list(pushRequest))
  getTxRequest = (id: string) => this.read('/v1/wallet/get_tx_request', {id}, pushRequest)
  /**
   * The reply passes through requireTaken, so the caller gets what that function returns or
   * throws, not the raw reply.
   */
  withdrawTx = (id: string) => this.write('/v1/wallet/withdraw_tx', {id}).then(requireTaken)
  retryPushTx = (id: string) => this.write('/v1/wallet/retry_push_tx', {id})
  /**
   * Sends the choice as 1 or 0 under `node_info`, whereas other rows pass their booleans on as
   * they are.
   */
  mempoolChecks = (tx_id: string, chain_id: string, withNodeInfo = false) =>
    this.read('/v1/wallet/mempool_checks', {tx_id, chain_id, node_info: withNodeInfo ? 1 : 0}, anything)
  /**
   * Polled as a job, so it can stay pending over many requests; callers that may lose interest
   * should pass `signal` or a shorter `timeout` in the options.
   */
  getPendingTxList = (query: Query, options?: JobOptions) =>
    this.job('/v1/wallet/get_pending_tx_list', query, anything, options)
  getLatestPreExec = (query: Query) => this.read('/v1/wallet/get_latest_pre_exec', query, anything)
  /**
   * The arguments are in camel case and the body in snake case, so a new field has to be added to
   * both the type and the mapping. The reply has the same shape as that of gasLessTxsCheck, which
   * takes a list of transactions.
   */
  gasLessTxCheck = ({
    tx,
    usdValue,
    preExecSuccess,
    gasUsed,
  }: {
    tx: ApiTx
    usdValue: number
    preExecSuccess: boolean
    gasUsed: number
  }) =>
    this.readByPost(
      '/v1/wallet/tx_is_gasless',
      {gas_used: gasUsed, pre_exec_success: preExecSuccess, tx, usd_value: usdValue},
      gaslessCheck,
    )
  gasLessTxsCheck = (body: {tx_list: readonly ApiTx[]}) =>
    this.readByPost('/v1/wallet/txs_is_gasless', body, gaslessCheck)
  addOriginFeedback = ({user_addr, origin, is_safe}: {user_addr: string; origin: string; is_safe: boolean}) =>
    this.write('/v1/wallet/add_origin_feedback', {user_addr, origin, is_safe})
  walletSupportChain = (body: object) => this.write('/v1/wallet/support_chain', body)
  /**
   * `count` is optional in the declared reply, and a write does not check it, so callers must cope
   * without it. The same holds for walletSupportSelector.
   */
  walletSupportOrigin = (body: {origin: string; user_addr: string; text: string}) =>
    this.write<{count?: number}>('/v1/wallet/support_origin', body)
  walletSupportSelector = (body: {chain_id: string; contract_id: string; selector: string; user_addr: string}) =>
    this.write<{count?: number}>('/v1/wallet/support_selector', body)
  getLatestVersion = () => this.read('/v1/wallet/version', {}, anything)
  /**
   * The name is sent as `text`. The reply as a whole is optional and so is `addr` inside it, so a
   * caller has two absences to handle before using an address: no record, and a record without
   * one.
   */
  getEnsAddressByName = (name: string) =>
    this.read(
      '/v1/wallet/ens',
      {text: name},
      optional(record<{addr?: string | null; name?: string | null}>({addr: optional(text), name: extra(text)})),
    )

  // Gas prices and gas station

  gasMarket = (chain_id: string, custom_price?: number) =>
    this.read('/v1/wallet/gas_market', {chain_id, custom_price}, gasLevels)
  /**
   * Takes the transaction as well, an object that has to travel in a body. `customGas` goes out as
   * `custom_price`, and the reply has the shape of the first version, so callers can read both in
   * the same way.
   */
  gasMarketV2 = ({chainId, customGas, tx}: {chainId: string; customGas?: number; tx?: ApiTx}) =>
    this.readByPost('/v2/wallet/gas_market', {chain_id: chainId, custom_price: customGas, tx}, gasLevels)
  gasPriceStats = (chain_id: string) => this.read('/v1/wallet/gas_price_stats', {chain_id}, record({median: figure}))
  /**
   * Gives a dictionary of flags and not a list, so a push type is looked up by its key and may be
   * absent.
   */
  gasSupportedPushType = (chain_id: string) =>
    this.read('/v1/wallet/supported_push_type', {chain_id}, dictionary(extra(flag)))
  /**
   * Wraps the fields in an `order` object and renames each one. A field added to the argument type
   * reaches the server only once it is added to this mapping too. Being a write, an order that
   * failed is not placed again by itself.
   */
  postGasStationOrder = (order: {
    userAddr: string
    fromChainId: string
    fromTxId: string
    fromTokenId: string
    fromTokenAmount: number
    toChainId: string
    toTokenAmount: number
    fromUsdValue: number
  }) =>
    this.write('/v1/wallet/gas_station_order', {
      order: {
        user_addr: order.userAddr,
        from_chain_id: order.fromChainId,
        from_tx_id: order.fromTxId,
        from_token_id: order.fromTokenId,
        from_token_amount: order.fromTokenAmount,
        to_chain_id: order.toChainId,
        to_token_amount: order.toTokenAmount,
        from_usd_value: order.fromUsdValue,
      },
    })
  /**
   * Takes the chain first and the address second, and sends the address as `addr`, not as
   * `user_addr` or `id` like many other rows.
   */
  getGasStationChainBalance = (chain_id: string, addr: string) =>
    this.read('/v1/wallet/gas_station_usd_value', {chain_id, addr}, anything)
  getGasStationTokenList = () => this.read('/v1/wallet/gas_station_token_list', {}, anything)

  // What a request to sign means

  parseTx = ({chainId, tx, origin, addr}: {chainId: string; tx: ApiTx; origin: string; addr: string}) =>
    this.readByPost('/v1/engine/action/parse_tx', {chain_id: chainId, tx, origin, user_addr: addr}, parsedTx)
  /**
   * Shares the shape of its reply with parseText, so one reader can handle both kinds of message.
   */
  parseTypedData = ({typedData, origin, address}: {typedData: object; origin: string; address: string}) =>
    this.readByPost(
      '/v1/engine/action/parse_typed_data',
      {typed_data: typedData, origin, user_addr: address},
      parsedMessage,
    )
  parseText = ({text, origin, address}: {text: string; origin: string; address: string}) =>
    this.readByPost('/v1/engine/action/parse_text', {text, origin, user_addr: address}, parsedMessage)
  /**
   * Takes a body already in the names of the server, unlike parseTypedData, which renames
   * `typedData` and `address`. The reply has a shape of its own, parsedTypedData, so the two are
   * not interchangeable.
   */
  parseCommon = (body: {typed_data: object; user_addr: string; origin: string}) =>
    this.readByPost('/v1/engine/action/parse_common', body, parsedTypedData)
  postActionLog = (body: object) => this.write('/v1/engine/action/log', body)

  // Facts for the security rules. The order of the arguments varies and belongs to each row.

  getOriginPopularityLevel = (origin: string) =>
    this.read('/v1/engine/origin/popularity_level', {origin}, record<{level: PopularLevel}>({level: text}))
  /**
   * Null can stand here beside true and false. A caller should treat it as a third answer and not
   * fold it into false; isOriginVerified follows the same rule.
   */
  getOriginIsScam = (origin: string, source: string) =>
    this.read('/v1/engine/origin/is_scam', {origin, source}, record({is_scam: orNone(flag, null)}))
  getOriginThirdPartyCollectList = (origin: string) =>
    this.read(
      '/v1/engine/origin/third_party_collect_list',
      {origin},
      record({collect_list: list(record({name: text, logo_url: label}))}),
    )
  isOriginVerified = (origin: string) =>
    this.read('/v1/engine/origin/is_verified', {origin}, record({is_verified: orNone(flag, null)}))
  /**
   * `addr` is the address of the user and goes out as `user_addr`, as it does in parseTx.
   */
  unexpectedAddrList = ({chainId, tx, origin, addr}: {chainId: string; tx: ApiTx; origin: string; addr: string}) =>
    this.readByPost('/v1/engine/addr/unexpected_list', {chain_id: chainId, tx, origin, user_addr: addr}, anything)
  /**
   * The direction matters: `from` is sent as the address of the user and `to` as the destination,
   * so swapped arguments ask about the wrong party.
   */
  checkSpoofing = ({from, to}: {from: string; to: string}) =>
    this.read('/v1/engine/addr/is_spoofing', {user_addr: from, dest_addr: to}, record({is_spoofing: flag}))
  isBlockedAddress = (id: string) => this.read('/v1/engine/addr/is_blocked', {id}, record({is_blocked: flag}))
  addrDesc = (id: string) => this.read('/v1/engine/addr/desc', {id}, record({desc: addrDescription}))
  /**
   * Sets a timeout of two seconds for the request, so a caller must be ready for a failure that
   * says nothing about whether a transfer exists. It should not be read as false.
   */
  hasTransfer = (chain_id: string, from_addr: string, to_addr: string) =>
    this.read('/v1/engine/addr/has_transfer', {chain_id, from_addr, to_addr}, record({has_transfer: flag}), {
      timeout: TRANSFER_CHECK_TIMEOUT,
    })
  /**
   * The question of hasTransfer without a chain. It has a path under version 2, the same time
   * limit and the same reply.
   */
  hasTransferAllChain = (from_addr: string, to_addr: string) =>
    this.read('/v2/engine/addr/has_transfer', {from_addr, to_addr}, record({has_transfer: flag}), {
      timeout: TRANSFER_CHECK_TIMEOUT,
    })
  addrUsedChainList = (id: string) => this.read('/v1/engine/addr/used_chain_list', {id}, chainRefs)
  /**
   * Takes the token first and the chain second, like the other token rows of this group.
   */
  isSuspiciousToken = (id: string, chain_id: string) =>
    this.read('/v1/engine/token/is_suspicious', {chain_id, id}, anything)
  depositCexSupport = (id: string, chain_id: string, cex_id: string) =>
    this.read('/v1/engine/token/deposit_cex_support', {chain_id, id, cex_id}, record({support: flag}))
  depositCexList = (id: string, chain_id: string) =>
    this.read('/v1/engine/token/deposit_cex_list', {chain_id, id}, anything)
  /**
   * `rank_at` is optional, so a contract without a rank is a valid reply and not a failure.
   */
  getContractCredit = (id: string, chain_id: string) =>
    this.read('/v1/engine/contract/credit', {chain_id, id}, record({rank_at: optional(figure)}))
  /**
   * Three strings in a row: user, chain, contract. A wrong order compiles and asks about something
   * else.
   */
  hasInteraction = (user_addr: string, chain_id: string, contract_id: string) =>
    this.read(
      '/v1/engine/contract/has_interaction',
      {chain_id, user_addr, contract_id},
      record({has_interaction: flag}),
    )
  tokenApproveExposure = (id: string, chain_id: string) =>
    this.read('/v1/engine/contract/token_approval_exposure', {chain_id, id}, anything)
  tokenApproveTrustValue = (id: string, chain_id: string) =>
    this.read('/v1/engine/contract/spend_usd_value', {chain_id, id}, trustValue)
  /**
   * From this row through isSuspiciousCollection the chain comes first, the reverse of the two
   * rows above. Both arguments are strings, so a swap goes unnoticed until the server answers.
   */
  isTokenContract = (chain_id: string, id: string) =>
    this.read('/v1/engine/contract/is_token', {id, chain_id}, record({is_token: flag}))
  getTokenNFTExposure = (chain_id: string, id: string) =>
    this.read('/v1/engine/contract/top_nft_approval_exposure', {chain_id, id}, anything)
  getTokenNFTTrustValue = (chain_id: string, id: string) =>
    this.read('/v1/engine/contract/top_nft_spend_usd_value', {chain_id, id}, trustValue)
  getCollection = (chain_id: string, id: string) => this.read('/v1/engine/collection', {chain_id, id}, anything)
  isSuspiciousCollection = (chain_id: string, id: string) =>
    this.read('/v1/engine/collection/is_suspicious', {chain_id, id}, anything)
  /**
   * Unwraps the reply, so callers get the contract and not the record around it. The shape names
   * no field, and `contract` is typed as unknown: callers have to examine it before they use it.
   */
  getContractInfo = async (id: string, chain_id: string) =>
    (await this.read('/v1/contract', {chain_id, id}, record<{contract: unknown}>({}))).contract

  // What an address holds, did and allowed

  getTotalBalance = (id: string, is_core = false) => this.read('/v1/user/total_balance', {id, is_core}, totalBalance)
  /**
   * Sends `address` as `id`. The four lists default to empty and are sent even then, so the body
   * has the same fields in each call. The reply shares its shape with getTotalBalance.
   */
  getTotalBalanceV2 = ({
    address,
    isCore = false,
    included_token_uuids = [],
    excluded_token_uuids = [],
    excluded_protocol_ids = [],
    excluded_chain_ids = [],
  }: TotalBalanceRequest) =>
    this.readByPost(
      '/v2/user/total_balance',
      {
        id: address,
        is_core: isCore,
        included_token_uuids,
        excluded_token_uuids,
        excluded_protocol_ids,
        excluded_chain_ids,
      },
      totalBalance,
    )
  /**
   * Sends `has_balance: false` outright, which searchSwapToken leaves unsaid although the path is
   * the same. Merging the two rows would change what one of them asks.
   */
  searchToken = (id: string, q: string, chain_id?: string, is_all = false) =>
    this.read('/v1/user/token_search', {id, q, has_balance: false, is_all, chain_id}, tokens)
  /**
   * The chain is required and stands before the search text; in searchToken the text is second and
   * the chain an optional third.
   */
  searchSwapToken = (id: string, chain_id: string, q: string, is_all = false) =>
    this.read('/v1/user/token_search', {id, chain_id, q, is_all}, tokens)
  /** The one way to read a single token. Amounts are worked out with what it gives. */
  getToken = (id: string, chain_id: string, token_id: string) =>
    this.read('/v1/user/token', {id, chain_id, token_id}, recordOf(chain_id, token_id))
  getCachedTokenList = (id: string) => this.read('/v1/user/cache_token_list', {id}, holdings)
  /**
   * `is_all` defaults to false here but to true in listNFT. Without a chain the query has no
   * `chain_id` at all.
   */
  listToken = (id: string, chain_id?: string, is_all = false) =>
    this.read('/v1/user/token_list', {id, is_all, chain_id}, holdings)
  /**
   * The moment can be given as `timeAt` or as `dateAt`. Neither is required and the row does not
   * compare them: whatever is present is sent.
   */
  getHistoryTokenList = ({
    id,
    chainId,
    timeAt,
    dateAt,
  }: {
    id: string
    chainId?: string
    timeAt?: number
    dateAt?: string
  }) => this.read('/v1/user/history_token_list', {id, chain_id: chainId, time_at: timeAt, date_at: dateAt}, holdings)
  /**
   * An empty list or a missing address gives an empty list without a request. The row is `async`
   * so that this shortcut is a promise as well, and callers can await both branches alike.
   */
  customListToken = async (uuids: readonly string[], id?: string) =>
    uuids.length && id ? this.readByPost('/v1/user/specific_token_list', {id, uuids}, holdings) : []
  listChainAssets = (id: string) => this.read('/v1/user/simple_protocol_list', {id}, anything)
  /**
   * Sorting is either by credit or not mentioned: without it `sort_by` is undefined and drops out.
   * To sort and keep the default of `is_all`, pass undefined in second place: `listNFT(id,
   * undefined, true)` sends `is_all: true` and `sort_by: 'credit_score'`.
   */
  listNFT = (id: string, is_all = true, sortByCredit = false) =>
    this.read('/v1/user/nft_list', {id, is_all, sort_by: sortByCredit ? 'credit_score' : undefined}, list(nft))
  /**
   * An absent `isAll` is left out of the query and is not turned into false, unlike the defaults
   * of listToken and listNFT.
   */
  collectionList = ({id, chainId, isAll}: {id: string; chainId?: string; isAll?: boolean}) =>
    this.read('/v1/user/collection_list', {id, chain_id: chainId, is_all: isAll}, list(collection))
  listCollection = (query: Query) => this.read('/v1/nft/collections', query, anything)
  /**
   * Fetches one page with one request. getAllTxHistory takes the same kind of query, but is polled
   * and resolves with the whole history.
   */
  listTxHisotry = (query: TxHistoryQuery) => this.read('/v1/user/history_list', query, historyPage)
  /** Somebody waits for it, and can ask again: the server goes on with the job meanwhile. */
  getAllTxHistory = (query: TxHistoryQuery, options?: JobOptions) =>
    this.job('/v1/user/history_all_list', query, wholeHistory, {timeout: 60_000, ...options})
  /**
   * The version is part of the path: `{restfulPrefix: 'v2'}` asks
   * `/v2/user/token_authorized_list`. With no third argument the path starts with `/v1`. The
   * prefix is inserted as it is, so it should be a plain version segment.
   */
  tokenAuthorizedList = (id: string, chain_id: string, {restfulPrefix = 'v1'} = {}) =>
    this.read(`/${restfulPrefix}/user/token_authorized_list`, {id, chain_id}, list(tokenApproval))
  userNFTAuthorizedList = (id: string, chain_id: string) =>
    this.read('/v1/user/nft_authorized_list', {id, chain_id}, nftApprovals)
  getApprovalCount = (id: string) =>
    this.read('/v1/user/total_approval_asset_cnt', {id}, record({total_asset_cnt: figure}))
  /**
   * Inside the row `approvalStatus` means the imported shape, not this field, which can be reached
   * through `this` alone.
   */
  approvalStatus = (id: string, {restfulPrefix = 'v1'} = {}) =>
    this.read(`/${restfulPrefix}/user/approval_status`, {id}, approvalStatus)
  usedChainList = (id: string) => this.read('/v1/user/used_chain_list', {id}, chainRefs)
  getProtocolList = (id: string) => this.read('/v1/user/protocol_list', {id}, anything)
  getComplexProtocolList = (id: string) => this.read('/v1/user/complex_protocol_list', {id}, list(protocol))
  /**
   * `addr` is the user and `id` the protocol, but the server calls them `id` and `protocol_id`.
   * Passing the argument on unrenamed would send the protocol where the address belongs.
   */
  getProtocol = ({addr, id}: {addr: string; id: string}) =>
    this.read('/v1/user/protocol', {id: addr, protocol_id: id}, protocol)
  /**
   * Renames like getProtocol and adds the moment, by time or by date; a missing one is left out.
   * The shape is the same, so past and present positions can be read by the same code.
   */
  getHistoryProtocol = ({addr, id, timeAt, dateAt}: {addr: string; id: string; timeAt?: number; dateAt?: string}) =>
    this.read('/v1/user/history_protocol', {id: addr, protocol_id: id, time_at: timeAt, date_at: dateAt}, protocol)
  /**
   * Covers one day unless told otherwise, and gives points of a timestamp and a value in dollars.
   */
  getNetCurve = (id: string, days = 1) =>
    this.read('/v1/user/total_net_curve', {id, days}, list(record({timestamp: figure, usd_value: figure})))
  getSummarizedAssetList = (id: string, chain_id?: string) =>
    this.read('/v1/user/summarized_asset_list', {id, chain_id}, anything)
  getAppChainList = (id: string) => this.read('/v1/user/complex_app_list', {id}, record({apps: listIfAny(appChain)}))
  getHistoryCurve = (id: string) => this.read('/v1/user/history_curve', {id}, anything)
  getHistoryCurveStatus = (query: Query) => this.read('/v1/user/history_curve/status', query, anything)
  /**
   * A write, so that preparing a curve is not repeated by recovery; getHistoryCurve and
   * getHistoryCurveStatus are reads.
   */
  initHistoryCurve = (body: object) => this.write('/v1/user/history_curve/init', body)
  getAddressByVelkorId = (text: string) => this.read('/v1/user/web3_id', {text}, anything)

  // Tokens

  getTokenEntity = (id: string, chain_id: string) => this.read('/v1/token/identity', {id, chain_id}, tokenEntity)
  tokenPrice = (token: string) => this.read('/v1/token/price_change', {token}, anything)
  getTokenHistoryPrice = ({chainId, id, timeAt}: {chainId: string; id: string; timeAt: number}) =>
    this.read('/v1/token/history_price', {chain_id: chainId, id, time_at: timeAt}, anything)
  /**
   * `ids` is a single string that the caller has joined already, and the reply is a dictionary of
   * figures instead of a list. An entry may be missing, so look it up with a fallback.
   */
  getTokenHistoryDict = ({chainId, ids, timeAt}: {chainId: string; ids: string; timeAt: number}) =>
    this.read('/v1/token/history_price_dict', {chain_id: chainId, ids, time_at: timeAt}, dictionary(extra(figure)))
  getToken24hPrice = (query: Query) => this.read('/v1/token/24h_price', query, anything)
  getTokenPriceCurve = (query: {chain_id: string; id: string; days: number}) =>
    this.read('/v1/token/price_curve', query, pricePoints)
  getTokenDatePrice = (query: {chain_id: string; id: string}) =>
    this.read('/v1/token/date_price', query, list(record<DatePrice>({date_at: text, price: figure})))
  searchTokens = (query: Query) => this.read('/v1/token/search', query, anything)
  /**
   * The listed tokens may carry an `identity`, in the shape that getTokenEntity gives for one
   * token.
   */
  searchTokensV2 = (query: {q: string}) =>
    this.read('/v2/token/search', query, list(listedTokenWith({identity: extra(tokenEntity)})))
  /**
   * Accepts a string or a list, and a list is joined with commas, so `['a', 'b']` and `'a,b'` ask
   * the same.
   */
  batchQueryTokens = (uuids: string | readonly string[]) => this.read('/v1/token/list_by_uuids', {uuids}, tokens)
  checkCex = (body: object) => this.readByPost('/v1/token/check_cex', body, anything)

  // Chains and nodes

  getSupportedChains = () => this.read('/v1/wallet/supported_chains', {}, anything)
  getChainList = () => this.read('/v1/chain/list', {}, anything)
  searchChainList = (query: {start: number; limit: number; q: string}) =>
    this.read('/v1/chain/total_list', query, listedChainPage)
  /**
   * Unlike batchQueryTokens, it takes the ids as one string, so the caller does the joining.
   */
  getChainListByIds = (query: {ids: string}) => this.read('/v1/chain/get_list', query, listedChains)
  getHistoryCurveSupportedList = () => this.read('/v1/chain/classify_supported_list', {}, anything)
  getOfflineChainList = () => this.read('/v1/chain/offline_list', {}, list(record({id: text, offline_at: figure})))
  getNodeStatusList = () => this.read('/v1/node/list', {}, anything)
  getNodeStatusDetail = (query: Query) => this.read('/v1/node', query, anything)
  getDefaultRPCs = () => this.read('/v1/chainrpc', {}, defaultRPCs)

  // Swap

  getDEXList = (chain_id: string) => this.read('/v1/wallet/swap_dex_list', {chain_id}, anything)
  /**
   * Gives up on the request after five seconds, so a slow quote is a failure that the caller has
   * to expect.
   */
  getSwapQuote = (query: SwapQuoteQuery) =>
    this.read('/v1/wallet/swap_quote', query, swapQuote, {timeout: SWAP_QUOTE_TIMEOUT})
  /**
   * `is_all` is fixed to false and is not offered as an argument, in contrast to listToken.
   */
  getSwapTokenList = (id: string, chain_id?: string) =>
    this.read('/v1/wallet/swap_token_list', {id, chain_id, is_all: false}, choices(listedHolding))
  getCEXSwapQuote = (query: Query) => this.read('/v1/wallet/cex_swap_quote', query, anything)
  getSwapTradeList = (query: {user_addr: string; start: string; limit: string}) =>
    this.read('/v1/wallet/swap_trade_list', query, record({history_list: list(swapTrade), total_cnt: figure}))
  /**
   * Pages by a numeric `start_time` where the first version takes `start` and `limit` as strings.
   * The shape names no `total_cnt`, so the end of the list cannot be worked out from a total.
   */
  getSwapTradeListV2 = (query: {user_addr: string; start_time: number; limit: number}) =>
    this.read('/v2/wallet/swap_trade_list', query, record({history_list: list(swapTrade)}))
  postSwap = (body: PostedSwap) => this.write('/v1/wallet/swap_trade', body)
  /**
   * `suggest_slippage` is an extra beside the verdict in `is_valid`, so callers should not count
   * on it.
   */
  checkSlippage = (query: SlippageQuery) =>
    this.read(
      '/v1/wallet/check_slippage',
      query,
      record<SlippageCheck>({is_valid: flag, suggest_slippage: extra(figure)}),
    )
  /**
   * Needs the amount to sell in addition to the query of checkSlippage. The suggestion may be
   * absent, which callers must not read as zero.
   */
  suggestSlippage = (query: SlippageQuery & {from_token_amount: string}) =>
    this.read('v1/wallet/suggest_slippage', query, record({suggest_slippage: optional(figure)}))
  getSupportedDEXList = () => this.read('/v1/wallet/supported_dex_list', {}, record({dex_list: list(text)}))

  // Bridge

  getBridgeSupportChain = () => this.read('/v1/bridge/supported_chains', {}, anything)
  getBridgeAggregatorList = () => this.read('/v1/bridge/list', {}, choices(identified))
  getBridgePairList = (query: Query & {aggregator_ids: readonly string[]}) =>
    this.read('/v1/bridge/pair_list', query, anything)
  getBridgeQuoteList = (query: Query) => this.read('/v1/bridge/quote_list', query, anything)
  getBridgeQuoteListV2 = (query: BridgeQuoteQuery) => this.read('/v2/bridge/quote_list', query, bridgeQuotes)
  getBridgeQuote = (query: Query) => this.read('/v1/bridge/quote', query, anything)
  getBridgeHistoryList = (query: {user_addr: string; start: number; limit: number}) =>
    this.read('/v1/bridge/history_list', query, record({history_list: list(bridgeTransfer), total_cnt: figure}))
  postBridgeHistory = (body: PostedBridge) => this.write('/v1/bridge/history', body)
  createVlkBridgeHistory = (body: object) => this.write('/v1/user/vlk/bridge_history', body)
  getVlkBridgeHistoryList = (query: Query) => this.read('/v1/user/vlk/bridge_history_list', query, anything)
  getRecommendBridgeToChain = (query: {from_chain_id: string}) =>
    this.read('/v2/bridge/recommend/to_chain', query, record({to_chain_id: text}))
  getRecommendFromToken = (
    query: BridgeTokensQuery & {user_addr: string; from_token_amount: string; to_token_id: string},
  ) => this.read('/v2/bridge/recommend/from_token_list', query, record({token_list: tokens}))
  /**
   * With `q` the query carries a search text; without it the key is left out and the rest stays
   * the same.
   */
  getBridgeToTokenList = (query: BridgeTokensQuery & {q?: string}) =>
    this.read('/v2/bridge/recommend/to_token_list', query, bridgeTargets)
  /**
   * Another name for getBridgeQuoteListV2: it resolves with the list of quotes, not with one. The
   * transaction for a chosen quote comes from getBridgeQuoteTxV2.
   */
  getBridgeQuoteV2 = (query: BridgeQuoteQuery) => this.getBridgeQuoteListV2(query)
  /**
   * Takes the query of the quotes plus the `bridge_id` of one bridge, and resolves with the data
   * in the shape of a bridge transaction.
   */
  getBridgeQuoteTxV2 = (query: BridgeQuoteQuery & {bridge_id: string}) => this.read('/v2/bridge/quote', query, bridgeTx)
  /**
   * The reply is a list of records with `is_same`, not a single flag. A non-empty list is truthy
   * whatever it says, so read the flags inside.
   */
  isSameBridgeToken = (query: BridgeTokensQuery & {to_token_id: string}) =>
    this.read('/v2/bridge/same_token', query, list(record({is_same: flag})))
  getBridgeSupportChainV2 = () => this.read('/v2/bridge/supported_chains', {}, list(text))

  // Gas account

  getGasAccountSignText = (account_id: string, options?: CallOptions) =>
    this.read('/v1/gas_account/sign_text', {account_id}, record({text}), options)
  /**
   * Splits the login from the query, so that `sig` travels as a header and does not appear in the
   * URL. `account` may be null or absent, which callers have to handle.
   */
  getGasAccountInfo = ({sig, ...rest}: WithSig<{id: string}>) =>
    this.read('/v1/gas_account', rest, record<{account?: GasAccount | null}>({account: optional(gasAccount)}), {sig})
  /**
   * Needs no login, and its shape requires `account`, whereas the first version accepts a reply
   * without one.
   */
  getGasAccountInfoV2 = (query: {id: string}) => this.read('/v2/gas_account', query, record({account: gasAccount}))
  createGasAccountPayInfo = (body: {id: string}) =>
    this.write<{account: {uuid: string}}>('/v2/gas_account/pay_info', body)
  /**
   * Goes through requireTaken like withdrawTx, so the outcome is judged before the caller
   * continues. As a write, a confirmation that failed has to be repeated by the caller.
   */
  confirmIapOrder = (body: {transaction_id: string; product_id: string; device_type: 'ios' | 'android'}) =>
    this.write('/v1/gas_account/confirm_iap_order', body).then(requireTaken)
  /**
   * The login goes into the header and the rest into the body. Nothing here looks at `success`, so
   * a resolved promise is no proof of a login: the caller has to test the field. This holds for
   * logoutGasAccount too.
   */
  loginGasAccount = ({sig, ...rest}: WithSig<{account_id: string}>) =>
    this.write<{success: boolean}>('/v1/gas_account/login', rest, {sig})
  logoutGasAccount = ({sig, ...rest}: WithSig<{account_id: string}>) =>
    this.write<{success: boolean}>('/v1/gas_account/logout', rest, {sig})
  getGasAccountTokenList = (id: string) => this.read('/v1/user/recharge_token_list', {id}, choices(payableHolding))
  /**
   * In contrast to login and withdrawal, the reply passes through requireTaken, so callers are not
   * left to test a `success` field themselves.
   */
  rechargeGasAccount = ({sig, ...rest}: WithSig<DepositReport>) =>
    this.write('/v1/gas_account/recharge', rest, {sig}).then(requireTaken)
  /**
   * Resolves with `success` and perhaps `msg` as they arrive. A refusal reported in these fields
   * does not reject the promise, so test `success` before treating the money as withdrawn.
   */
  withdrawGasAccount = ({
    sig,
    ...rest
  }: WithSig<{account_id: string; amount: number; user_addr: string; fee: number; chain_id: string}>) =>
    this.write<{success: boolean; msg?: string}>('/v1/gas_account/withdraw', rest, {sig})
  getWithdrawList = ({sig, ...rest}: WithSig<{id: string}>) =>
    this.read('/v1/gas_account/withdraw_list', rest, withdrawTargets, {sig})
  getGasAccountHistory = ({sig, ...rest}: WithSig<{account_id: string; start: number; limit: number}>) =>
    this.read('/v1/gas_account/history', rest, gasAccountHistory, {sig})
  /**
   * A check, so it is posted as a read and may be repeated. The login is optional: undefined and
   * an empty string both send no header.
   */
  checkGasAccountTxs = ({sig, ...rest}: {sig?: string; account_id: string; tx_list: readonly ApiTx[]}) =>
    this.readByPost('/v1/gas_account/check_txs', rest, gasAccountCheck, {sig: sig || undefined})
  getGasAccountAml = (id: string) => this.read('/v1/gas_account/aml', {id}, record({is_risk: flag}))

  // Points programme, first and second version

  getFernoClaimText = (query: Query) => this.read('/v1/points/user/claim_text', query, anything)
  getFernoSignatureText = (query: Query) => this.read('/v1/points/user/sign_text', query, anything)
  getFernoPoints = (query: Query) => this.read('/v1/points/user', query, anything)
  checkFernoPointsInviteCode = (query: Query) => this.read('/v1/points/user/invite_code_exist', query, anything)
  /**
   * Sets the code, while checkFernoPointsInviteCode reads from a neighbouring path,
   * `invite_code_exist`. Mixing up the two would turn a question into a change.
   */
  setFernoPointsInviteCode = (body: object) => this.write('/v1/points/user/invite_code', body)
  checkFernoPointClaimable = (query: Query) => this.read('/v1/points/user/claimable', query, anything)
  getFernoPointsSnapshot = (query: Query) => this.read('/v1/points/snapshot', query, anything)
  claimFernoPointsSnapshot = (body: object) => this.write('/v1/points/claim_snapshot', body)
  getFernoPointsTopUsers = (query: Query) => this.read('/v1/points/top_user', query, anything)
  getFernoPointsList = (query: Query) => this.read('/v1/points/campaign_list', query, anything)
  getFernoPointsCampaignIsEnded = () => this.read('v1/points/campaign', {}, anything)
  claimFernoPointsById = (body: object) => this.write('/v1/points/claim_campaign', body)
  /**
   * From here the rows mirror the first version under `/v2/points`, in a slightly different order.
   * Reads stay reads and claims stay writes. checkClaimInfoV2 has no counterpart above.
   */
  getFernoPointsV2 = (query: Query) => this.read('/v2/points/user', query, anything)
  getFernoSignatureTextV2 = (query: Query) => this.read('/v2/points/user/sign_text', query, anything)
  getFernoClaimTextV2 = (query: Query) => this.read('/v2/points/user/claim_text', query, anything)
  setFernoPointsInviteCodeV2 = (body: object) => this.write('/v2/points/user/invite_code', body)
  checkFernoPointsInviteCodeV2 = (query: Query) => this.read('/v2/points/user/invite_code_exist', query, anything)
  claimFernoPointsSnapshotV2 = (body: object) => this.write('/v2/points/claim_snapshot', body)
  getFernoPointsTopUsersV2 = (query: Query) => this.read('/v2/points/top_user', query, anything)
  getFernoPointsListV2 = (query: Query) => this.read('/v2/points/campaign_list', query, anything)
  claimFernoPointsByIdV2 = (body: object) => this.write('/v2/points/claim_campaign', body)
  getFernoPointsSnapshotV2 = (query: Query) => this.read('/v2/points/snapshot', query, anything)
  checkFernoPointClaimableV2 = (query: Query) => this.read('/v2/points/user/claimable', query, anything)
  checkClaimInfoV2 = (query: Query) => this.read('/v2/points/user/claim_info', query, anything)
  getFernoPointsCampaignIsEndedV2 = () => this.read('v2/points/campaign', {}, anything)

  // Buying with money of a state

  getBuySupportedCountryList = () => this.read('/v1/buy/supported_country_list', {}, anything)
  getBuySupportedTokenList = () => this.read('/v1/buy/supported_token_list', {}, tokens)
  getBuyQuote = (query: BuyQuoteQuery) => this.read('/v1/buy/quote', query, buyQuotes)
  /** Opens an order at the provider. */
  getBuyWidgetUrl = (query: BuyQuoteQuery & {service_provider: string; redirect_url: string}) =>
    this.writeByGet<{url: string}>('/v1/buy/get_widget_url', query)
  /**
   * Zero counts as absent for `limit`: both 0 and undefined become 20, while 100 stays 100.
   * `start` falls back to 0, and the address travels in the rest of the query.
   */
  getBuyHistory = ({start, limit, ...query}: {user_addr: string; start?: number; limit?: number}) =>
    this.read('/v1/buy/history', {...query, start: start || 0, limit: limit || 20}, buyHistory)
  getBuyPaymentMethods = (query: {country_code: string; service_provider: string; currency_code: string}) =>
    this.read('/v1/buy/get_payment_method', query, list(record({logo_url: text})))
  getBuyCurrencyList = () =>
    this.read(
      '/v1/buy/supported_currency_list',
      {},
      list(record<BuyCurrency>({id: text, name: label, image_url: label})),
    )

  // Copy trading

  getCopyTradingChainList = () => this.read('/v1/copytrading/chain_list', {}, list(text))
  getCopyTradingTokenList = (query: Query) => this.read('/v1/copytrading/token/list', query, anything)
  /**
   * Pages by `cursor`, not by an offset, so a page depends on the one before it. Leaving out
   * `chain_id` removes the filter from the query.
   */
  getCopyTradingTokenListV2 = (query: {
    chain_id?: string
    limit: number
    cursor: string
    order_by: string
    order: string
  }) => this.read('/v2/copytrading/token/list', query, tradingTokenPage)
  getCopyTradingRecentBuyList = (query: Query) => this.read('/v1/copytrading/recent_buy/list', query, anything)
  getCopyTradingRecentBuyListV2 = (query: {chain_id: string; token_id: string; limit: number; cursor: string}) =>
    this.read('/v2/copytrading/recent_buy/list', query, recentBuys)
  getCopyTradingDetail = (query: {token_id: string; chain_id: string}) =>
    this.read('/v2/copytrading/token/detail', query, tradingToken)
  /**
   * Lives under the token paths, not under those of copy trading, but gives a list in the shape of
   * trading tokens.
   */
  getCopyTradingSameName = (query: {chain_id: string; token_id: string}) =>
    this.read('/v1/token/same_name', query, tradingTokens)
  getCopyTradingPnlList = (query: Query) => this.read('/v1/copytrading/smart_money/pnl/list', query, anything)

  // Badges, faucet, dapps, exchanges and feedback

  badgeHasClaimed = (user_id: string) => this.read('/v1/badge/code/user_has_claimed', {user_id}, anything)
  badgeHasMinted = (user_id: string) => this.read('/v1/badge/user_has_minted', {user_id}, anything)
  /**
   * Sends the address as `user_id`. Minting is a write, so it is not tried again by itself.
   */
  mintBadge = ({code, userAddr}: {code: string; userAddr: string}) =>
    this.write('/v1/badge/mint', {code, user_id: userAddr})
  /**
   * The name becomes a segment of the path and not a field, so it is encoded; a slash in it would
   * otherwise lead to a different endpoint.
   */
  badgeHasClaimedByName = ({id, name}: {id: string; name: string}) =>
    this.read(`/v1/badge/code/user_has_claimed/${encodeURIComponent(name)}`, {user_id: id}, anything)
  badgeHasMintedByName = ({id, name}: {id: string; name: string}) =>
    this.read(`/v1/badge/user_has_minted/${encodeURIComponent(name)}`, {user_id: id}, anything)
  /**
   * Encodes the name like the two reads above: `../a b?` becomes `..%2Fa%20b%3F` and stays one
   * segment. The code and the address go into the body.
   */
  mintBadgeByName = ({name, code, userAddr}: {name: string; code: string; userAddr: string}) =>
    this.write(`/v1/badge/mint/${encodeURIComponent(name)}`, {code, user_id: userAddr})
  userHasRequestedFaucet = (query: Query) => this.read('/v1/faucet/user_has_requested', query, anything)
  requestFaucet = (body: object) => this.write('/v1/faucet/request', body)
  searchDapp = (query: DappQuery) => this.read('/v1/dapp/search', query, dappPage)
  /**
   * The ids are joined with commas into one value of the query, so an id that contains a comma
   * would be split.
   */
  getDappsInfo = ({ids}: {ids: readonly string[]}) => this.read('/v1/dapp/list', {ids}, dapps)
  getDappHotTags = (query: Query) => this.read('/v1/dapp/hot_tags', query, anything)
  getHotDapps = (query: Query) => this.read('/v1/dapp/hot_list', query, anything)
  getCexSupportList = () => this.read('/v1/cex/supported_list', {}, choices(identified))
  /**
   * An empty `usage` is turned into undefined and so left out, which makes `''` and no value the
   * same request.
   */
  submitFeedback = ({text, usage}: {text: string; usage?: string}) =>
    this.write('v1/feedback', {text, usage: usage || undefined})
  /**
   * Goes through submitFeedback without `usage`, so changes to the path or the body there apply
   * here as well.
   */
  uninstalledFeedback = ({text}: {text: string}) => this.submitFeedback({text})
}

/**
 * Milliseconds, for both transfer checks. The constants may stand below the class because the rows
 * read them when called, after the module has been evaluated.
 */
const TRANSFER_CHECK_TIMEOUT = 2000
/**
 * Milliseconds for one request of getSwapQuote; the other quote rows set no limit of their own.
 */
const SWAP_QUOTE_TIMEOUT = 5000

/**
 * The arguments that preExecTx and estimateGasUsd have in common. Both send `address` as
 * `user_addr` and fill in the two optional fields, so a change here touches both bodies.
 */
interface TxQuestion {
  tx: ApiTx
  origin: string
  address: string
  /** Lets the server choose the nonce. */
  updateNonce?: boolean
  /**
   * Both rows default it to an empty list, so the server receives the field even when there is
   * nothing pending.
   */
  pending_tx_list?: readonly ApiTx[]
}

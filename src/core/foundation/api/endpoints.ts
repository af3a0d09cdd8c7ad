import type {Query} from './HttpClient'
import type {RemoteAction} from './records/actions'
import type {AddrDescription, Cex} from './records/addresses'
import type {ApprovalStatus, NftApprovals, TokenApprovalRecord} from './records/approvals'
import type {CurvePoint, TotalBalance, TotalBalanceRequest} from './records/balances'
import type {
  BridgeAggregator,
  BridgeHistoryRecord,
  BridgeQuoteQuery,
  BridgeTokensQuery,
  PostedBridge,
  RemoteBridgeQuote,
} from './records/bridge'
import type {BuyCurrency, BuyHistory, BuyPaymentMethod, BuyQuote, BuyQuoteQuery} from './records/buy'
import type {ChainRef, DefaultRPC, ListedChain, ListedChainPage, OfflineChain} from './records/chains'
import type {CopyTradingTokenItem, CursorPage, RecentBuyItem} from './records/copyTrading'
import type {DappInfo, DappListing, DappPage, DappQuery, PopularLevel} from './records/dapps'
import type {
  DepositReport,
  GasAccount,
  GasAccountCheck,
  GasAccountHistory,
  WithdrawTarget,
  WithSig,
} from './records/gasAccount'
import type {AllTxHistory, TxHistoryPage, TxHistoryQuery} from './records/history'
import type {NFTCollection, NFTItem} from './records/nfts'
import type {ComplexProtocol} from './records/protocols'
import type {PostedSwap, SlippageCheck, SlippageQuery, SwapQuote, SwapQuoteQuery, SwapTradePage} from './records/swap'
import type {DatePrice, PricePoint, TokenEntity, TokenItemWithEntity} from './records/tokens'
import type {
  ApiTx,
  GasEstimate,
  GasLevel,
  GaslessCheck,
  ParsedTx,
  ParsedTypedData,
  PreExecResult,
  SubmitTxRequest,
  SubmittedTx,
  TxRequest,
} from './records/transactions'
import {recordOf} from './shapes/assets'
import {fitted} from './shapes/Shape'
import type {TokenItem} from './TokenItem'

export interface CallOptions {
  timeout?: number
  /** Login of the gas account; absent or undefined sends no header. */
  sig?: string | undefined
}

export interface JobOptions {
  /** Milliseconds for the whole job. */
  timeout?: number
  /** Milliseconds between two polls. */
  retryDelay?: number
  signal?: AbortSignal
}

/**
 * Every endpoint of the remote API: its arguments in order, its path and what is sent. `get` sends a query, `post` a
 * JSON body, `job` asks until the server has finished.
 * Absent values are left out, lists of a query are joined with ",". The rows are fields, not methods, so
 * that callers can take one out of its client and call it alone.
 */
export abstract class Endpoints {
  protected abstract get<Reply>(path: string, query?: Query, options?: CallOptions): Promise<Reply>
  protected abstract post<Reply>(path: string, body: object, options?: CallOptions): Promise<Reply>
  protected abstract job<Reply>(path: string, query: Query, options?: JobOptions): Promise<Reply>

  // Transactions: advice, rehearsal and push

  getRecommendChains = (user_addr: string, origin: string) =>
    this.get<ChainRef[]>('/v1/wallet/recommend_chains', {user_addr, origin})
  getPendingCount = (user_addr: string) => this.get<unknown>('/v1/wallet/pending_tx_count', {user_addr})
  checkOrigin = (user_addr: string, origin: string) =>
    this.post<unknown>('/v1/wallet/check_origin', {user_addr, origin})
  checkText = (user_addr: string, origin: string, text: string) =>
    this.post<unknown>('/v1/wallet/check_text', {user_addr, origin, text})
  checkTx = (tx: ApiTx, origin: string, user_addr: string, update_nonce = false) =>
    this.post<unknown>('/v1/wallet/check_tx', {user_addr, origin, tx, update_nonce})
  preExecTx = ({
    tx,
    origin,
    address,
    updateNonce = false,
    pending_tx_list = [],
    delegate_call,
  }: TxQuestion & {delegate_call?: boolean}) =>
    this.post<PreExecResult>('/v1/wallet/pre_exec_tx', {
      tx,
      user_addr: address,
      origin,
      update_nonce: updateNonce,
      pending_tx_list,
      delegate_call,
    })
  historyGasUsed = (record: {tx: ApiTx; user_addr: string}) =>
    this.post<{gas_used: number}>('/v1/wallet/history_tx_used_gas', record)
  pendingTxList = (tx: ApiTx, origin: string, user_addr: string, update_nonce = false) =>
    this.post<unknown>('/v1/wallet/pending_tx_list', {tx, user_addr, origin, update_nonce})
  traceTx = (tx_id: string, trace_id: string, chain_id: string) =>
    this.post<unknown>('/v1/wallet/trace_tx', {tx_id, trace_id, chain_id})
  pushTx = (tx: ApiTx, trace_id: string) => this.post<unknown>('/v1/wallet/push_tx', {tx, trace_id})
  explainText = (origin: string, user_addr: string, text: string) =>
    this.post<unknown>('/v1/wallet/explain_text', {user_addr, origin, text})
  explainTypedData = (user_addr: string, origin: string, data: object) =>
    this.post<unknown>('/v1/wallet/explain_typed_data', {user_addr, origin, data})
  checkTypedData = (user_addr: string, origin: string, data: object) =>
    this.post<unknown>('/v1/wallet/check_typed_data', {user_addr, origin, data})
  estimateGasUsd = ({tx, origin, address, updateNonce = false, pending_tx_list = []}: TxQuestion) =>
    this.post<GasEstimate>('/v1/wallet/estimate_gas', {
      tx,
      user_addr: address,
      origin,
      update_nonce: updateNonce,
      pending_tx_list,
    })
  getTx = (chain_id: string, tx_id: string, gas_price: number) =>
    this.get<unknown>('/v1/wallet/get_tx', {chain_id, gas_price, tx_id})
  submitTx = ({sig, ...record}: SubmitTxRequest) =>
    this.post<SubmittedTx>('/v1/wallet/submit_tx', record, {sig: sig || undefined})
  submitTxV2 = ({sig, ...record}: SubmitTxRequest) =>
    this.post<SubmittedTx>('/v2/wallet/submit_tx', record, {sig: sig || undefined})
  getTxRequests = (ids: string | readonly string[]) => this.get<TxRequest[]>('/v1/wallet/get_tx_requests', {ids})
  getTxRequest = (id: string) => this.get<TxRequest>('/v1/wallet/get_tx_request', {id})
  withdrawTx = (id: string) => this.post<unknown>('/v1/wallet/withdraw_tx', {id})
  retryPushTx = (id: string) => this.post<unknown>('/v1/wallet/retry_push_tx', {id})
  mempoolChecks = (tx_id: string, chain_id: string, withNodeInfo = false) =>
    this.get<unknown>('/v1/wallet/mempool_checks', {tx_id, chain_id, node_info: withNodeInfo ? 1 : 0})
  getPendingTxList = (record: Query, options?: JobOptions) =>
    this.job<unknown>('/v1/wallet/get_pending_tx_list', record, options)
  getLatestPreExec = (record: Query) => this.get<unknown>('/v1/wallet/get_latest_pre_exec', record)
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
    this.post<GaslessCheck>('/v1/wallet/tx_is_gasless', {
      gas_used: gasUsed,
      pre_exec_success: preExecSuccess,
      tx,
      usd_value: usdValue,
    })
  gasLessTxsCheck = (record: {tx_list: readonly ApiTx[]}) =>
    this.post<GaslessCheck>('/v1/wallet/txs_is_gasless', record)
  addOriginFeedback = ({user_addr, origin, is_safe}: {user_addr: string; origin: string; is_safe: boolean}) =>
    this.post<unknown>('/v1/wallet/add_origin_feedback', {user_addr, origin, is_safe})
  walletSupportChain = (record: object) => this.post<unknown>('/v1/wallet/support_chain', record)
  walletSupportOrigin = (record: {origin: string; user_addr: string; text: string}) =>
    this.post<{count?: number}>('/v1/wallet/support_origin', record)
  walletSupportSelector = (record: {chain_id: string; contract_id: string; selector: string; user_addr: string}) =>
    this.post<{count?: number}>('/v1/wallet/support_selector', record)
  getLatestVersion = () => this.get<unknown>('/v1/wallet/version')
  getEnsAddressByName = (text: string) => this.get<{addr?: string; name?: string}>('/v1/wallet/ens', {text})

  // Gas prices and gas station

  gasMarket = (chain_id: string, custom_price?: number) =>
    this.get<GasLevel[]>('/v1/wallet/gas_market', {chain_id, custom_price})
  gasMarketV2 = ({chainId, customGas, tx}: {chainId: string; customGas?: number; tx?: ApiTx}) =>
    this.post<GasLevel[]>('/v2/wallet/gas_market', {chain_id: chainId, custom_price: customGas, tx})
  gasPriceStats = (chain_id: string) => this.get<{median: number}>('/v1/wallet/gas_price_stats', {chain_id})
  gasSupportedPushType = (chain_id: string) =>
    this.get<Record<string, boolean>>('/v1/wallet/supported_push_type', {chain_id})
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
    this.post<unknown>('/v1/wallet/gas_station_order', {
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
  getGasStationChainBalance = (chain_id: string, addr: string) =>
    this.get<unknown>('/v1/wallet/gas_station_usd_value', {chain_id, addr})
  getGasStationTokenList = () => this.get<unknown>('/v1/wallet/gas_station_token_list')

  // What a request to sign means

  parseTx = ({chainId, tx, origin, addr}: {chainId: string; tx: ApiTx; origin: string; addr: string}) =>
    this.post<ParsedTx>('/v1/engine/action/parse_tx', {chain_id: chainId, tx, origin, user_addr: addr})
  parseTypedData = ({typedData, origin, address}: {typedData: object; origin: string; address: string}) =>
    this.post<{action: RemoteAction | null}>('/v1/engine/action/parse_typed_data', {
      typed_data: typedData,
      origin,
      user_addr: address,
    })
  parseText = ({text, origin, address}: {text: string; origin: string; address: string}) =>
    this.post<{action: RemoteAction | null}>('/v1/engine/action/parse_text', {text, origin, user_addr: address})
  parseCommon = (record: {typed_data: object; user_addr: string; origin: string}) =>
    this.post<ParsedTypedData>('/v1/engine/action/parse_common', record)
  postActionLog = (record: object) => this.post<unknown>('/v1/engine/action/log', record)

  // Facts for the security rules. The order of the arguments varies and belongs to each row.

  getOriginPopularityLevel = (origin: string) =>
    this.get<{level: PopularLevel}>('/v1/engine/origin/popularity_level', {origin})
  getOriginIsScam = (origin: string, source: string) => this.get<unknown>('/v1/engine/origin/is_scam', {origin, source})
  getOriginThirdPartyCollectList = (origin: string) =>
    this.get<{collect_list: DappListing[]}>('/v1/engine/origin/third_party_collect_list', {origin})
  isOriginVerified = (origin: string) => this.get<unknown>('/v1/engine/origin/is_verified', {origin})
  unexpectedAddrList = ({chainId, tx, origin, addr}: {chainId: string; tx: ApiTx; origin: string; addr: string}) =>
    this.post<unknown>('/v1/engine/addr/unexpected_list', {chain_id: chainId, tx, origin, user_addr: addr})
  checkSpoofing = ({from, to}: {from: string; to: string}) =>
    this.get<{is_spoofing: boolean}>('/v1/engine/addr/is_spoofing', {user_addr: from, dest_addr: to})
  isBlockedAddress = (id: string) => this.get<{is_blocked: boolean}>('/v1/engine/addr/is_blocked', {id})
  addrDesc = (id: string) => this.get<{desc: AddrDescription}>('/v1/engine/addr/desc', {id})
  hasTransfer = (chain_id: string, from_addr: string, to_addr: string) =>
    this.get<{has_transfer: boolean}>(
      '/v1/engine/addr/has_transfer',
      {chain_id, from_addr, to_addr},
      {timeout: TRANSFER_CHECK_TIMEOUT},
    )
  hasTransferAllChain = (from_addr: string, to_addr: string) =>
    this.get<{has_transfer: boolean}>(
      '/v2/engine/addr/has_transfer',
      {from_addr, to_addr},
      {timeout: TRANSFER_CHECK_TIMEOUT},
    )
  addrUsedChainList = (id: string) => this.get<ChainRef[]>('/v1/engine/addr/used_chain_list', {id})
  isSuspiciousToken = (id: string, chain_id: string) =>
    this.get<unknown>('/v1/engine/token/is_suspicious', {chain_id, id})
  depositCexSupport = (id: string, chain_id: string, cex_id: string) =>
    this.get<{support: boolean}>('/v1/engine/token/deposit_cex_support', {chain_id, id, cex_id})
  depositCexList = (id: string, chain_id: string) =>
    this.get<unknown>('/v1/engine/token/deposit_cex_list', {chain_id, id})
  getContractCredit = (id: string, chain_id: string) =>
    this.get<{rank_at: number | null}>('/v1/engine/contract/credit', {chain_id, id})
  hasInteraction = (user_addr: string, chain_id: string, contract_id: string) =>
    this.get<{has_interaction: boolean}>('/v1/engine/contract/has_interaction', {chain_id, user_addr, contract_id})
  tokenApproveExposure = (id: string, chain_id: string) =>
    this.get<unknown>('/v1/engine/contract/token_approval_exposure', {chain_id, id})
  tokenApproveTrustValue = (id: string, chain_id: string) =>
    this.get<{usd_value: number | null}>('/v1/engine/contract/spend_usd_value', {chain_id, id})
  isTokenContract = (chain_id: string, id: string) =>
    this.get<{is_token: boolean}>('/v1/engine/contract/is_token', {id, chain_id})
  getTokenNFTExposure = (chain_id: string, id: string) =>
    this.get<unknown>('/v1/engine/contract/top_nft_approval_exposure', {chain_id, id})
  getTokenNFTTrustValue = (chain_id: string, id: string) =>
    this.get<{usd_value: number | null}>('/v1/engine/contract/top_nft_spend_usd_value', {chain_id, id})
  getCollection = (chain_id: string, id: string) => this.get<unknown>('/v1/engine/collection', {chain_id, id})
  isSuspiciousCollection = (chain_id: string, id: string) =>
    this.get<unknown>('/v1/engine/collection/is_suspicious', {chain_id, id})
  getContractInfo = async (id: string, chain_id: string) =>
    (await this.get<{contract: unknown}>('/v1/contract', {chain_id, id})).contract

  // What an address holds, did and allowed

  getTotalBalance = (id: string, is_core = false) => this.get<TotalBalance>('/v1/user/total_balance', {id, is_core})
  getTotalBalanceV2 = ({
    address,
    isCore = false,
    included_token_uuids = [],
    excluded_token_uuids = [],
    excluded_protocol_ids = [],
    excluded_chain_ids = [],
  }: TotalBalanceRequest) =>
    this.post<TotalBalance>('/v2/user/total_balance', {
      id: address,
      is_core: isCore,
      included_token_uuids,
      excluded_token_uuids,
      excluded_protocol_ids,
      excluded_chain_ids,
    })
  searchToken = (id: string, q: string, chain_id?: string, is_all = false) =>
    this.get<TokenItem[]>('/v1/user/token_search', {id, q, has_balance: false, is_all, chain_id})
  searchSwapToken = (id: string, chain_id: string, q: string, is_all = false) =>
    this.get<TokenItem[]>('/v1/user/token_search', {id, chain_id, q, is_all})
  /** The one way to read a single token. Amounts are worked out with what it gives. */
  getToken = async (id: string, chain_id: string, token_id: string) =>
    fitted(
      await this.get<TokenItemWithEntity>('/v1/user/token', {id, chain_id, token_id}),
      recordOf(chain_id, token_id),
    )
  getCachedTokenList = (id: string) => this.get<TokenItem[]>('/v1/user/cache_token_list', {id})
  listToken = (id: string, chain_id?: string, is_all = false) =>
    this.get<TokenItem[]>('/v1/user/token_list', {id, is_all, chain_id})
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
  }) => this.get<TokenItem[]>('/v1/user/history_token_list', {id, chain_id: chainId, time_at: timeAt, date_at: dateAt})
  customListToken = async (uuids: readonly string[], id?: string) =>
    uuids.length && id ? this.post<TokenItem[]>('/v1/user/specific_token_list', {id, uuids}) : []
  listChainAssets = (id: string) => this.get<unknown>('/v1/user/simple_protocol_list', {id})
  listNFT = (id: string, is_all = true, sortByCredit = false) =>
    this.get<NFTItem[]>('/v1/user/nft_list', {id, is_all, sort_by: sortByCredit ? 'credit_score' : undefined})
  collectionList = ({id, chainId, isAll}: {id: string; chainId?: string; isAll?: boolean}) =>
    this.get<NFTCollection[]>('/v1/user/collection_list', {id, chain_id: chainId, is_all: isAll})
  listCollection = (record: Query) => this.get<unknown>('/v1/nft/collections', record)
  listTxHisotry = (record: TxHistoryQuery) => this.get<TxHistoryPage>('/v1/user/history_list', record)
  /** Somebody waits for it, and can ask again: the server goes on with the job meanwhile. */
  getAllTxHistory = (record: TxHistoryQuery, options?: JobOptions) =>
    this.job<AllTxHistory>('/v1/user/history_all_list', record, {timeout: 60_000, ...options})
  tokenAuthorizedList = (id: string, chain_id: string, {restfulPrefix = 'v1'} = {}) =>
    this.get<TokenApprovalRecord[]>(`/${restfulPrefix}/user/token_authorized_list`, {id, chain_id})
  userNFTAuthorizedList = (id: string, chain_id: string) =>
    this.get<NftApprovals>('/v1/user/nft_authorized_list', {id, chain_id})
  getApprovalCount = (id: string) => this.get<{total_asset_cnt: number}>('/v1/user/total_approval_asset_cnt', {id})
  approvalStatus = (id: string, {restfulPrefix = 'v1'} = {}) =>
    this.get<ApprovalStatus[]>(`/${restfulPrefix}/user/approval_status`, {id})
  usedChainList = (id: string) => this.get<ChainRef[]>('/v1/user/used_chain_list', {id})
  getProtocolList = (id: string) => this.get<unknown>('/v1/user/protocol_list', {id})
  getComplexProtocolList = (id: string) => this.get<ComplexProtocol[]>('/v1/user/complex_protocol_list', {id})
  getProtocol = ({addr, id}: {addr: string; id: string}) =>
    this.get<ComplexProtocol>('/v1/user/protocol', {id: addr, protocol_id: id})
  getHistoryProtocol = ({addr, id, timeAt, dateAt}: {addr: string; id: string; timeAt?: number; dateAt?: string}) =>
    this.get<ComplexProtocol>('/v1/user/history_protocol', {
      id: addr,
      protocol_id: id,
      time_at: timeAt,
      date_at: dateAt,
    })
  getNetCurve = (id: string, days = 1) => this.get<CurvePoint[]>('/v1/user/total_net_curve', {id, days})
  getSummarizedAssetList = (id: string, chain_id?: string) =>
    this.get<unknown>('/v1/user/summarized_asset_list', {id, chain_id})
  getAppChainList = (id: string) => this.get<{apps: ComplexProtocol[]}>('/v1/user/complex_app_list', {id})
  getHistoryCurve = (id: string) => this.get<unknown>('/v1/user/history_curve', {id})
  getHistoryCurveStatus = (record: Query) => this.get<unknown>('/v1/user/history_curve/status', record)
  initHistoryCurve = (record: object) => this.post<unknown>('/v1/user/history_curve/init', record)
  getAddressByVelkorId = (text: string) => this.get<unknown>('/v1/user/web3_id', {text})

  // Tokens

  getTokenEntity = (id: string, chain_id: string) => this.get<TokenEntity>('/v1/token/identity', {id, chain_id})
  tokenPrice = (token: string) => this.get<unknown>('/v1/token/price_change', {token})
  getTokenHistoryPrice = ({chainId, id, timeAt}: {chainId: string; id: string; timeAt: number}) =>
    this.get<unknown>('/v1/token/history_price', {chain_id: chainId, id, time_at: timeAt})
  getTokenHistoryDict = ({chainId, ids, timeAt}: {chainId: string; ids: string; timeAt: number}) =>
    this.get<Record<string, number>>('/v1/token/history_price_dict', {chain_id: chainId, ids, time_at: timeAt})
  getToken24hPrice = (record: Query) => this.get<unknown>('/v1/token/24h_price', record)
  getTokenPriceCurve = (record: {chain_id: string; id: string; days: number}) =>
    this.get<PricePoint[]>('/v1/token/price_curve', record)
  getTokenDatePrice = (record: {chain_id: string; id: string}) => this.get<DatePrice[]>('/v1/token/date_price', record)
  searchTokens = (record: Query) => this.get<unknown>('/v1/token/search', record)
  searchTokensV2 = (record: {q: string}) => this.get<TokenItemWithEntity[]>('/v2/token/search', record)
  batchQueryTokens = (uuids: string | readonly string[]) => this.get<TokenItem[]>('/v1/token/list_by_uuids', {uuids})
  checkCex = (record: object) => this.post<unknown>('/v1/token/check_cex', record)

  // Chains and nodes

  getSupportedChains = () => this.get<unknown>('/v1/wallet/supported_chains')
  getChainList = () => this.get<unknown>('/v1/chain/list')
  searchChainList = (record: {start: number; limit: number; q: string}) =>
    this.get<ListedChainPage>('/v1/chain/total_list', record)
  getChainListByIds = (record: {ids: string}) => this.get<ListedChain[]>('/v1/chain/get_list', record)
  getHistoryCurveSupportedList = () => this.get<unknown>('/v1/chain/classify_supported_list')
  getOfflineChainList = () => this.get<OfflineChain[]>('/v1/chain/offline_list')
  getNodeStatusList = () => this.get<unknown>('/v1/node/list')
  getNodeStatusDetail = (record: Query) => this.get<unknown>('/v1/node', record)
  getDefaultRPCs = () => this.get<{rpcs: DefaultRPC[]}>('/v1/chainrpc')

  // Swap

  getDEXList = (chain_id: string) => this.get<unknown>('/v1/wallet/swap_dex_list', {chain_id})
  getSwapQuote = (record: SwapQuoteQuery) =>
    this.get<SwapQuote>('/v1/wallet/swap_quote', record, {timeout: SWAP_QUOTE_TIMEOUT})
  getSwapTokenList = (id: string, chain_id?: string) =>
    this.get<TokenItem[]>('/v1/wallet/swap_token_list', {id, chain_id, is_all: false})
  getCEXSwapQuote = (record: Query) => this.get<unknown>('/v1/wallet/cex_swap_quote', record)
  getSwapTradeList = (record: {user_addr: string; start: string; limit: string}) =>
    this.get<SwapTradePage>('/v1/wallet/swap_trade_list', record)
  getSwapTradeListV2 = (record: {user_addr: string; start_time: number; limit: number}) =>
    this.get<Pick<SwapTradePage, 'history_list'>>('/v2/wallet/swap_trade_list', record)
  postSwap = (record: PostedSwap) => this.post<unknown>('/v1/wallet/swap_trade', record)
  checkSlippage = (record: SlippageQuery) => this.get<SlippageCheck>('/v1/wallet/check_slippage', record)
  suggestSlippage = (record: SlippageQuery & {from_token_amount: string}) =>
    this.get<{suggest_slippage: number}>('v1/wallet/suggest_slippage', record)
  getSupportedDEXList = () => this.get<{dex_list: string[]}>('/v1/wallet/supported_dex_list')

  // Bridge

  getBridgeSupportChain = () => this.get<unknown>('/v1/bridge/supported_chains')
  getBridgeAggregatorList = () => this.get<BridgeAggregator[]>('/v1/bridge/list')
  getBridgePairList = (record: Query & {aggregator_ids: readonly string[]}) =>
    this.get<unknown>('/v1/bridge/pair_list', record)
  getBridgeQuoteList = (record: Query) => this.get<unknown>('/v1/bridge/quote_list', record)
  getBridgeQuoteListV2 = (record: BridgeQuoteQuery) => this.get<RemoteBridgeQuote[]>('/v2/bridge/quote_list', record)
  getBridgeQuote = (record: Query) => this.get<unknown>('/v1/bridge/quote', record)
  getBridgeHistoryList = (record: {user_addr: string; start: number; limit: number}) =>
    this.get<{history_list: BridgeHistoryRecord[]; total_cnt: number}>('/v1/bridge/history_list', record)
  postBridgeHistory = (record: PostedBridge) => this.post<unknown>('/v1/bridge/history', record)
  createVlkBridgeHistory = (record: object) => this.post<unknown>('/v1/user/vlk/bridge_history', record)
  getVlkBridgeHistoryList = (record: Query) => this.get<unknown>('/v1/user/vlk/bridge_history_list', record)
  getRecommendBridgeToChain = (record: {from_chain_id: string}) =>
    this.get<{to_chain_id: string}>('/v2/bridge/recommend/to_chain', record)
  getRecommendFromToken = (
    record: BridgeTokensQuery & {user_addr: string; from_token_amount: string; to_token_id: string},
  ) => this.get<{token_list: TokenItem[]}>('/v2/bridge/recommend/from_token_list', record)
  getBridgeToTokenList = (record: BridgeTokensQuery & {q?: string}) =>
    this.get<{token_list: (TokenItem & {trade_volume_level?: string})[]}>('/v2/bridge/recommend/to_token_list', record)
  getBridgeQuoteV2 = (record: BridgeQuoteQuery) => this.getBridgeQuoteListV2(record)
  getBridgeQuoteTxV2 = (record: BridgeQuoteQuery & {bridge_id: string}) =>
    this.get<{tx: ApiTx}>('/v2/bridge/quote', record)
  isSameBridgeToken = (record: BridgeTokensQuery & {to_token_id: string}) =>
    this.get<{is_same: boolean}[]>('/v2/bridge/same_token', record)
  getBridgeSupportChainV2 = () => this.get<string[]>('/v2/bridge/supported_chains')

  // Gas account

  getGasAccountSignText = (account_id: string) => this.get<{text: string}>('/v1/gas_account/sign_text', {account_id})
  getGasAccountInfo = ({sig, ...rest}: WithSig<{id: string}>) =>
    this.get<{account?: GasAccount}>('/v1/gas_account', rest, {sig})
  getGasAccountInfoV2 = (record: {id: string}) => this.get<{account: GasAccount}>('/v2/gas_account', record)
  createGasAccountPayInfo = (record: {id: string}) =>
    this.post<{account: {uuid: string}}>('/v2/gas_account/pay_info', record)
  confirmIapOrder = (record: {transaction_id: string; product_id: string; device_type: 'ios' | 'android'}) =>
    this.post<unknown>('/v1/gas_account/confirm_iap_order', record)
  loginGasAccount = ({sig, ...rest}: WithSig<{account_id: string}>) =>
    this.post<{success: boolean}>('/v1/gas_account/login', rest, {sig})
  logoutGasAccount = ({sig, ...rest}: WithSig<{account_id: string}>) =>
    this.post<{success: boolean}>('/v1/gas_account/logout', rest, {sig})
  getGasAccountTokenList = (id: string) => this.get<TokenItem[]>('/v1/user/recharge_token_list', {id})
  rechargeGasAccount = ({sig, ...rest}: WithSig<DepositReport>) =>
    this.post<unknown>('/v1/gas_account/recharge', rest, {sig})
  withdrawGasAccount = ({
    sig,
    ...rest
  }: WithSig<{account_id: string; amount: number; user_addr: string; fee: number; chain_id: string}>) =>
    this.post<{success: boolean; msg?: string}>('/v1/gas_account/withdraw', rest, {sig})
  getWithdrawList = ({sig, ...rest}: WithSig<{id: string}>) =>
    this.get<WithdrawTarget[]>('/v1/gas_account/withdraw_list', rest, {sig})
  getGasAccountHistory = ({sig, ...rest}: WithSig<{account_id: string; start: number; limit: number}>) =>
    this.get<GasAccountHistory>('/v1/gas_account/history', rest, {sig})
  checkGasAccountTxs = ({sig, ...rest}: {sig?: string; account_id: string; tx_list: readonly ApiTx[]}) =>
    this.post<GasAccountCheck>('/v1/gas_account/check_txs', rest, {sig: sig || undefined})
  getGasAccountAml = (id: string) => this.get<{is_risk: boolean}>('/v1/gas_account/aml', {id})

  // Points programme, first and second version

  getFernoClaimText = (record: Query) => this.get<unknown>('/v1/points/user/claim_text', record)
  getFernoSignatureText = (record: Query) => this.get<unknown>('/v1/points/user/sign_text', record)
  getFernoPoints = (record: Query) => this.get<unknown>('/v1/points/user', record)
  checkFernoPointsInviteCode = (record: Query) => this.get<unknown>('/v1/points/user/invite_code_exist', record)
  setFernoPointsInviteCode = (record: object) => this.post<unknown>('/v1/points/user/invite_code', record)
  checkFernoPointClaimable = (record: Query) => this.get<unknown>('/v1/points/user/claimable', record)
  getFernoPointsSnapshot = (record: Query) => this.get<unknown>('/v1/points/snapshot', record)
  claimFernoPointsSnapshot = (record: object) => this.post<unknown>('/v1/points/claim_snapshot', record)
  getFernoPointsTopUsers = (record: Query) => this.get<unknown>('/v1/points/top_user', record)
  getFernoPointsList = (record: Query) => this.get<unknown>('/v1/points/campaign_list', record)
  getFernoPointsCampaignIsEnded = () => this.get<unknown>('v1/points/campaign')
  claimFernoPointsById = (record: object) => this.post<unknown>('/v1/points/claim_campaign', record)
  getFernoPointsV2 = (record: Query) => this.get<unknown>('/v2/points/user', record)
  getFernoSignatureTextV2 = (record: Query) => this.get<unknown>('/v2/points/user/sign_text', record)
  getFernoClaimTextV2 = (record: Query) => this.get<unknown>('/v2/points/user/claim_text', record)
  setFernoPointsInviteCodeV2 = (record: object) => this.post<unknown>('/v2/points/user/invite_code', record)
  checkFernoPointsInviteCodeV2 = (record: Query) => this.get<unknown>('/v2/points/user/invite_code_exist', record)
  claimFernoPointsSnapshotV2 = (record: object) => this.post<unknown>('/v2/points/claim_snapshot', record)
  getFernoPointsTopUsersV2 = (record: Query) => this.get<unknown>('/v2/points/top_user', record)
  getFernoPointsListV2 = (record: Query) => this.get<unknown>('/v2/points/campaign_list', record)
  claimFernoPointsByIdV2 = (record: object) => this.post<unknown>('/v2/points/claim_campaign', record)
  getFernoPointsSnapshotV2 = (record: Query) => this.get<unknown>('/v2/points/snapshot', record)
  checkFernoPointClaimableV2 = (record: Query) => this.get<unknown>('/v2/points/user/claimable', record)
  checkClaimInfoV2 = (record: Query) => this.get<unknown>('/v2/points/user/claim_info', record)
  getFernoPointsCampaignIsEndedV2 = () => this.get<unknown>('v2/points/campaign')

  // Buying with money of a state

  getBuySupportedCountryList = () => this.get<unknown>('/v1/buy/supported_country_list')
  getBuySupportedTokenList = () => this.get<TokenItem[]>('/v1/buy/supported_token_list')
  getBuyQuote = (record: BuyQuoteQuery) => this.get<BuyQuote[]>('/v1/buy/quote', record)
  getBuyWidgetUrl = (record: BuyQuoteQuery & {service_provider: string; redirect_url: string}) =>
    this.get<{url: string}>('/v1/buy/get_widget_url', record)
  getBuyHistory = ({start, limit, ...record}: {user_addr: string; start?: number; limit?: number}) =>
    this.get<BuyHistory>('/v1/buy/history', {...record, start: start || 0, limit: limit || 20})
  getBuyPaymentMethods = (record: {country_code: string; service_provider: string; currency_code: string}) =>
    this.get<BuyPaymentMethod[]>('/v1/buy/get_payment_method', record)
  getBuyCurrencyList = () => this.get<BuyCurrency[]>('/v1/buy/supported_currency_list')

  // Copy trading

  getCopyTradingChainList = () => this.get<string[]>('/v1/copytrading/chain_list')
  getCopyTradingTokenList = (record: Query) => this.get<unknown>('/v1/copytrading/token/list', record)
  getCopyTradingTokenListV2 = (record: {
    chain_id?: string
    limit: number
    cursor: string
    order_by: string
    order: string
  }) => this.get<CursorPage & {token_list: CopyTradingTokenItem[]}>('/v2/copytrading/token/list', record)
  getCopyTradingRecentBuyList = (record: Query) => this.get<unknown>('/v1/copytrading/recent_buy/list', record)
  getCopyTradingRecentBuyListV2 = (record: {chain_id: string; token_id: string; limit: number; cursor: string}) =>
    this.get<CursorPage & {recent_buy_list: RecentBuyItem[]}>('/v2/copytrading/recent_buy/list', record)
  getCopyTradingDetail = (record: {token_id: string; chain_id: string}) =>
    this.get<CopyTradingTokenItem>('/v2/copytrading/token/detail', record)
  getCopyTradingSameName = (record: {chain_id: string; token_id: string}) =>
    this.get<CopyTradingTokenItem[]>('/v1/token/same_name', record)
  getCopyTradingPnlList = (record: Query) => this.get<unknown>('/v1/copytrading/smart_money/pnl/list', record)

  // Badges, faucet, dapps, exchanges and feedback

  badgeHasClaimed = (user_id: string) => this.get<unknown>('/v1/badge/code/user_has_claimed', {user_id})
  badgeHasMinted = (user_id: string) => this.get<unknown>('/v1/badge/user_has_minted', {user_id})
  mintBadge = ({code, userAddr}: {code: string; userAddr: string}) =>
    this.post<unknown>('/v1/badge/mint', {code, user_id: userAddr})
  badgeHasClaimedByName = ({id, name}: {id: string; name: string}) =>
    this.get<unknown>(`/v1/badge/code/user_has_claimed/${encodeURIComponent(name)}`, {user_id: id})
  badgeHasMintedByName = ({id, name}: {id: string; name: string}) =>
    this.get<unknown>(`/v1/badge/user_has_minted/${encodeURIComponent(name)}`, {user_id: id})
  mintBadgeByName = ({name, code, userAddr}: {name: string; code: string; userAddr: string}) =>
    this.post<unknown>(`/v1/badge/mint/${encodeURIComponent(name)}`, {code, user_id: userAddr})
  userHasRequestedFaucet = (record: Query) => this.get<unknown>('/v1/faucet/user_has_requested', record)
  requestFaucet = (record: object) => this.post<unknown>('/v1/faucet/request', record)
  searchDapp = (record: DappQuery) => this.get<DappPage>('/v1/dapp/search', record)
  getDappsInfo = ({ids}: {ids: readonly string[]}) => this.get<DappInfo[]>('/v1/dapp/list', {ids})
  getDappHotTags = (record: Query) => this.get<unknown>('/v1/dapp/hot_tags', record)
  getHotDapps = (record: Query) => this.get<unknown>('/v1/dapp/hot_list', record)
  getCexSupportList = () => this.get<Cex[]>('/v1/cex/supported_list')
  submitFeedback = ({text, usage}: {text: string; usage?: string}) =>
    this.post<unknown>('v1/feedback', {text, usage: usage || undefined})
  uninstalledFeedback = ({text}: {text: string}) => this.submitFeedback({text})
}

const TRANSFER_CHECK_TIMEOUT = 2000
const SWAP_QUOTE_TIMEOUT = 5000

interface TxQuestion {
  tx: ApiTx
  origin: string
  address: string
  /** Lets the server choose the nonce. */
  updateNonce?: boolean
  pending_tx_list?: readonly ApiTx[]
}

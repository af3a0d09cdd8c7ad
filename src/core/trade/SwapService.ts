/*
 * Holds the swap form's choices, preferences and history times in a persisted store, and reports
 * swaps made from a quote to the remote API. On construction it loads the store, attaches
 * TradeReports to it, and then removes choices that the current tables no longer know. After that,
 * getters and setters read and write the store directly. For a trade, addTx has to run before
 * postSwap, since the quote is looked up by chain and transaction data.
 */
import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import type {PostedSwap} from '@/core/foundation/api/records/swap'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {record} from '@/core/foundation/api/shapes/Shape'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainEnum, ChainId} from '@/core/foundation/chains/Chain'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {makeTokenFromChain} from '@/core/foundation/chains/formatChain'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {offeredGasSelection, rememberGasSelection} from '@/core/preferences/gasSelection'
import type {GasSelection} from '@/core/preferences/preferenceStore'
import {DEX_ENUM, type DexId, SWAP_SUPPORT_CHAINS} from './dexes'
import {type TradeReportStore, TradeReports, untoldReports} from './TradeReports'
import {TradeSelection, type TradeStore} from './TradeSelection'

interface SwapStore extends TradeStore, TradeReportStore<PostSwapParams> {
  autoSlippage: boolean
  /**
   * Stays undefined until setIsCustomSlippage is first called, so callers must treat undefined as
   * a value of its own or as false.
   */
  isCustomSlippage?: boolean
  /** Percent: "0.1" is 0.1 %. */
  slippage: string
  gasPriceCache: Record<ChainId, GasSelection>
  /**
   * Null when no aggregator is chosen.
   */
  selectedDex: DexId | null
  unlimitedAllowance: boolean
  /** False hides the quotes of that aggregator. */
  viewList: Partial<Record<DexId, boolean>>
  tradeList: Partial<Record<DexId, boolean>>
  preferMEVGuarded: boolean
  /** Ranks quotes by what remains after gas. */
  sortIncludeGasFee: boolean
  /** The latest first. */
  recentToTokens: TokenItem[]
  /** When the history was last opened, by address, in milliseconds since the epoch. */
  openSwapHistoryTs: Record<string, number>
}

/** A quote on its way to being signed. The transaction itself is added when it was pushed. */
export type PostSwapParams = Omit<PostedSwap, 'tx' | 'tx_id'>

const TEMPLATE: SwapStore = {
  autoSlippage: true,
  slippage: '0.1',
  gasPriceCache: {},
  selectedChain: null,
  selectedDex: null,
  unlimitedAllowance: false,
  viewList: {},
  tradeList: {},
  preferMEVGuarded: false,
  sortIncludeGasFee: true,
  recentToTokens: [],
  openSwapHistoryTs: {},
}

/**
 * The oldest entry falls out when a sixth token is chosen.
 */
const RECENT_TOKENS = 5

/** What the swap form remembers between launches. */
export class SwapService extends TradeSelection<SwapStore> {
  readonly reports: TradeReports<PostSwapParams>

  constructor({storageAdapter, openapi}: {storageAdapter: StorageAdapter; openapi: Pick<OpenApiService, 'postSwap'>}) {
    const shape = record<SwapStore>({untold: untoldReports})
    super(createPersistStore({name: APP_STORE_NAMES.swap, template: TEMPLATE, shape}, {storage: storageAdapter}))
    this.reports = new TradeReports(this.store, report => openapi.postSwap(report))
    // Runs last because it reads and rewrites the store that super has set.
    this.#forgetUnknown()
  }

  /** Aggregators, chains and tokens come and go between releases. */
  #forgetUnknown() {
    const {selectedDex, recentToTokens} = this.store
    // Compares with the stored ids, not the enum's keys: "odos" is kept, "ODOS" would be reset to
    // null.
    if (selectedDex && !Object.values(DEX_ENUM).includes(selectedDex)) this.store.selectedDex = null
    this.handleUnsupportedChain()
    // An empty list is left alone, which saves a write on construction.
    if (recentToTokens.length) this.store.recentToTokens = recentToTokens.filter(isKnownToken)
  }

  /**
   * Clears both tokens along with the chain, so that no pair outlives the chain it was chosen on.
   * With no chain selected it returns early and leaves the tokens as they are.
   */
  handleUnsupportedChain() {
    const {selectedChain} = this.store
    if (!selectedChain || SWAP_SUPPORT_CHAINS.includes(selectedChain)) return
    Object.assign(this.store, {selectedChain: null, selectedFromToken: undefined, selectedToToken: undefined})
  }

  /**
   * Without a key this returns the store itself, not a copy as getBridgeData does, so a write to
   * the result changes the service's state.
   */
  getSwap(): SwapStore
  getSwap<K extends keyof SwapStore>(key: K): SwapStore[K]
  getSwap(key?: keyof SwapStore) {
    return key ? this.store[key] : this.store
  }

  // The form

  getRecentSwapToTokens(): TokenItem[] {
    return this.store.recentToTokens
  }

  /**
   * Puts the token first and removes its earlier entry, so b chosen from c b a gives b c a. Id and
   * chain must both match exactly: the same id on another chain stays as a separate entry.
   */
  setRecentSwapToToken(token: TokenItem) {
    const others = this.getRecentSwapToTokens().filter(({id, chain}) => id !== token.id || chain !== token.chain)
    this.store.recentToTokens = [token, ...others].slice(0, RECENT_TOKENS)
  }

  getAutoSlippage() {
    return this.store.autoSlippage
  }

  setAutoSlippage(isAuto: boolean) {
    this.store.autoSlippage = isAuto
  }

  getIsCustomSlippage() {
    return this.store.isCustomSlippage
  }

  setIsCustomSlippage(isCustom: boolean) {
    this.store.isCustomSlippage = isCustom
  }

  getSlippage() {
    return this.store.slippage
  }

  /**
   * Stored as given, without parsing or a range check, so "0.5" means 0.5 %.
   */
  setSlippage(percent: string) {
    this.store.slippage = percent
  }

  // Aggregators and preferences

  getSelectedDex() {
    return this.store.selectedDex
  }

  setSelectedDex(dex: DexId | null) {
    this.store.selectedDex = dex
  }

  getSwapViewList() {
    return this.store.viewList
  }

  /**
   * Builds a new map rather than changing the stored one, and keeps the other aggregators'
   * entries. An aggregator without an entry reads as undefined, which is not the same as hidden.
   */
  setSwapView(dex: DexId, isShown: boolean) {
    this.store.viewList = {...this.store.viewList, [dex]: isShown}
  }

  getSwapTradeList() {
    return this.store.tradeList
  }

  setSwapTrade(dex: DexId, isOn: boolean) {
    this.store.tradeList = {...this.store.tradeList, [dex]: isOn}
  }

  getUnlimitedAllowance() {
    return this.store.unlimitedAllowance
  }

  setUnlimitedAllowance(isUnlimited: boolean) {
    this.store.unlimitedAllowance = isUnlimited
  }

  /**
   * A store that lacks this field counts as true, the same value the template starts with.
   */
  getSwapSortIncludeGasFee() {
    return this.store.sortIncludeGasFee ?? true
  }

  setSwapSortIncludeGasFee(isIncluded: boolean) {
    this.store.sortIncludeGasFee = isIncluded
  }

  getSwapPreferMEVGuarded() {
    return this.store.preferMEVGuarded ?? false
  }

  setSwapPreferMEVGuarded(isPreferred: boolean) {
    this.store.preferMEVGuarded = isPreferred
  }

  /**
   * A remembered gas price is offered for one hour, after which the level chosen before it is
   * returned. A chain without an entry passes undefined on.
   */
  getLastTimeGasSelection(chainId: ChainId) {
    return offeredGasSelection(this.store.gasPriceCache[chainId])
  }

  /**
   * Merges the new selection with the chain's earlier one instead of overwriting it. That is what
   * lets a level survive beneath a later gas price.
   */
  updateLastTimeGasSelection(chainId: ChainId, selection: GasSelection) {
    const remembered = rememberGasSelection(this.store.gasPriceCache[chainId], selection)
    this.store.gasPriceCache = {...this.store.gasPriceCache, [chainId]: remembered}
  }

  // History

  getOpenSwapHistoryTs(address: string): number {
    return this.store.openSwapHistoryTs[address] ?? 0
  }

  /**
   * The address is the key exactly as written, so the getter needs the same letter case to find
   * the time.
   */
  setOpenSwapHistoryTs(address: string) {
    this.store.openSwapHistoryTs[address] = Date.now()
  }

  /**
   * Keeps the quote in memory only; it reaches the store once the push of a transaction with the
   * same data begins.
   */
  addTx(chain: ChainEnum, data: string, params: PostSwapParams) {
    this.reports.addQuote(chain, data, params)
  }

  /** Tells the remote API about a pushed transaction, if it is the swap of a quote. */
  postSwap(chain: ChainEnum, txHash: string, tx: ApiTx) {
    return this.reports.tell(chain, txHash, tx)
  }
}

/** Drops tokens of unknown chains, and records that carry a coin's name over another token's address. */
function isKnownToken(token: TokenItem) {
  const chain = findChainByServerID(token.chain)
  if (!chain) return false
  const coin = makeTokenFromChain(chain)
  // All three fields must agree before a token counts as posing as the coin. A token with the
  // coin's symbol but another name is kept, whatever its id.
  const looksLikeCoin = token.symbol === coin.symbol && token.name === coin.name && token.time_at === coin.time_at
  return token.id === coin.id || !looksLikeCoin
}

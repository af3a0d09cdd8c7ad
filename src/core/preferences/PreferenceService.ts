/*
 * Holds a person's choices in one persistent store object and gives the rest of the app methods to
 * read and change them. Changes are assignments to fields of that store, and nearly all of them
 * replace a whole list or map instead of editing it. Three account fields work together: the
 * current account, the last used one, and a temporary place where the current one waits while the
 * last used one stands in. Values kept by address use lower-case keys on writing and reading.
 * Lists that exclude each other, such as folded and unfolded tokens, change through one helper
 * that keeps an entry out of both at once.
 */
import type {KeyringAccount} from '@/core/accounts/Account'
import {BroadcastEvent} from '@/core/dapps/pageProtocol'
import type {SessionService} from '@/core/dapps/SessionService'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainEnum, ChainId} from '@/core/foundation/chains/Chain'
import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {isNonPublicProductionEnv} from '@/core/foundation/config/buildFlags'
import {copyOf} from '@/core/foundation/copyOf'
import {EVENT_SWITCH_ACCOUNT, eventBus} from '@/core/foundation/events/eventBus'
import {appServiceEvents} from '@/core/foundation/events/serviceEvents'
import {isSameAddress} from '@/core/foundation/format/address'
import {reportActionStats} from '@/core/foundation/reports/actionTiming'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore, saveOrThrow} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {unixNow} from '@/core/foundation/unixNow'
import {changeLanguage} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import {offeredGasSelection, rememberGasSelection} from './gasSelection'
import {
  type AddressSortStore,
  type BalanceEntry,
  type ByAddress,
  type GasSelection,
  type ManagedNft,
  type ManagedToken,
  type PickedContract,
  type PinAddress,
  PREFERENCE_SHAPE,
  PREFERENCE_TEMPLATE,
  type PreferenceStore,
  type UserTokenSettings,
} from './preferenceStore'

interface PreferenceServiceOptions {
  storageAdapter: StorageAdapter
  keyringService: {getAllVisibleAccountsArray(): Promise<KeyringAccount[]>}
  sessionService: Pick<SessionService, 'broadcastEvent'>
}

/**
 * In seconds, because it is added to a time that `unixNow` gave: 15 * 60 = 900.
 */
const ADDRESS_SEARCH_KEPT_SECONDS = 15 * 60

/**
 * Ids are compared as exact text, so two that differ only in letter case are two tokens.
 */
const sameToken = (a: ManagedToken, b: ManagedToken) => a.chainId === b.chainId && a.tokenId === b.tokenId
/**
 * The type belongs to the identity: a token and a DeFi position with the same id on the same chain
 * are separate entries.
 */
const sameBalanceEntry = (a: BalanceEntry, b: BalanceEntry) =>
  a.chainid === b.chainid && a.id === b.id && a.type === b.type
const sameNft = (a: ManagedNft, b: ManagedNft) => a.chain === b.chain && a.id === b.id
const sameText = (a: string, b: string) => a === b
const samePicked = (a: PickedContract, b: PickedContract) => isSameAddress(a.address, b.address) && a.chain === b.chain

/** What a person chose, and small facts about their addresses that must survive a restart. */
export class PreferenceService {
  readonly store: PreferenceStore
  readonly #keyringService: PreferenceServiceOptions['keyringService']
  readonly #sessionService: PreferenceServiceOptions['sessionService']
  /**
   * Stays false until a screen allows it, so account changes are not broadcast to pages by
   * default.
   */
  #allowedToNotifyAccountsChanged = false

  constructor({storageAdapter, keyringService, sessionService}: PreferenceServiceOptions) {
    this.#keyringService = keyringService
    this.#sessionService = sessionService
    this.store = createPersistStore(
      {name: APP_STORE_NAMES.preference, template: PREFERENCE_TEMPLATE, shape: PREFERENCE_SHAPE},
      {storage: storageAdapter, beforePersist: reportNilPreference},
    )
    // The app may have stopped while the last used account stood in. The account put aside is then
    // still in the store and becomes the current one again before anybody can read the other. No
    // event is emitted here.
    this.#takeTempAccountBack()
  }

  getPreference(): PreferenceStore
  getPreference<K extends keyof PreferenceStore>(key: K): PreferenceStore[K]
  /**
   * With a key the field is returned as it stands, even an address search that has expired;
   * without one the expired search is cleared first. Both ways hand out the store's own objects,
   * not copies, so a change to the result of the second form is a change to the preferences.
   */
  getPreference(key?: keyof PreferenceStore) {
    if (key) return this.store[key]
    this.resetAddressSortStoreExpiredValue()
    return this.store
  }

  /**
   * A shallow merge: a nested object replaces the old one entirely, and a key that is present with
   * the value undefined overwrites what was there. Nothing is announced, so use
   * `setCurrentAccount` when listeners must learn of a new account.
   */
  setPreference(preferences: Partial<PreferenceStore>) {
    Object.assign(this.store, preferences)
  }

  // Accounts

  getCurrentAccount(): KeyringAccount | null | undefined {
    const {currentAccount} = this.store
    // Null and undefined pass through as they are. Otherwise the caller gets a copy with the
    // address in lower case, while the stored account keeps its own spelling.
    return currentAccount && {...copyOf(currentAccount), address: currentAccount.address.toLowerCase()}
  }

  getFallbackAccount(): KeyringAccount | null {
    return this.getCurrentAccount() ?? null
  }

  /**
   * The store is written before the events go out, so a listener that asks for the current account
   * already gets the new one. Clearing the account emits only the second event, with null.
   */
  setCurrentAccount(account?: KeyringAccount | null) {
    this.store.currentAccount = account
    if (account) appServiceEvents.emit('currentAccountChanged', account)
    eventBus.emit(EVENT_SWITCH_ACCOUNT, account ?? null)
  }

  /**
   * Replaces whatever account is current, unlike `initCurrentAccount`. With no visible account the
   * current one becomes undefined.
   */
  async resetCurrentAccount() {
    this.setCurrentAccount(await this.#firstVisibleAccount())
  }

  async initCurrentAccount() {
    if (this.store.currentAccount) return
    const first = await this.#firstVisibleAccount()
    // Somebody may have chosen one meanwhile.
    if (!this.store.currentAccount) this.setCurrentAccount(first)
  }

  async getLastUsedAccount(): Promise<KeyringAccount | undefined> {
    const {lastUsedAccount} = this.store
    // Null and undefined both lead to the first visible account, which may be missing too.
    return lastUsedAccount ? copyOf(lastUsedAccount) : this.#firstVisibleAccount()
  }

  setLastUsedAccount(account?: KeyringAccount | null) {
    this.store.lastUsedAccount = account
  }

  /**
   * Pairs with `inactivateLastUsedAccount`, which should come before the next call, as there is
   * room for only one account put aside.
   */
  async activateLastUsedAccount() {
    const current = this.getCurrentAccount()
    // Stored before the wait below, so the way back exists before the switch happens. With no
    // current account nothing is put aside, and the later call to inactivate changes nothing.
    if (current) this.store.tempCurrentAccount = current
    this.setCurrentAccount(await this.getLastUsedAccount())
  }

  inactivateLastUsedAccount() {
    // The store has the old account back by now; setting it once more is what tells the listeners.
    if (this.#takeTempAccountBack()) this.setCurrentAccount(this.store.currentAccount)
  }

  /** Once: at a later start the person may have chosen another account, or removed this one. */
  #takeTempAccountBack(): boolean {
    const {tempCurrentAccount} = this.store
    if (!tempCurrentAccount) return false
    // Both fields change together. Emptying the temporary one makes a second call return false, so
    // an old account cannot come back twice.
    this.setPreference({currentAccount: tempCurrentAccount, tempCurrentAccount: undefined})
    return true
  }

  async #firstVisibleAccount(): Promise<KeyringAccount | undefined> {
    // An empty list gives undefined.
    const [first] = await this.#keyringService.getAllVisibleAccountsArray()
    return first
  }

  /** Screens allow it while they show a page. */
  toggleAllowNotifyAccountsChanged(allowed = false) {
    // A call without an argument turns the notices off.
    this.#allowedToNotifyAccountsChanged = allowed
  }

  _notifyAccountsChanged(account: KeyringAccount, notify = true) {
    // Both the screen's permission and the caller's flag are needed; either one alone sends
    // nothing.
    if (!this.#allowedToNotifyAccountsChanged || !notify) return
    this.#sessionService.broadcastEvent(BroadcastEvent.accountsChanged, [account.address.toLowerCase()])
  }

  getPinAddresses(): PinAddress[] {
    // Entries without an address or a brand name are left out of the result but stay in the store.
    return this.store.pinAddresses.filter(({address, brandName}) => address && brandName)
  }

  updatePinAddresses(pinAddresses: PinAddress[]) {
    this.store.pinAddresses = pinAddresses
  }

  removePinAddress(account: PinAddress) {
    // Address and brand name must both match: the same address pinned under another brand name
    // stays.
    this.store.pinAddresses = this.store.pinAddresses.filter(
      pinned => !(isSameAddress(pinned.address, account.address) && pinned.brandName === account.brandName),
    )
  }

  // Values of one address

  addAddressAvatar(address: string, uri: string) {
    this.store.addressAvatarMap = withEntry(this.store.addressAvatarMap, address, uri)
  }

  getAddressAvatar(address: string): string | undefined {
    return this.store.addressAvatarMap[address.toLowerCase()]
  }

  removeAddressAvatar(address: string) {
    // Without an avatar for the address the store is not written at all.
    const others = withoutEntry(this.store.addressAvatarMap, address)
    if (others) this.store.addressAvatarMap = others
  }

  setTokenApprovalChain(address: string, chain: ChainEnum) {
    this.store.tokenApprovalChain = withEntry(this.store.tokenApprovalChain, address, chain)
  }

  getTokenApprovalChain(address: string): ChainEnum {
    // An address without a choice of its own starts on Ethereum.
    return this.store.tokenApprovalChain[address.toLowerCase()] ?? CHAINS_ENUM.ETH
  }

  setNFTApprovalChain(address: string, chain: ChainEnum) {
    this.store.nftApprovalChain = withEntry(this.store.nftApprovalChain, address, chain)
  }

  getNFTApprovalChain(address: string): ChainEnum {
    return this.store.nftApprovalChain[address.toLowerCase()] ?? CHAINS_ENUM.ETH
  }

  setLastTimeSendToken(address: string, token: TokenItem) {
    this.store.lastTimeSendToken = withEntry(this.store.lastTimeSendToken, address, token)
  }

  getLastTimeSendToken(address: string): TokenItem | undefined {
    return this.store.lastTimeSendToken[address.toLowerCase()]
  }

  setLastSelectedGasTopUpChain(address: string, chain: ChainEnum) {
    this.store.lastSelectedGasTopUpChain = withEntry(this.store.lastSelectedGasTopUpChain, address, chain)
  }

  getLastSelectedGasTopUpChain(address: string): ChainEnum | undefined {
    // The template has no such map, so it can be missing until the first choice is stored. There
    // is no default chain here, unlike for approvals.
    return this.store.lastSelectedGasTopUpChain?.[address.toLowerCase()]
  }

  // Language, flags and times

  getLocale() {
    return this.store.locale
  }

  setLocale(locale: string) {
    this.store.locale = locale
    // Not awaited: `getLocale` gives the new value at once, whether or not the change of language
    // has finished.
    void changeLanguage(locale)
  }

  setAutoLockTime(minutes: number) {
    this.store.autoLockTime = minutes
  }

  setHiddenBalance(hidden: boolean) {
    this.store.hiddenBalance = hidden
  }

  getIsShowTestnet() {
    return this.store.isShowTestnet
  }

  setIsShowTestnet(shown: boolean) {
    this.store.isShowTestnet = shown
  }

  getHasOpenCopyTrading() {
    return this.store.hasOpenCopyTrading
  }

  setHasOpenCopyTrading(opened: boolean) {
    this.store.hasOpenCopyTrading = opened
  }

  getSendLogTime() {
    return this.store.sendLogTime || 0
  }

  updateSendLogTime(time: number) {
    this.store.sendLogTime = time
  }

  getSendEnableTime() {
    return this.store.sendEnableTime || 0
  }

  updateSendEnableTime(time: number) {
    this.store.sendEnableTime = time
  }

  hasConfirmSafeSelfHost(key: string) {
    // A key that was never confirmed is missing from the record and gives false, not undefined.
    return this.store.safeSelfHostConfirm[key] === true
  }

  setConfirmSafeSelfHost(key: string) {
    this.store.safeSelfHostConfirm[key] = true
  }

  // Gas

  getLastTimeGasSelection(chainId: ChainId): GasSelection | null | undefined {
    // Undefined means that nothing was chosen on this chain; null means that a custom price has
    // run out and no level was chosen before it. Reading leaves the cache as it is, expired price
    // included.
    return offeredGasSelection(this.store.gasCache[chainId])
  }

  updateLastTimeGasSelection(chainId: ChainId, selection: GasSelection) {
    const {gasCache} = this.store
    // The new choice is laid over the old one. After the level 'fast', a price of 5 is stored as
    // gasPrice 5 with an expiry, and gasLevel 'fast' stays beside it to fall back on later.
    this.store.gasCache = {...gasCache, [chainId]: rememberGasSelection(gasCache[chainId], selection)}
  }

  forgetGasSelection(chainId: ChainId) {
    // Takes the chain's entry out by destructuring, which leaves the old cache object untouched.
    const {[chainId]: _, ...others} = this.store.gasCache
    this.store.gasCache = others
  }

  // Tokens and collections picked by hand

  getCustomizedToken(): PickedContract[] {
    return this.store.customizedToken ?? []
  }

  /** Null when it was there already. */
  addCustomizedToken(token: PickedContract): PickedContract | null {
    const list = withPicked(this.getCustomizedToken(), token)
    if (!list) return null
    // The token is returned only after this call has come back, so a failure thrown here reaches
    // the caller instead of a result that looks like success.
    saveOrThrow(this.store, 'customizedToken', list)
    return token
  }

  removeCustomizedToken(token: PickedContract) {
    saveOrThrow(this.store, 'customizedToken', without(this.getCustomizedToken(), token, samePicked))
  }

  getBlockedToken(): PickedContract[] {
    return this.store.blockedToken ?? []
  }

  addBlockedToken(token: PickedContract) {
    // For a token that is blocked already the helper gives undefined, and the list is assigned to
    // itself unchanged.
    this.store.blockedToken = withPicked(this.getBlockedToken(), token) ?? this.store.blockedToken
  }

  removeBlockedToken(token: PickedContract) {
    this.store.blockedToken = without(this.getBlockedToken(), token, samePicked)
  }

  getCollectionStarred(): PickedContract[] {
    return this.store.collectionStarred ?? []
  }

  addCollectionStarred(collection: PickedContract) {
    this.store.collectionStarred = withPicked(this.getCollectionStarred(), collection) ?? this.store.collectionStarred
  }

  removeCollectionStarred(collection: PickedContract) {
    this.store.collectionStarred = without(this.getCollectionStarred(), collection, samePicked)
  }

  // How tokens, NFTs and DeFi positions are shown. Pinning unfolds, folding unpins.

  getPinToken(): ManagedToken[] {
    return this.store.pinedQueue ?? []
  }

  pinToken(token: ManagedToken) {
    const queue = this.getPinToken()
    // A repeated pin keeps its place in the queue and does not touch the folding lists.
    if (queue.some(pinned => sameToken(pinned, token))) return
    // The newest pin comes first: pinning A onto [B, C] gives [A, B, C].
    this.store.pinedQueue = [token, ...queue]
    this.manualUnFoldToken(token)
  }

  removePinedToken(token: ManagedToken) {
    // The check keeps a missing list missing instead of storing an empty one.
    if (this.store.pinedQueue?.length) this.store.pinedQueue = without(this.store.pinedQueue, token, sameToken)
  }

  manualFoldToken(token: ManagedToken) {
    // Unpins only when the token was not folded before. One that was folded already has no pin to
    // lose, because pinning takes a token out of the folded list.
    if (moveEntry(this.store, token, 'unfoldTokens', 'foldTokens', sameToken)) this.removePinedToken(token)
  }

  manualUnFoldToken(token: ManagedToken) {
    moveEntry(this.store, token, 'foldTokens', 'unfoldTokens', sameToken)
  }

  includeBalanceToken(entry: BalanceEntry) {
    // The entry need not have been excluded before: it is added to the included ones either way.
    moveEntry(this.store, entry, 'excludeDefiAndTokens', 'includeDefiAndTokens', sameBalanceEntry)
  }

  excludeBalance(entry: BalanceEntry) {
    moveEntry(this.store, entry, 'includeDefiAndTokens', 'excludeDefiAndTokens', sameBalanceEntry)
  }

  manualFoldNft(nft: ManagedNft) {
    moveEntry(this.store, nft, 'unFoldNfts', 'foldNfts', sameNft)
  }

  manualUnFoldNft(nft: ManagedNft) {
    moveEntry(this.store, nft, 'foldNfts', 'unFoldNfts', sameNft)
  }

  manualFoldDefi(id: string) {
    moveEntry(this.store, id, 'unFoldDefis', 'foldDefis', sameText)
  }

  manualUnFoldDefi(id: string) {
    moveEntry(this.store, id, 'foldDefis', 'unFoldDefis', sameText)
  }

  async getUserTokenSettings(): Promise<UserTokenSettings> {
    return this.getUserTokenSettingsSync()
  }

  getUserTokenSettingsSync(): UserTokenSettings {
    const {store} = this
    // Missing lists become empty ones, so callers need no checks. The others are the store's own
    // arrays, not copies. One name changes its spelling on the way: the store's `unFoldNfts` is
    // handed out as `unfoldNfts`.
    return {
      foldTokens: store.foldTokens ?? [],
      unfoldTokens: store.unfoldTokens ?? [],
      includeDefiAndTokens: store.includeDefiAndTokens ?? [],
      excludeDefiAndTokens: store.excludeDefiAndTokens ?? [],
      pinedQueue: store.pinedQueue ?? [],
      foldNfts: store.foldNfts ?? [],
      unfoldNfts: store.unFoldNfts ?? [],
      foldDefis: store.foldDefis ?? [],
      unFoldDefis: store.unFoldDefis ?? [],
    }
  }

  /** For developers only: does nothing in public builds. */
  _dangerouslySetTokenManageSettingMap(map: PreferenceStore['tokenManageSettingMap']) {
    if (isNonPublicProductionEnv) this.store.tokenManageSettingMap = map
  }

  // Timed steps

  getReportActionTs(step: string): number {
    return this.store.reportActionTsSet[step] ?? 0
  }

  /** Milliseconds between two steps; 0 unless the second followed the first. */
  getReportActionTimeout(earlier: string, later: string): number {
    const start = this.getReportActionTs(earlier)
    const end = this.getReportActionTs(later)
    // Steps at 1000 and 1250 give 250. A second step at 900 belongs to an earlier round and gives
    // 0, and so does a first step that was never recorded.
    return start && end > start ? end - start : 0
  }

  /** Never throws: measuring must not disturb what is measured. */
  setReportActionTs(step: string, extra?: Record<string, unknown>) {
    try {
      // The time is written before the comparison below, so a repeated step still moves its time
      // forward though it is not reported again. It also lets the report, which receives this
      // service, read the time of the new step.
      this.store.reportActionTsSet = {...this.store.reportActionTsSet, [step]: Date.now()}
      const previous = this.store.currentReportActionStats
      if (step === previous) return
      reportActionStats(this, step, previous, extra)
      // Set only after the report: if that throws, the previous step remains the current one.
      this.store.currentReportActionStats = step
    } catch (error) {
      reportError(error, {step})
    }
  }

  // The address list

  /** A search that nobody touched for a while is forgotten. */
  resetAddressSortStoreExpiredValue() {
    const {lastCurrentRecordTime} = this.store.addressSortStore
    // The last second still counts: a search recorded at 1000 is kept up to and including 1900 and
    // cleared from 1901. Without a recorded time it is cleared as well. Sort type and last address
    // outlive the search.
    if (lastCurrentRecordTime && unixNow() <= lastCurrentRecordTime + ADDRESS_SEARCH_KEPT_SECONDS) return
    this.store.addressSortStore = {
      ...this.store.addressSortStore,
      search: '',
      lastScrollOffset: undefined,
      lastCurrentRecordTime: undefined,
    }
  }

  getAddressSortStoreValue<K extends keyof AddressSortStore>(key: K): AddressSortStore[K] {
    // Only these two fields expire, so reading the others must not cause a write.
    if (key === 'search' || key === 'lastScrollOffset') this.resetAddressSortStoreExpiredValue()
    return this.store.addressSortStore[key]
  }

  setAddressSortStoreValue<K extends keyof AddressSortStore>(key: K, value: AddressSortStore[K]) {
    // Searching or choosing an address restarts the 15 minutes. A scroll offset does not, so it
    // lasts only as long as a period that is already running.
    const touched = key === 'search' || key === 'lastCurrent' ? {lastCurrentRecordTime: unixNow()} : {}
    this.store.addressSortStore = {...this.store.addressSortStore, ...touched, [key]: value}
  }
}

function reportNilPreference(value: PreferenceStore) {
  if (value) return
  reportError(new Error(`[preferenceService] preference set as nil value (${value}), it's unexpected`))
}

function withEntry<T>(map: ByAddress<T> | undefined, address: string, value: T): ByAddress<T> {
  // A missing map counts as an empty one. The key is put in lower case, so '0xAB' is stored under
  // '0xab', where the getters look.
  return {...map, [address.toLowerCase()]: value}
}

/** Nothing when there is no such entry. */
function withoutEntry<T>(map: ByAddress<T>, address: string): ByAddress<T> | undefined {
  const key = address.toLowerCase()
  // Asks for the key, not the value, so an entry that holds an empty text is still found and
  // removed.
  if (!(key in map)) return undefined
  const {[key]: _, ...others} = map
  return others
}

function withPicked(list: PickedContract[], {address, chain}: PickedContract): PickedContract[] | undefined {
  // Copies just the address and chain, so other fields of the object passed in do not reach the
  // store. A duplicate gives undefined, which callers tell apart from a changed list.
  return list.some(known => samePicked(known, {address, chain})) ? undefined : [...list, {address, chain}]
}

function without<T>(list: T[], entry: T, same: (a: T, b: T) => boolean): T[] {
  // Removes all matches and returns a new array even when nothing matched.
  return list.filter(known => !same(known, entry))
}

/** Takes an entry out of one list and puts it into the other. False when it was there already. */
function moveEntry<T, Name extends string>(
  store: {[List in Name]?: T[]},
  entry: T,
  from: Name,
  to: Name,
  same: (a: T, b: T) => boolean,
): boolean {
  // Lists that do not exist yet count as empty.
  const {[from]: before = [], [to]: after = []} = store
  if (after.some(known => same(known, entry))) return false
  // Folding A with unfolded [A, B] and folded [C] gives unfolded [B] and folded [C, A]. Both lists
  // are written together, so no entry stays in both. The two names must differ, or the second key
  // would overwrite the first.
  Object.assign(store, {[to]: [...after, entry], [from]: without(before, entry, same)})
  return true
}

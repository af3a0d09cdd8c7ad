import {record, text, usableEntries} from '@/core/foundation/api/shapes/Shape'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {isSameAddress} from '@/core/foundation/format/address'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import {mendedEntry} from '@/core/foundation/storage/mendedEntry'
import {originalOf} from '@/core/foundation/storage/observe'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {StoredEntries} from '@/core/foundation/storage/StoredEntries'
import {RECORD_SHAPE, SentRecords} from './SentRecords'
import type {RecentBridgeTx, RecentSendTx, RecentSwapTx, RecentTxByKind, TxHistoryRecord} from './txRecords'

/** What changes with each look at the history. All that grows with use lies in entries of its own. */
export interface TxHistoryStore {
  /** Results that nobody has looked at yet: the lower-case address, "-" and the hash. */
  successList: string[]
  failList: string[]
  /** The same for what the send screen sent. */
  sendSuccessList: string[]
  sendFailList: string[]
  /** By lower-case address. */
  isNeedFetchTxHistory: Record<string, boolean>
  /** When the results were last looked at, in milliseconds since the epoch. */
  clearSuccessAndFailListTs: number
  clearSuccessAndFailListTsObj: Record<string, number>
}

type RecentTx = RecentTxByKind[keyof RecentTxByKind]
type RecentEntries = {[Kind in keyof RecentTxByKind]: StoredEntries<RecentTxByKind[Kind]>}

const TRADE = {address: text, fromToken: record({}), toToken: record({})}
const RECENT_SHAPES = {
  swap: record<RecentSwapTx>(TRADE),
  send: record<RecentSendTx>({address: text, token: record({})}),
  bridge: record<RecentBridgeTx>(TRADE),
}

const KEPT = {swap: 200, send: 500, bridge: 200}
/** Only who opens the history empties these. Its badge stops counting at 99, and looks at the 200 newest rows. */
const KEPT_RESULTS = 200
/** Few people ever open the list of sends, which empties these. */
const KEPT_SEND_RESULTS = 50
const HISTORY_REFETCH_DELAY_MS = 5000
/** A transfer that the remote API never lists must not be followed for ever. */
const LONGEST_TRANSFER_MS = 24 * 3_600_000

/** The store of the transaction history, with the short lists that screens show beside it. */
export class TxHistoryLists {
  protected readonly store: TxHistoryStore
  /** What this wallet has pushed. */
  protected readonly records: SentRecords
  readonly #recents: RecentEntries

  constructor(storage: StorageAdapter) {
    const recentsOf = <Kind extends keyof RecentTxByKind>(kind: Kind) =>
      new StoredEntries<RecentTxByKind[Kind]>({storage, prefix: `txHistory.${kind}/`, shape: RECENT_SHAPES[kind]})
    this.records = new SentRecords(storage)
    this.#recents = {swap: recentsOf('swap'), send: recentsOf('send'), bridge: recentsOf('bridge')}
    this.store = openStore(storage)
    moveOlderLists(this.store, this.records, this.#recents)
  }

  // Recent swaps, sends and bridges

  addSwapTxHistory(entry: RecentSwapTx) {
    this.#addRecent('swap', entry)
  }

  addSendTxHistory(entry: RecentSendTx) {
    this.#addRecent('send', entry)
  }

  addBridgeTxHistory(entry: RecentBridgeTx) {
    this.#addRecent('bridge', entry)
  }

  #addRecent<Kind extends keyof RecentTxByKind>(kind: Kind, entry: RecentTxByKind[Kind]) {
    this.#recents[kind].set(recentKey(entry), entry)
    for (const old of this.#recent(kind).slice(KEPT[kind])) this.#recents[kind].delete(recentKey(old))
  }

  /**
   * The address's newest entry while it is under way, also one that has ended if it was made after `since`. Or else the
   * newest that is still between two chains.
   */
  getRecentPendingTxHistory<K extends keyof RecentTxByKind>(
    address: string,
    kind: K,
    since = Number.POSITIVE_INFINITY,
  ): RecentTxByKind[K] | null {
    // One that ended while the phone's clock was ahead would hide all that came after it.
    const isTimely = (entry: RecentTx) => isUnderWay(entry) || entry.createdAt <= Date.now()
    const own = this.#recent(kind).filter(entry => isSameAddress(entry.address, address) && isTimely(entry))
    const [newest] = own
    if (newest && (isUnderWay(newest) || newest.createdAt >= since)) return newest
    return own.find(entry => isUnderWay(entry) && entry.status === 'fromSuccess') ?? null
  }

  getRecentTxHistory<K extends keyof RecentTxByKind>(
    address: string,
    hash: string,
    chainId: ChainId,
    kind: K,
  ): RecentTxByKind[K] | undefined {
    return this.#recent(kind).find(
      entry => isSameAddress(entry.address, address) && entry.hash === hash && sourceChainOf(entry) === chainId,
    )
  }

  /** Transfers that have left one chain and are not known to have reached the other. */
  getBridgesUnderWay(): RecentBridgeTx[] {
    return this.#recent('bridge').filter(entry => entry.status === 'fromSuccess' && isUnderWay(entry))
  }

  completeBridgeTxHistory(hash: string, fromChainId: ChainId, status: RecentBridgeTx['status']) {
    const isMeant = (entry: RecentBridgeTx) => entry.hash === hash && entry.fromChainId === fromChainId
    for (const entry of this.#recent('bridge').filter(isMeant)) this.#endRecent('bridge', entry, status)
  }

  /** Marks the entry of a mined transaction. Gives the swap, if it was one. */
  protected completeRecentEntries(
    hashes: readonly string[],
    chainId: ChainId,
    status: 'success' | 'failed',
  ): RecentSwapTx | undefined {
    const isMined = (entry: RecentTx) => sourceChainOf(entry) === chainId && hashes.includes(entry.hash)
    const [swap, send, bridge] = [
      this.#recent('swap').find(isMined),
      this.#recent('send').find(isMined),
      this.#recent('bridge').find(isMined),
    ]
    if (swap) this.#endRecent('swap', swap, status)
    if (send) this.#endRecent('send', send, status)
    if (bridge) this.#endRecent('bridge', bridge, status === 'success' ? 'fromSuccess' : 'failed')
    return swap
  }

  #endRecent<Kind extends keyof RecentTxByKind>(
    kind: Kind,
    entry: RecentTxByKind[Kind],
    status: RecentTxByKind[Kind]['status'],
  ) {
    this.#recents[kind].set(recentKey(entry), {...entry, status, completedAt: Date.now()})
  }

  /** Drops pending swaps and sends. Bridges stay: their other half is on another chain. */
  protected removePendingEntries(isGone: (entry: RecentSwapTx | RecentSendTx) => boolean) {
    const isPending = (entry: RecentSwapTx | RecentSendTx) => entry.status === 'pending' && isGone(entry)
    this.#removeRecent('swap', isPending)
    this.#removeRecent('send', isPending)
  }

  protected removeRecentEntries(isGone: (entry: RecentTx) => boolean) {
    this.#removeRecent('swap', isGone)
    this.#removeRecent('send', isGone)
    this.#removeRecent('bridge', isGone)
  }

  #removeRecent<Kind extends keyof RecentTxByKind>(kind: Kind, isGone: (entry: RecentTxByKind[Kind]) => boolean) {
    for (const entry of this.#recent(kind).filter(isGone)) this.#recents[kind].delete(recentKey(entry))
  }

  /** Newest first. */
  #recent<Kind extends keyof RecentTxByKind>(kind: Kind): RecentTxByKind[Kind][] {
    return [...this.#recents[kind].values.values()].sort((one, other) => other.createdAt - one.createdAt)
  }

  // Results that nobody has looked at yet

  getSucceedList(): string[] {
    return this.store.successList
  }

  getSucceedCount(address = ''): number {
    return ofAddress(this.store.successList, address).length
  }

  getFailedCount(address = ''): number {
    return ofAddress(this.store.failList, address).length
  }

  getSendSucceedList(address = ''): string[] {
    return ofAddress(this.store.sendSuccessList, address)
  }

  getSendFailedList(address = ''): string[] {
    return ofAddress(this.store.sendFailList, address)
  }

  setSucceedList(entry: string) {
    this.store.successList = withNewest(this.store.successList, entry, KEPT_RESULTS)
  }

  setFailedList(entry: string) {
    this.store.failList = withNewest(this.store.failList, entry, KEPT_RESULTS)
  }

  protected addResult(entry: string, success: boolean, isFromSendScreen: boolean) {
    if (success) this.setSucceedList(entry)
    else this.setFailedList(entry)
    if (!isFromSendScreen) return
    const list = success ? 'sendSuccessList' : 'sendFailList'
    this.store[list] = withNewest(this.store[list], entry, KEPT_SEND_RESULTS)
  }

  /** The results of one address were looked at. */
  clearSuccessAndFailList(address: string) {
    this.#markSeen([address])
  }

  /** Those of all addresses were. The list shows only the leading ones: the others keep their marks. */
  clearListedResults(addresses: readonly string[]) {
    this.#markSeen(addresses)
    this.store.clearSuccessAndFailListTs = Date.now()
  }

  #markSeen(addresses: readonly string[]) {
    const now = Date.now()
    const isUnseen = (entry: string) => !addresses.some(address => entry.startsWith(address))
    this.store.successList = this.store.successList.filter(isUnseen)
    this.store.failList = this.store.failList.filter(isUnseen)
    const times = addresses.map(address => [address.toLowerCase(), now] as const)
    this.store.clearSuccessAndFailListTsObj = {
      ...this.store.clearSuccessAndFailListTsObj,
      ...Object.fromEntries(times),
    }
  }

  clearSendSuccessAndFailList(address?: string) {
    this.store.sendSuccessList = address ? notOfAddress(this.store.sendSuccessList, address) : []
    this.store.sendFailList = address ? notOfAddress(this.store.sendFailList, address) : []
  }

  /** Whether it was a success that nobody had looked at. */
  clearSuccessAndFailSingleId(entry: string): boolean {
    if (this.store.successList.includes(entry)) {
      this.store.successList = this.store.successList.filter(known => known !== entry)
      return true
    }
    this.store.failList = this.store.failList.filter(known => known !== entry)
    return false
  }

  getClearSuccessAndFailListTs(): number {
    return this.store.clearSuccessAndFailListTs
  }

  getClearSuccessAndFailListTsObj(): Record<string, number> {
    return this.store.clearSuccessAndFailListTsObj
  }

  // Whether the remote history is behind

  /** The remote history needs a moment to learn of a mined transaction. */
  setNeedFetchTxHistory(address: string) {
    const key = address.toLowerCase()
    if (this.store.isNeedFetchTxHistory[key]) return
    setTimeout(() => {
      this.store.isNeedFetchTxHistory[key] = true
    }, HISTORY_REFETCH_DELAY_MS)
  }

  /** True once: whoever reads it fetches. */
  getIsNeedFetchTxHistory(address: string): boolean {
    const key = address.toLowerCase()
    const isNeeded = Boolean(this.store.isNeedFetchTxHistory[key])
    if (isNeeded) this.store.isNeedFetchTxHistory[key] = false
    return isNeeded
  }
}

function openStore(storage: StorageAdapter): TxHistoryStore {
  const template = {
    successList: [],
    failList: [],
    sendSuccessList: [],
    sendFailList: [],
    isNeedFetchTxHistory: {},
    clearSuccessAndFailListTs: Date.now(),
    clearSuccessAndFailListTsObj: {},
  }
  return createPersistStore<TxHistoryStore>({name: APP_STORE_NAMES.txHistory, template}, {storage})
}

const OLDER_LISTS = {
  transactions: [] as TxHistoryRecord[],
  swapTxHistory: [] as RecentSwapTx[],
  sendTxHistory: [] as RecentSendTx[],
  bridgeTxHistory: [] as RecentBridgeTx[],
}

const olderShape = record<typeof OLDER_LISTS>({
  transactions: usableEntries(RECORD_SHAPE),
  swapTxHistory: usableEntries(RECENT_SHAPES.swap),
  sendTxHistory: usableEntries(RECENT_SHAPES.send),
  bridgeTxHistory: usableEntries(RECENT_SHAPES.bridge),
})

/**
 * Versions until 2026 kept the lists in the store's own text. They leave it in one step, once all entries are written:
 * an app that ends before begins again.
 */
function moveOlderLists(store: TxHistoryStore, records: SentRecords, {swap, send, bridge}: RecentEntries) {
  const names = Object.keys(OLDER_LISTS)
  if (!names.some(name => name in store)) return
  const lists = mendedEntry(OLDER_LISTS, originalOf(store), olderShape)
  const keyed = <Entry extends RecentTx>(entries: Entry[]) => entries.map(entry => [recentKey(entry), entry] as const)
  let unwritten = 5
  const onWritten = () => {
    unwritten--
    if (!unwritten) for (const name of names) Reflect.deleteProperty(store, name)
  }
  records.adopt(lists.transactions, onWritten)
  swap.adopt(keyed(lists.swapTxHistory), onWritten)
  send.adopt(keyed(lists.sendTxHistory), onWritten)
  bridge.adopt(keyed(lists.bridgeTxHistory), onWritten)
}

function recentKey({createdAt, hash}: RecentTx): string {
  return `${createdAt}_${hash}`
}

/** It waits for its receipt or, having left one chain, for its arrival on the other. */
function isUnderWay({status, createdAt}: RecentTx): boolean {
  return status === 'pending' || (status === 'fromSuccess' && Date.now() - createdAt < LONGEST_TRANSFER_MS)
}

/** The chain to which it was sent. */
export function sourceChainOf(entry: RecentTx): ChainId {
  return 'fromChainId' in entry ? entry.fromChainId : entry.chainId
}

function withNewest(list: string[], entry: string, kept: number): string[] {
  return list.includes(entry) ? list : [...list, entry].slice(-kept)
}

function ofAddress(list: string[], address: string): string[] {
  return list.filter(entry => entry.startsWith(address))
}

function notOfAddress(list: string[], address: string): string[] {
  return list.filter(entry => !entry.startsWith(address))
}

import {figure, record, text, usableEntries} from '@/core/foundation/api/shapes/Shape'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {isSameAddress} from '@/core/foundation/format/address'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import type {RecentBridgeTx, RecentSendTx, RecentSwapTx, RecentTxByKind, TxHistoryRecord} from './txRecords'

/**
 * The lists of records are frozen, and a record changes by being replaced. So the store need not observe thousands of
 * records, and reading and writing them is as fast as with plain objects.
 */
export interface TxHistoryStore {
  transactions: readonly TxHistoryRecord[]
  /** The recent lists hold the newest first. */
  swapTxHistory: readonly RecentSwapTx[]
  sendTxHistory: readonly RecentSendTx[]
  bridgeTxHistory: readonly RecentBridgeTx[]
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

const RECORD_FIELDS = ['transactions', 'swapTxHistory', 'sendTxHistory', 'bridgeTxHistory'] as const

const TRADE = {address: text, fromToken: record({}), toToken: record({})}
const shape = record<TxHistoryStore>({
  transactions: usableEntries(
    record<TxHistoryRecord>({address: text, nonce: figure, chainId: figure, rawTx: record({})}),
  ),
  swapTxHistory: usableEntries(record<RecentSwapTx>(TRADE)),
  sendTxHistory: usableEntries(record<RecentSendTx>({address: text, token: record({})})),
  bridgeTxHistory: usableEntries(record<RecentBridgeTx>(TRADE)),
})

const KEPT_SWAPS = 200
const KEPT_SENDS = 500
const KEPT_BRIDGES = 200
const HISTORY_REFETCH_DELAY_MS = 5000
/** A transfer that the remote API never lists must not be followed for ever. */
const LONGEST_TRANSFER_MS = 24 * 3_600_000

/** The store of the transaction history, with the short lists that screens show beside it. */
export class TxHistoryLists {
  protected readonly store: TxHistoryStore

  constructor(storageAdapter: StorageAdapter) {
    this.store = openStore(storageAdapter)
  }

  // Recent swaps, sends and bridges

  addSwapTxHistory(entry: RecentSwapTx) {
    this.store.swapTxHistory = withNewest(this.store.swapTxHistory, entry, KEPT_SWAPS)
  }

  addSendTxHistory(entry: RecentSendTx) {
    this.store.sendTxHistory = withNewest(this.store.sendTxHistory, entry, KEPT_SENDS)
  }

  addBridgeTxHistory(entry: RecentBridgeTx) {
    this.store.bridgeTxHistory = withNewest(this.store.bridgeTxHistory, entry, KEPT_BRIDGES)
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
    const own = this.#recent(kind).filter(entry => isSameAddress(entry.address, address))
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
    return this.store.bridgeTxHistory.filter(entry => entry.status === 'fromSuccess' && isUnderWay(entry))
  }

  completeBridgeTxHistory(hash: string, fromChainId: ChainId, status: RecentBridgeTx['status']) {
    const patch = {status, completedAt: Date.now()}
    this.store.bridgeTxHistory = withPatched(
      this.store.bridgeTxHistory,
      entry => entry.hash === hash && entry.fromChainId === fromChainId,
      patch,
    )
  }

  /** Marks the entry of a mined transaction. Gives the swap, if it was one. */
  protected completeRecentEntries(
    hashes: readonly string[],
    chainId: ChainId,
    status: 'success' | 'failed',
  ): RecentSwapTx | undefined {
    const isMined = (entry: RecentTxByKind[keyof RecentTxByKind]) =>
      sourceChainOf(entry) === chainId && hashes.includes(entry.hash)
    const done = {status, completedAt: Date.now()} as const
    const bridged = {...done, status: status === 'success' ? 'fromSuccess' : 'failed'} as const

    const swap = this.store.swapTxHistory.find(isMined)
    if (swap) this.store.swapTxHistory = withPatched(this.store.swapTxHistory, entry => entry === swap, done)
    const send = this.store.sendTxHistory.find(isMined)
    if (send) this.store.sendTxHistory = withPatched(this.store.sendTxHistory, entry => entry === send, done)
    const bridge = this.store.bridgeTxHistory.find(isMined)
    if (bridge) this.store.bridgeTxHistory = withPatched(this.store.bridgeTxHistory, entry => entry === bridge, bridged)
    return swap
  }

  /** Drops pending swaps and sends. Bridges stay: their other half is on another chain. */
  protected removePendingEntries(isGone: (entry: RecentSwapTx | RecentSendTx) => boolean) {
    const {swapTxHistory, sendTxHistory} = this.store
    const isKept = (entry: RecentSwapTx | RecentSendTx) => entry.status !== 'pending' || !isGone(entry)
    if (!swapTxHistory.every(isKept)) this.store.swapTxHistory = Object.freeze(swapTxHistory.filter(isKept))
    if (!sendTxHistory.every(isKept)) this.store.sendTxHistory = Object.freeze(sendTxHistory.filter(isKept))
  }

  protected removeRecentEntries(isGone: (entry: RecentTxByKind[keyof RecentTxByKind]) => boolean) {
    const isKept = (entry: RecentTxByKind[keyof RecentTxByKind]) => !isGone(entry)
    const {swapTxHistory, sendTxHistory, bridgeTxHistory} = this.store
    this.store.swapTxHistory = Object.freeze(swapTxHistory.filter(isKept))
    this.store.sendTxHistory = Object.freeze(sendTxHistory.filter(isKept))
    this.store.bridgeTxHistory = Object.freeze(bridgeTxHistory.filter(isKept))
  }

  #recent<K extends keyof RecentTxByKind>(kind: K): readonly RecentTxByKind[K][] {
    const lists: {[Kind in keyof RecentTxByKind]: readonly RecentTxByKind[Kind][]} = {
      swap: this.store.swapTxHistory,
      send: this.store.sendTxHistory,
      bridge: this.store.bridgeTxHistory,
    }
    return lists[kind]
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
    this.store.successList = withEntry(this.store.successList, entry)
  }

  setFailedList(entry: string) {
    this.store.failList = withEntry(this.store.failList, entry)
  }

  protected addResult(entry: string, success: boolean, isFromSendScreen: boolean) {
    if (success) this.setSucceedList(entry)
    else this.setFailedList(entry)
    if (!isFromSendScreen) return
    if (success) this.store.sendSuccessList = withEntry(this.store.sendSuccessList, entry)
    else this.store.sendFailList = withEntry(this.store.sendFailList, entry)
  }

  clearSuccessAndFailList(address?: string) {
    const now = Date.now()
    const times = this.store.clearSuccessAndFailListTsObj
    this.store.successList = address ? notOfAddress(this.store.successList, address) : []
    this.store.failList = address ? notOfAddress(this.store.failList, address) : []
    if (address) {
      this.store.clearSuccessAndFailListTsObj = {...times, [address.toLowerCase()]: now}
    } else {
      this.store.clearSuccessAndFailListTs = now
      this.store.clearSuccessAndFailListTsObj = Object.fromEntries(Object.keys(times).map(known => [known, now]))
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
  const store = createPersistStore<TxHistoryStore>(
    {
      name: APP_STORE_NAMES.txHistory,
      template: {
        transactions: [],
        swapTxHistory: [],
        sendTxHistory: [],
        bridgeTxHistory: [],
        successList: [],
        failList: [],
        sendSuccessList: [],
        sendFailList: [],
        isNeedFetchTxHistory: {},
        clearSuccessAndFailListTs: Date.now(),
        clearSuccessAndFailListTsObj: {},
      },
      shape,
    },
    {storage},
  )
  for (const field of RECORD_FIELDS) Object.freeze(store[field])
  return store
}

/** It waits for its receipt or, having left one chain, for its arrival on the other. */
function isUnderWay({status, createdAt}: RecentTxByKind[keyof RecentTxByKind]): boolean {
  return status === 'pending' || (status === 'fromSuccess' && Date.now() - createdAt < LONGEST_TRANSFER_MS)
}

/** The chain to which it was sent. */
export function sourceChainOf(entry: RecentTxByKind[keyof RecentTxByKind]): ChainId {
  return 'fromChainId' in entry ? entry.fromChainId : entry.chainId
}

function withNewest<T extends {createdAt: number}>(list: readonly T[], entry: T, kept: number): readonly T[] {
  return Object.freeze([...list, entry].sort((a, b) => b.createdAt - a.createdAt).slice(0, kept))
}

function withPatched<T>(list: readonly T[], isMeant: (entry: T) => boolean, patch: Partial<T>): readonly T[] {
  return Object.freeze(list.map(entry => (isMeant(entry) ? {...entry, ...patch} : entry)))
}

function withEntry(list: string[], entry: string): string[] {
  return list.includes(entry) ? list : [...list, entry]
}

function ofAddress(list: string[], address: string): string[] {
  return list.filter(entry => entry.startsWith(address))
}

function notOfAddress(list: string[], address: string): string[] {
  return list.filter(entry => !entry.startsWith(address))
}

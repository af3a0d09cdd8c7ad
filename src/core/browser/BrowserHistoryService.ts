/*
 * Stores one visit per origin, keyed by the origin in lower case, so lookups ignore case. Old
 * visits are dropped once, when the service is constructed; reads and writes afterwards do not
 * check age. Every change assigns a new record to the store instead of altering the existing one.
 */
import {figure, record, text, usableEntries} from '@/core/foundation/api/shapes/Shape'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {StoreServiceBase} from '@/core/foundation/storage/StoreServiceBase'

export interface BrowserVisit {
  /** In lower case; also the key. */
  origin: string
  /** Milliseconds since the epoch. */
  createdAt: number
}

const shape = record({browserHistory: usableEntries(record<BrowserVisit>({origin: text, createdAt: figure}))})

/**
 * Thirty days, in milliseconds.
 */
const KEPT_FOR_MS = 30 * 24 * 60 * 60 * 1000

/** Visited origins of older versions. The browser takes them over once; it keeps its own history since. */
export class BrowserHistoryService extends StoreServiceBase<{browserHistory: Record<string, BrowserVisit>}> {
  constructor(options: {storageAdapter: StorageAdapter}) {
    // The base class must be set up first, since the next step reads the store.
    super(APP_STORE_NAMES.browserHistory, {browserHistory: {}}, options, shape)
    const recent = Object.values(this.store.browserHistory).filter(
      ({createdAt}) => createdAt > Date.now() - KEPT_FOR_MS,
    )
    // Stored keys are rebuilt from the origins. If two differ only in case, the later entry wins.
    this.store.browserHistory = Object.fromEntries(recent.map(visit => [visit.origin.toLowerCase(), visit]))
  }

  /**
   * A repeated visit replaces the earlier one, even if the given time is older.
   */
  setHistory({origin, createdAt = Date.now()}: {origin: string; createdAt?: number}) {
    const key = origin.toLowerCase()
    this.store.browserHistory = {...this.store.browserHistory, [key]: {origin: key, createdAt}}
  }

  /** Newest first. */
  getHistoryList(): BrowserVisit[] {
    // `Object.values` makes a new array, so sorting leaves the store untouched.
    return Object.values(this.store.browserHistory).sort((a, b) => b.createdAt - a.createdAt)
  }

  getHistory(origin: string): BrowserVisit | undefined {
    return this.store.browserHistory[origin.toLowerCase()]
  }

  hasHistory(origin: string): boolean {
    return this.getHistory(origin) !== undefined
  }

  removeHistory(origin: string) {
    // Copies all entries but this one; an unknown origin removes nothing.
    const {[origin.toLowerCase()]: _, ...others} = this.store.browserHistory
    this.store.browserHistory = others
  }
}

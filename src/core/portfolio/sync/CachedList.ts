import {joinSyncTask} from '@/core/database/batchSave'
import type {AssetEntity} from '@/core/database/entities/AssetEntity'
import {ASSET_EXPIRED_TIME} from '@/core/database/expiry'
import {isFresh} from '@/core/foundation/isFresh'
import {groupBy} from '@/core/foundation/lists'
import {reportError} from '@/platform/crashReports'

export interface FetchedList<Item> {
  items: Item[]
  /** Present when a part of the list could not be fetched. It tells the items that belong to that part. */
  isOfFailedPart?: (item: Item) => boolean
}

export interface SyncedList<Item> {
  items: Item[]
  /** False when a part could not be fetched. The items that were last known of it stand in the list instead. */
  isComplete: boolean
}

/** An item with the time at which it was asked for. It keeps that time in a later list that could not renew it. */
type Dated<Item> = Item & {_local_created_at: number}

interface ListSource<Item> {
  entity: Pick<typeof AssetEntity, 'isExpired' | 'isKnown' | 'knownSince'>
  fetch(address: string): Promise<FetchedList<Item>>
  read(owners: readonly string[]): Promise<(Dated<Item> & {owner_addr: string})[]>
  write(owner: string, items: readonly Dated<Item>[], options: {isComplete: boolean; askedAt: number}): Promise<void>
}

interface UnwrittenList<Item> extends SyncedList<Dated<Item>> {
  askedAt: number
}

interface ListRequest<Item> {
  /** Requests are numbered in the order in which they began. */
  turn: number
  askedAt: number
  answer: Promise<FetchedList<Item>>
  /** Aborted when the address leaves the wallet, or the cache is cleared. */
  signal: AbortSignal
  /** The write of the answer, which the first caller begins for all who share the request. */
  written?: Promise<void>
}

interface SyncOptions<Item> {
  /** Fetches also while the cache is fresh. */
  force?: boolean
  /** What the caller has of the list. It serves for a part that fails, where the cache has nothing. */
  known?: readonly Item[]
}

/** One kind of asset of every address: from the cache while that is fresh, else from the remote API into the cache. */
export class CachedList<Item> {
  readonly #source: ListSource<Item>
  /** The cache takes seconds to write a list. Until then the list is read from here, by lower-case address. */
  readonly #unwritten = new Map<string, UnwrittenList<Item>>()
  /** The latest request of each lower-case address, until it ends. */
  readonly #underWay = new Map<string, ListRequest<Item>>()
  /** The number of the latest request that was answered, by lower-case address. */
  readonly #answered = new Map<string, number>()
  #requests = 0

  constructor(source: ListSource<Item>) {
    this.#source = source
  }

  async isExpired(address: string): Promise<boolean> {
    const owner = address.toLowerCase()
    const hasExpired = this.#beingWritten(owner) !== undefined || (await this.#source.entity.isExpired(address))
    // A new list may have come while the cache was asked.
    const unwritten = this.#beingWritten(owner)
    return unwritten ? !unwritten.isComplete : hasExpired
  }

  /** False for an address whose list was never read. An empty one is known too. */
  async isKnown(address: string): Promise<boolean> {
    return this.isUnwritten(address) || this.#source.entity.isKnown(address)
  }

  /** True while the cache still writes a new list: until then no event has told of it. */
  isUnwritten(address: string): boolean {
    return this.#unwritten.has(address.toLowerCase())
  }

  /** What is known of an address, however old. */
  async read(address: string): Promise<Item[]> {
    return (await this.readAll([address])).get(address.toLowerCase()) ?? []
  }

  /** The same for several in one query, by lower-case address. */
  async readAll(addresses: readonly string[]): Promise<Map<string, Item[]>> {
    const rows = groupBy(await this.#source.read(addresses), row => row.owner_addr)
    const owners = addresses.map(address => address.toLowerCase())
    return new Map(owners.map(owner => [owner, [...(this.#beingWritten(owner)?.items ?? rows.get(owner) ?? [])]]))
  }

  async sync(address: string, options?: SyncOptions<Item>): Promise<SyncedList<Item>> {
    return (await this.refresh(address, options)) ?? {items: await this.read(address), isComplete: true}
  }

  /**
   * Fetches the list; nothing when the cache is fresh. The write is waited for only if the address has paid meanwhile,
   * for the cache may know better what is left.
   */
  async refresh(address: string, {force, known}: SyncOptions<Item> = {}): Promise<SyncedList<Item> | undefined> {
    if (!force && !(await this.isExpired(address))) return undefined
    const owner = address.toLowerCase()
    const request = this.#ask(address, force)
    const {turn, askedAt, answer, signal} = request
    const {items, isOfFailedPart} = await answer
    const kept = isOfFailedPart ? (await this.#lastKnown(owner, known)).filter(isOfFailedPart) : []

    const answered = this.#answered.get(owner) ?? 0
    if (turn < answered) return {items: await this.read(owner), isComplete: !(await this.isExpired(owner))}
    const list = {items: [...dated(items, askedAt), ...kept], isComplete: !isOfFailedPart}
    if (signal.aborted) return list
    this.#answered.set(owner, turn)
    request.written ??= this.#write(owner, {...list, askedAt})
    if (this.#beingWritten(owner)) return list
    await request.written
    return {...list, items: await this.read(owner)}
  }

  /** Who does not force a request shares the one under way, unless that was sent before a payment. */
  #ask(address: string, force = false): ListRequest<Item> {
    const owner = address.toLowerCase()
    const last = this.#underWay.get(owner)
    if (last && this.#isCurrent(owner, last) && !force && !last.signal.aborted) return last

    const {signal} = joinSyncTask('holdings', owner)
    const request = {turn: ++this.#requests, askedAt: Date.now(), answer: this.#source.fetch(address), signal}
    const end = () => {
      if (this.#underWay.get(owner) === request) this.#underWay.delete(owner)
    }
    request.answer.then(end, end)
    this.#underWay.set(owner, request)
    return request
  }

  async #lastKnown(owner: string, given: readonly Item[] = []): Promise<readonly Dated<Item>[]> {
    const rows = await this.#source.read([owner])
    const cached = this.#beingWritten(owner)?.items ?? rows
    // Nobody knows how old the given ones are, so whatever else comes is newer.
    return cached.length ? cached : dated(given, 0)
  }

  /** The list that is still to be written, unless it is outdated by now. */
  #beingWritten(owner: string): UnwrittenList<Item> | undefined {
    const list = this.#unwritten.get(owner)
    return list && this.#isCurrent(owner, list) ? list : undefined
  }

  /** False for what was asked for before a payment. */
  #isCurrent(owner: string, {askedAt}: {askedAt: number}): boolean {
    return isFresh(this.#source.entity.knownSince(owner, askedAt), ASSET_EXPIRED_TIME)
  }

  async #write(owner: string, list: UnwrittenList<Item>) {
    const {items, ...options} = list
    this.#unwritten.set(owner, list)
    await this.#source.write(owner, items, options).catch(reportError)
    if (this.#unwritten.get(owner) === list) this.#unwritten.delete(owner)
  }
}

function dated<Item>(items: readonly Item[], askedAt: number): Dated<Item>[] {
  return items.map(item => ({...item, _local_created_at: askedAt}))
}

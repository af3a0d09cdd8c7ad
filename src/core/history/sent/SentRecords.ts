import {figure, record, text} from '@/core/foundation/api/shapes/Shape'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {StoredEntries} from '@/core/foundation/storage/StoredEntries'
import {keptPart} from './keptPart'
import type {TxGroupKey, TxHistoryRecord} from './txRecords'

export const RECORD_SHAPE = record<TxHistoryRecord>({address: text, nonce: figure, chainId: figure, rawTx: record({})})

/**
 * The stored records of transactions. What has ended lies apart from what is pending, so that a start need not read it.
 * A record changes by being replaced.
 */
export class SentRecords {
  readonly #pending: StoredEntries<TxHistoryRecord>
  readonly #ended: StoredEntries<TxHistoryRecord>
  /** Every query walks them. */
  #all: readonly TxHistoryRecord[] | undefined

  constructor(storage: StorageAdapter) {
    this.#pending = new StoredEntries({storage, prefix: 'txHistory.pending/', shape: RECORD_SHAPE})
    this.#ended = new StoredEntries({storage, prefix: 'txHistory.ended/', shape: RECORD_SHAPE})
    // The app ended between the two steps of a record that ended.
    for (const key of this.#ended.keys()) this.#pending.delete(key)
  }

  /** Oldest first. */
  get all(): readonly TxHistoryRecord[] {
    this.#all ??= oldestFirst(new Map([...this.#pending.values, ...this.#ended.values]))
    return this.#all
  }

  /** Pending records of nonces of which no other record has ended. */
  get undecided(): TxHistoryRecord[] {
    const ended = new Set(this.#ended.keys().map(key => key.slice(0, key.indexOf('/'))))
    return oldestFirst(this.#pending.values).filter(tx => !ended.has(nonceKey(tx)))
  }

  /** Writes what this list has of another than `all`, and deletes what it lacks. */
  change(next: readonly TxHistoryRecord[]) {
    const [known, wanted] = [new Set(this.all), new Set(next)]
    const added = next.filter(tx => !known.has(tx))
    const replaced = new Set(added.map(recordKey))
    for (const tx of this.all) if (!wanted.has(tx) && !replaced.has(recordKey(tx))) this.#delete(recordKey(tx))
    for (const tx of added) this.#put(tx)
    this.#all = undefined
  }

  #delete(key: string) {
    this.#pending.delete(key)
    this.#ended.delete(key)
  }

  /** A record that ends leaves its old place only once it is written in the other. */
  #put(tx: TxHistoryRecord) {
    const key = recordKey(tx)
    const [home, other] = tx.isPending ? [this.#pending, this.#ended] : [this.#ended, this.#pending]
    if (home.set(key, keptPart(tx))) other.delete(key)
  }

  /** Takes over the list of an older version. Tells of what is pending and of what has ended when it is written. */
  adopt(txs: readonly TxHistoryRecord[], onWritten: () => void) {
    const entriesOf = (isPending: boolean) =>
      txs.filter(tx => Boolean(tx.isPending) === isPending).map(tx => [recordKey(tx), keptPart(tx)] as const)
    this.#ended.adopt(entriesOf(false), onWritten)
    this.#pending.adopt(entriesOf(true), onWritten)
    this.#all = undefined
  }
}

function oldestFirst(records: ReadonlyMap<string, TxHistoryRecord>): TxHistoryRecord[] {
  return [...records.values()].sort((one, other) => (one.createdAt || 0) - (other.createdAt || 0))
}

function nonceKey({address, nonce, chainId}: TxGroupKey): string {
  return [address.toLowerCase(), nonce, chainId].join('_')
}

/** A request to push is known before the hash, and stays the same when the hash comes. */
export function recordKey(tx: TxHistoryRecord): string {
  return `${nonceKey(tx)}/${tx.reqId || tx.hash || ''}`
}

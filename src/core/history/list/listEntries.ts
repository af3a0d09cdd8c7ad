import type {TransactionGroup} from '../sent/TransactionGroup'
import type {HistoryDisplayItem} from './HistoryDisplayItem'

export type HistoryListItem = HistoryDisplayItem | TransactionGroup

export interface DatedEntry<Item> {
  data: Item
  /** Milliseconds since the epoch. */
  time: number
  /** A date stands above it. */
  isDateStart: boolean
}

export function isRemoteItem(item: HistoryListItem): item is HistoryDisplayItem {
  return 'projectDict' in item
}

/** The same for a transaction that this wallet sent and for its remote record. Marks of success are keyed so too. */
export function transactionKey(item: HistoryListItem): string {
  const id = isRemoteItem(item) ? item.id : item.maxGasTx.hash || item.maxGasTx.reqId
  return `${item.address.toLowerCase()}-${id}`
}

/** Each transaction once, as it was first given, in the given order. What is pending counts as happening now. */
export function markFirstItems<Item extends HistoryListItem>(items: readonly Item[]): DatedEntry<Item>[] {
  const now = Date.now()
  const entries = new Map<string, DatedEntry<Item>>()
  let lastDay: number | undefined
  for (const data of items) {
    const key = transactionKey(data)
    if (entries.has(key)) continue
    const time = timeOf(data) || now
    const day = new Date(time).setHours(0, 0, 0, 0)
    entries.set(key, {data, time, isDateStart: day !== lastDay})
    lastDay = day
  }
  return [...entries.values()]
}

/** Nothing while it is pending. One that never reached the chain has the time at which it was made. */
export function timeOf(item: HistoryListItem): number | undefined {
  if (isRemoteItem(item)) return item.time_at * 1000
  return item.completedAt ?? (item.isPending ? undefined : item.createdAt)
}

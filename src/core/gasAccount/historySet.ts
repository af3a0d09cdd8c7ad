import type {GasAccountHistory} from '@/core/foundation/api/records/gasAccount'

type Entries = GasAccountHistory['history_list']

/** What is loaded of a gas account's history. */
export interface HistorySet {
  /** Deposits and withdrawals that are still under way. */
  rechargeList: GasAccountHistory['recharge_list']
  withdrawList: GasAccountHistory['withdraw_list']
  /** Settled entries, the newest first. */
  list: Entries
  totalCount: number
}

export const EMPTY_HISTORY: HistorySet = {rechargeList: [], withdrawList: [], list: [], totalCount: 0}

export function toHistorySet(reply: Partial<GasAccountHistory>): HistorySet {
  return {
    rechargeList: reply.recharge_list ?? [],
    withdrawList: reply.withdraw_list ?? [],
    list: reply.history_list ?? [],
    totalCount: reply.pagination?.total ?? 0,
  }
}

/** A new entry shifts the pages, so the next one may begin with what is loaded already. */
export function withNextPage(loaded: HistorySet, page: HistorySet): HistorySet {
  return {...page, list: withoutRepeats([...loaded.list, ...page.list])}
}

export function withHead(loaded: HistorySet, head: HistorySet): HistorySet {
  return {...head, list: withoutRepeats([...head.list, ...loaded.list])}
}

export function countPending({rechargeList, withdrawList}: HistorySet): number {
  return rechargeList.length + withdrawList.length
}

export function hasSamePendingCounts(one: HistorySet, other: HistorySet): boolean {
  return one.rechargeList.length === other.rechargeList.length && one.withdrawList.length === other.withdrawList.length
}

function withoutRepeats(entries: Entries): Entries {
  const seen = new Set<string>()
  return entries.filter(({chain_id, tx_id, create_at}) => {
    // Entries without a transaction differ by their time.
    const key = `${chain_id}${tx_id || create_at}`
    return !seen.has(key) && seen.add(key)
  })
}

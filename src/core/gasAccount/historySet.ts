import type {GasAccountHistory} from '@/core/foundation/api/records/gasAccount'
import type {UncreditedPayment} from './useUncreditedPayments'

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

export function toHistorySet(reply: GasAccountHistory): HistorySet {
  return {
    rechargeList: reply.recharge_list,
    withdrawList: reply.withdraw_list,
    list: reply.history_list,
    totalCount: reply.pagination.total,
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

export interface HistoryRow {
  key: string
  /** Seconds since the epoch. */
  time: number
  isPending: boolean
  sign: '+' | '-'
  /** Dollars. */
  value: number
}

/** Pending withdrawals, pending deposits, and then what is settled. The service may have heard of a payment by now. */
export function toHistoryRows(
  {withdrawList, rechargeList, list}: HistorySet,
  uncredited: readonly UncreditedPayment[],
): HistoryRow[] {
  const known = new Set([...rechargeList, ...list].map(({tx_id}) => tx_id))
  const unheard = uncredited
    .filter(({id}) => !known.has(id))
    .map(({id, amount: value}): HistoryRow => ({key: id, time: 0, isPending: true, sign: '+', value}))
  const pending = (entries: HistorySet['rechargeList'], sign: HistoryRow['sign']) =>
    entries.map(({create_at: time, amount: value}, index) => ({key: sign + index, time, isPending: true, sign, value}))
  const settled = list.map((entry): HistoryRow => {
    const sign = entry.history_type === 'recharge' ? '+' : '-'
    return {key: keyOf(entry), time: entry.create_at, isPending: false, sign, value: entry.usd_value}
  })
  return [...pending(withdrawList, '-'), ...unheard, ...pending(rechargeList, '+'), ...settled]
}

/** Entries without a transaction differ by their time. A deposit has two if the gas account paid its gas. */
function keyOf({chain_id, tx_id, create_at, history_type}: Entries[number]): string {
  return [chain_id, tx_id || create_at, history_type].join()
}

function withoutRepeats(entries: Entries): Entries {
  const seen = new Set<string>()
  return entries.filter(entry => {
    const key = keyOf(entry)
    return !seen.has(key) && seen.add(key)
  })
}

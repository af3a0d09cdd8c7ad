import {openapi} from '@/core/foundation/api/openapi'
import type {HistoryProject, TxHistoryItem, TxHistoryPage, TxHistoryQuery} from '@/core/foundation/api/records/history'
import {devLog} from '@/core/foundation/reports/devLog'
import {unixNow} from '@/core/foundation/unixNow'
import type {HistoryTokenDict} from '../historyItem'
import {fetchHistoryTokenUUId} from '../historyTokenDict'
import type {PageStart} from '../pageStart'
import {lacksToken} from './historyNames'

// Times are in seconds since the epoch.

const DAY = 24 * 3600
const KEPT = 90 * DAY
const FRESH = 15 * DAY
const PAGE_SIZE = {recent: 20, fresh: 500, stale: 2000}

export interface HistoryPage {
  /** Newest first. */
  items: TxHistoryItem[]
  /** It had no room for more. */
  isFull: boolean
  projects: Record<string, HistoryProject>
  tokens: HistoryTokenDict
}

/** How one sync reads the remote history, back to a given time. */
export interface Paging {
  read(start: PageStart): Promise<HistoryPage>
  /** Whether another page follows one that ended at this time. */
  goesOnAfter(oldest: number): boolean
  /** Whether the cache may lack it. */
  isWanted(item: TxHistoryItem): boolean
}

/** Small pages, for an address that was synced within a day. */
export function recentPaging(id: string, since: number): Paging {
  // Nothing may have happened yet, or a damaged cache was replaced by an empty one.
  const floor = since || unixNow() - KEPT
  return {
    async read({startTime: start_time, factor}) {
      const page_count = PAGE_SIZE.recent * factor
      const reply = await openapi.listTxHisotry({id, start_time, page_count})
      const tokens = Object.entries(reply.token_dict).map(([key, token]) => [
        fetchHistoryTokenUUId(key, token.chain),
        token,
      ])
      const page = pageOf(reply, page_count, Object.fromEntries(tokens))
      if (!lacksToken(reply.history_list, reply.token_dict)) return page
      return readByChain({id, start_time, page_count}).catch(error => {
        // The transactions matter more than a name, which the next sync asks for again.
        devLog('token names not read', error)
        return page
      })
    },
    goesOnAfter: oldest => oldest >= floor,
    isWanted: () => true,
  }
}

/** Large pages. A cache that is empty or old gets a single, still larger one. */
export function fullPaging(id: string, since: number): Paging {
  const isFresh = since > unixNow() - FRESH
  const size = isFresh ? PAGE_SIZE.fresh : PAGE_SIZE.stale
  return {
    read: ({startTime: start_time, factor}) => readByChain({id, start_time, page_count: size * factor}),
    goesOnAfter: oldest => isFresh && oldest >= since,
    isWanted: item => item.time_at >= since,
  }
}

/** This endpoint is slower, and names tokens by chain and id. */
async function readByChain(query: TxHistoryQuery & {page_count: number}): Promise<HistoryPage> {
  const reply = await openapi.getAllTxHistory(query)
  return pageOf(reply, query.page_count, reply.token_uuid_dict)
}

function pageOf(
  {history_list, project_dict}: Pick<TxHistoryPage, 'history_list' | 'project_dict'>,
  size: number,
  tokens: HistoryTokenDict,
): HistoryPage {
  const cut = unixNow() - KEPT
  const items = history_list.filter(item => item.time_at > cut)
  return {items, isFull: items.length >= size, projects: project_dict, tokens}
}

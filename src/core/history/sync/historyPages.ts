import {appOrmEvents} from '@/core/database/appOrmEvents'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {openapi} from '@/core/foundation/api/openapi'
import type {HistoryProject, TxHistoryItem, TxHistoryPage, TxHistoryQuery} from '@/core/foundation/api/records/history'
import {devLog} from '@/core/foundation/reports/devLog'
import {unixNow} from '@/core/foundation/unixNow'
import type {HistoryTokenDict} from '../historyItem'
import {fetchHistoryTokenUUId} from '../historyTokenDict'
import type {PageStart} from '../pageStart'
import {keepNames, lacksToken} from './historyNames'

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
  read(start: PageStart, signal: AbortSignal): Promise<HistoryPage>
  /** Whether another page follows one that ended at this time. */
  goesOnAfter(oldest: number): boolean
  /** Whether the cache may lack it. */
  isWanted(item: TxHistoryItem): boolean
}

/** Small pages, for an address that was synced within a day. */
export function recentPaging(id: string, since: number): Paging {
  // Nothing may have happened yet, or a damaged cache was replaced by an empty one.
  const floor = since || unixNow() - KEPT
  let names = Promise.resolve()
  return {
    async read({startTime: start_time, factor}, signal) {
      const page_count = PAGE_SIZE.recent * factor
      const reply = await openapi.listTxHisotry({id, start_time, page_count})
      const tokens = Object.entries(reply.token_dict).map(([key, token]) => [
        fetchHistoryTokenUUId(key, token.chain),
        token,
      ])
      const page = pageOf(reply, page_count, Object.fromEntries(tokens))
      // One page after the other, for they often lack the same names.
      names = names.then(async () => {
        if (lacksToken(page.items, reply.token_dict)) await addNames(page, {id, start_time, page_count}, signal)
      })
      return page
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

/**
 * Asks the slower endpoint for the names that a page lacks. Its transactions are written meanwhile, and the lists that
 * show them read again. A name that does not come is asked for by the next sync.
 */
async function addNames(page: HistoryPage, query: TxHistoryQuery, signal: AbortSignal) {
  try {
    const {token_uuid_dict} = await openapi.getAllTxHistory(query, {signal})
    keepNames({...page, tokens: token_uuid_dict}, Number.POSITIVE_INFINITY)
    const syncDetails = {items: [], count: 0, total: 0, round: 0, batchSize: 0}
    const written = {entityCls: HistoryItemEntity, taskFor: 'all-history', syncDetails, success: true} as const
    appOrmEvents.emit('onRemoteDataUpserted', {...written, owner_addr: query.id})
  } catch (error) {
    devLog('token names not read', error)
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

/*
 * Reads one page of history per query from the remote API, through a queue that paces the
 * requests. Replies of two endpoints are brought to one form, with rows that carry their address
 * and dictionaries. A request that fails becomes an empty page marked as failed, so the promise
 * for the whole batch still resolves.
 */
import {openapi} from '@/core/foundation/api/openapi'
import type {TxHistoryQuery} from '@/core/foundation/api/records/history'
import {PacedQueue} from '@/core/foundation/PacedQueue'
import {type HistoryDisplayItem, sortByTime} from './HistoryDisplayItem'

export type OnPageFailure = (address: string, error: unknown) => void

export interface AddressPage {
  address: string
  /** Newest first. None after a failure. */
  items: HistoryDisplayItem[]
  hasFailed: boolean
}

/** One page for each query, straight from the remote API. An address that fails does not stop the others. */
export function readRemotePages(queries: readonly TxHistoryQuery[], onFailure: OnPageFailure): Promise<AddressPage[]> {
  const queue = new PacedQueue({interval: 2000, intervalCap: 10})
  return Promise.all(
    queries.map(async query => {
      try {
        // The `await` must stay inside the `try`: a rejection of a promise returned as it is would
        // escape the `catch`.
        return {address: query.id, items: await queue.add(() => readPage(query)), hasFailed: false}
      } catch (error) {
        onFailure(query.id, error)
        return {address: query.id, items: [], hasFailed: true}
      }
    }),
  )
}

async function readPage(query: TxHistoryQuery): Promise<HistoryDisplayItem[]> {
  const reply = await (query.token_id ? openapi.listTxHisotry(query) : openapi.getAllTxHistory(query))
  const tokenDict = 'token_dict' in reply ? reply.token_dict : reply.token_uuid_dict
  const attached = {address: query.id, tokenDict, projectDict: reply.project_dict}
  // `isRemoteItem` knows a remote row by the `projectDict` attached here, and `transactionKey`
  // needs its `address`.
  return sortByTime(reply.history_list.map(item => ({...item, ...attached})))
}

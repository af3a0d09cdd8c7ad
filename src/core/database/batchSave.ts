import type {DataSource} from 'typeorm'
import {sleep} from '@/core/foundation/sleep'
import {reportError} from '@/platform/crashReports'
import {appOrmEvents, type SyncTask} from './appOrmEvents'
import {writeToCache} from './dataSource'
import type {EntityAddressAssetBase, EntityClass} from './entities/EntityAddressAssetBase'
import {saveRows} from './entities/rows'

/** Changes the map from address to whether its history is being loaded. */
export type SetHistoryLoading = (change: (loading: Record<string, boolean>) => Record<string, boolean>) => void

interface BatchSaveOptions<E> {
  owner_addr?: string
  taskFor?: SyncTask
  batchSize?: number
  /** Milliseconds before each batch, so that the cache can be read in between. */
  delayBetweenTasks?: number
  /** Lets an earlier task of the same kind and owner go on. */
  noNeedAbort?: boolean
  waitTaskDoneReturn?: boolean
  /** Runs in front of each batch, as part of its write, and gives the rows of it that are to be written. */
  beforeBatch?(source: DataSource, rows: readonly E[]): Promise<readonly E[]>
  /** Runs after the last batch, as part of its write, if every batch was written. */
  afterAll?(source: DataSource): Promise<void>
}

interface BatchSaveResult {
  taskKey: string
  taskSignal: AbortSignal
  queueCompleted: boolean
}

/** By kind and owner. Tasks that let each other go on share one controller. */
export const syncAbortControllers = new Map<string, AbortController>()

/** Writes rows slice by slice and announces each slice. A newer task of the same kind and owner takes over. */
export async function batchSaveWithPQueueAndTransaction<E extends EntityAddressAssetBase>(
  entityCls: EntityClass<E>,
  rows: readonly E[],
  options: BatchSaveOptions<E>,
  setHistoryLoading?: SetHistoryLoading,
): Promise<BatchSaveResult> {
  const {owner_addr = '', taskFor = '@unknown', batchSize = 50, delayBetweenTasks = 1000} = options
  const {noNeedAbort = false, waitTaskDoneReturn = false, beforeBatch, afterAll} = options
  const taskKey = makeTaskKey(taskFor, owner_addr)
  const {signal} = startTask(taskKey, noNeedAbort)
  let isWhole = true

  const writeBatch = async (round: number) => {
    const items = rows.slice(round * batchSize, (round + 1) * batchSize)
    const isLast = (round + 1) * batchSize >= rows.length
    const write = async (source: DataSource) => {
      if (signal.aborted) return
      const wasWhole = isWhole
      isWhole = false
      const wanted = beforeBatch ? await beforeBatch(source, items) : items
      if (wanted.length) await saveRows(source, entityCls, wanted)
      isWhole = wasWhole
      if (isLast && isWhole) await afterAll?.(source)
    }
    const success = await writeToCache(write).then(() => true, reportFailure)
    if (signal.aborted) return
    if (taskFor === 'all-history') setHistoryLoading?.(loading => ({...loading, [owner_addr]: false}))
    const syncDetails = {items, count: items.length, total: rows.length, round, batchSize}
    appOrmEvents.emit('onRemoteDataUpserted', {entityCls, owner_addr, taskFor, syncDetails, success})
  }

  const writes: Promise<void>[] = []
  for (let round = 0; round * batchSize < rows.length && !signal.aborted; round++) {
    if (delayBetweenTasks) await sleep(delayBetweenTasks)
    if (!signal.aborted) writes.push(writeBatch(round).catch(reportError))
  }
  if (waitTaskDoneReturn) await Promise.all(writes)
  return {taskKey, taskSignal: signal, queueCompleted: waitTaskDoneReturn}
}

/** What is being written is finished in silence; nothing follows. */
export function abortAllSyncTasks() {
  for (const controller of syncAbortControllers.values()) controller.abort()
}

/** The same for the tasks of one owner. */
export function abortSyncTasksOf(owner: string) {
  for (const [key, controller] of syncAbortControllers) if (key.endsWith(makeTaskKey('', owner))) controller.abort()
}

/** For a sync that reads before it writes. Its signal tells that what it reads is not wanted any more. */
export function joinSyncTask(taskFor: SyncTask, owner: string): AbortController {
  return startTask(makeTaskKey(taskFor, owner), true)
}

export function makeTaskKey(taskFor: string, owner: string): string {
  return `${taskFor}-${owner.toLowerCase()}`
}

function startTask(taskKey: string, noNeedAbort: boolean): AbortController {
  const running = syncAbortControllers.get(taskKey)
  if (noNeedAbort && running && !running.signal.aborted) return running
  running?.abort()
  const controller = new AbortController()
  syncAbortControllers.set(taskKey, controller)
  return controller
}

function reportFailure(error: unknown): false {
  reportError(error)
  return false
}

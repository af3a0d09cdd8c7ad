import {getDefaultStore} from 'jotai'
import {reportError} from '@/platform/crashReports'
import {removeCexId} from './balance/cexId'
import {deleteCurveCache} from './balance/curveCache'
import {abortSyncTasksOf} from './batchSave'
import {CexEntity} from './entities/CexEntity'
import {HistoryItemEntity} from './entities/HistoryItemEntity'
import {NFTItemEntity} from './entities/NFTItemEntity'
import {PortocolItemEntity} from './entities/PortocolItemEntity'
import {SwapItemEntity} from './entities/SwapItemEntity'
import {TokenItemEntity} from './entities/TokenItemEntity'
import {historyTimeAtom} from './historyTimeAtom'

const FETCHED = [TokenItemEntity, NFTItemEntity, PortocolItemEntity, HistoryItemEntity, SwapItemEntity, CexEntity]

/** Forgets what was fetched about an address. What this wallet recorded itself stays. */
export async function deleteDBResourceForAddress(address: string): Promise<void> {
  abortSyncTasksOf(address)
  deleteCurveCache(address)
  removeCexId(address)
  await Promise.all(FETCHED.map(entity => entity.deleteForAddress(address).catch(reportError)))
  // Should the address come back, its whole history is fetched anew.
  getDefaultStore().set(historyTimeAtom, times => ({...times, [address.toLowerCase()]: 0}))
}

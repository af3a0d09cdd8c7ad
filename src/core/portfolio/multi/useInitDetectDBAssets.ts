import {getDefaultStore} from 'jotai'
import {useEffect} from 'react'
import {appOrmEvents, type RemoteDataUpserted} from '@/core/database/appOrmEvents'
import type {BusEvents} from '@/core/foundation/events/BusEvents'
import {EVENT_UPDATE_CHAIN_LIST, eventBus} from '@/core/foundation/events/eventBus'
import {reportError} from '@/platform/crashReports'
import {ALL_KINDS, ASSET_KINDS} from '../assetKinds'
import {isWorthReloading, RELOAD_DELAY} from '../sync/followWrites'
import {assetAtom} from './assetsMap'
import {batchLoadCacheTokens, reloadList} from './loadAssets'
import {isShown} from './loadState'

/** One for each kind and address, so that the writes of one address do not swallow the reload of another. */
const timers = new Map<string, ReturnType<typeof setTimeout>>()

/**
 * Keeps the map in step with what anybody writes into the cache. The home starts it for all screens, and it never ends: a
 * list that is written while the wallet is locked counts as fresh after the unlock, so nobody would fetch it again.
 */
export function useInitDetectDBAssets() {
  useEffect(() => {
    appOrmEvents.off('onRemoteDataUpserted', hear)
    appOrmEvents.on('onRemoteDataUpserted', hear)
    eventBus.off(EVENT_UPDATE_CHAIN_LIST, hearChains)
    eventBus.on(EVENT_UPDATE_CHAIN_LIST, hearChains)
  }, [])
}

function hear(event: RemoteDataUpserted) {
  const owner = event.owner_addr.toLowerCase()
  const kind = ALL_KINDS.find(kind => ASSET_KINDS[kind].task === event.taskFor)
  if (!kind || !isShown(owner)) return
  if (!isWorthReloading(event, getDefaultStore().get(assetAtom)[owner]?.[kind]?.length ?? 0)) return
  const key = `${kind}-${owner}`
  const reload = () => reloadList(kind, owner).catch(reportError)
  clearTimeout(timers.get(key))
  timers.set(key, setTimeout(reload, RELOAD_DELAY))
}

/** The lists were built without what is held on chains that the wallet did not know. */
function hearChains({mainnetList}: BusEvents['EVENT_UPDATE_CHAIN_LIST'][0]) {
  if (mainnetList) batchLoadCacheTokens(Object.keys(getDefaultStore().get(assetAtom))).catch(reportError)
}

import {useCallback, useLayoutEffect, useRef, useState} from 'react'
import {prepareAppDataSource} from '@/core/database/dataSource'
import {isHistorySyncDue, syncMultiAddressesHistory, syncSingleAddress} from './sync/syncAddresses'

/** Renews the cached history in the background. The functions stay the same ones, so effects may depend on them. */
export function useSyncHistoryDB(addresses: readonly string[] = []) {
  const [isSyncing, setIsSyncing] = useState(false)
  const isRunning = useRef(false)
  const current = useRef(addresses)
  useLayoutEffect(() => {
    current.current = addresses
  })

  /** Syncs those of the hook's addresses that are due, or all of them. */
  const syncTop10History = useCallback(async (force = false) => {
    if (!current.current.length || isRunning.current) return
    isRunning.current = true
    setIsSyncing(true)
    await syncDue(current.current, force).finally(() => {
      isRunning.current = false
      setIsSyncing(false)
    })
  }, [])

  return {isSyncing, syncTop10History, syncSingleAddress, syncMultiAddressesHistory}
}

async function syncDue(addresses: readonly string[], force: boolean) {
  await prepareAppDataSource()
  await syncMultiAddressesHistory(force ? addresses : addresses.filter(isHistorySyncDue))
}

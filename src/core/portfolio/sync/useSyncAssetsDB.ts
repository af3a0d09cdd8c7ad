import {useRef, useState} from 'react'
import {LEADING_ACCOUNTS} from '@/core/accounts/list/useAccountInfo'
import {sleep} from '@/core/foundation/sleep'
import {syncNFTs, syncProtocols, syncTokens} from './syncAssets'

interface SyncedAccount {
  address: string
  balance?: number
}

/** Renews the cache of the leading accounts in the background. Screens hear of it through the cache's events. */
export function useSyncAssetsDB(accounts: readonly SyncedAccount[]) {
  const [runs, setRuns] = useState({started: 0, ended: 0})
  const isInterrupted = useRef(false)
  const isSyncing = runs.started > runs.ended

  async function syncTop10Assets(force = false) {
    setRuns(runs => ({...runs, started: runs.started + 1}))
    for (const address of firstTenWithBalance(accounts)) {
      if (isInterrupted.current) break
      // A list that fails keeps its rows. The screen that shows it tells of a failure when its own load fails.
      await Promise.allSettled([syncTokens, syncProtocols, syncNFTs].map(sync => sync(address, force, true)))
      // Lets the screen draw between two addresses.
      await sleep(0)
    }
    setRuns(runs => ({...runs, ended: runs.ended + 1}))
  }

  return {
    isSyncing,
    refreshing: isSyncing && runs.ended > 0,
    syncTop10Assets,
    /** For good: the address under way is finished, and no later sync does anything. */
    interrupt() {
      isInterrupted.current = true
    },
  }
}

function firstTenWithBalance(accounts: readonly SyncedAccount[]): Set<string> {
  const leading = accounts.filter(({balance}) => balance).slice(0, LEADING_ACCOUNTS)
  return new Set(leading.map(({address}) => address.toLowerCase()))
}

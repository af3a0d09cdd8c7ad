import {useRef, useState} from 'react'
import {LEADING_ACCOUNTS} from '@/core/accounts/list/useAccountInfo'
import {sleep} from '@/core/foundation/sleep'
import {cachedNfts, cachedProtocols, cachedTokens} from './assetLists'

interface SyncedAccount {
  address: string
  balance?: number
}

const LISTS = [cachedTokens, cachedProtocols, cachedNfts]

/** Renews the cache of the leading accounts in the background. Screens hear of it through the cache's events. */
export function useSyncAssetsDB(accounts: readonly SyncedAccount[]) {
  const [runs, setRuns] = useState({started: 0, ended: 0})
  const [failed, setFailed] = useState<readonly string[]>([])
  const isInterrupted = useRef(false)
  const isSyncing = runs.started > runs.ended

  async function syncTop10Assets(force = false) {
    setRuns(runs => ({...runs, started: runs.started + 1}))
    for (const address of firstTenWithBalance(accounts)) {
      if (isInterrupted.current) break
      // A list that fails keeps its rows. The screen that shows it tells of a failure when its own load fails.
      const lists = await Promise.allSettled(LISTS.map(list => list.refresh(address, {force})))
      const hasFailed = lists.some(list => list.status === 'rejected' || list.value?.isComplete === false)
      setFailed(known => {
        if (known.includes(address) === hasFailed) return known
        return hasFailed ? [...known, address] : known.filter(other => other !== address)
      })
      // Lets the screen draw between two addresses.
      await sleep(0)
    }
    setRuns(runs => ({...runs, ended: runs.ended + 1}))
  }

  return {
    isSyncing,
    refreshing: isSyncing && runs.ended > 0,
    /** A leading account has a list that could not be renewed. */
    hasFailed: failed.some(address => firstTenWithBalance(accounts).has(address)),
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

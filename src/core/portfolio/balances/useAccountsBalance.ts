import {useAtomValue} from 'jotai'
import {useRef, useState} from 'react'
import {isFresh} from '@/core/foundation/isFresh'
import {reportError} from '@/platform/crashReports'
import {
  accountsLengthAtom,
  balanceAccountsAtom,
  balanceCacheAccountsAtom,
  loadBalanceAccounts,
  totalBalanceOf,
} from './balanceAccounts'

const TEN_MINUTES = 600_000

/**
 * The balances of all own addresses, as any screen last loaded them. Nothing loads until `triggerUpdate`, which asks the
 * remote API at most once in `cacheTime` unless it is forced. During this screen's own load a call is dropped, and a
 * forced one waits: the running load may have missed the change that it is about.
 */
export function useAccountsBalance({cacheTime = TEN_MINUTES, accountsNoUnique = true} = {}) {
  const balanceAccounts = useAtomValue(balanceAccountsAtom)
  const balanceCacheAccounts = useAtomValue(balanceCacheAccountsAtom)
  const accountsLength = useAtomValue(accountsLengthAtom)
  const [balanceLoading, setBalanceLoading] = useState(false)
  const isRunning = useRef(false)
  const isForceWaiting = useRef(false)
  const lastApiLoadAt = useRef(0)

  async function load(fromApi: boolean) {
    isRunning.current = true
    setBalanceLoading(true)
    await loadBalanceAccounts({fromApi, accountsNoUnique}).catch(reportError)
    while (isForceWaiting.current) {
      isForceWaiting.current = false
      await loadBalanceAccounts({fromApi: true, accountsNoUnique}).catch(reportError)
    }
    isRunning.current = false
    setBalanceLoading(false)
  }

  function triggerUpdate(force?: boolean) {
    const fromApi = force || !isFresh(lastApiLoadAt.current, cacheTime)
    if (fromApi) lastApiLoadAt.current = Date.now()
    if (!isRunning.current) void load(fromApi)
    else if (force) isForceWaiting.current = true
  }

  return {
    balanceAccounts,
    balanceCacheAccounts,
    accountsLength,
    balanceLoading,
    triggerUpdate,
    getTotalBalance: (addresses: readonly string[]) => totalBalanceOf(balanceAccounts, addresses),
  }
}

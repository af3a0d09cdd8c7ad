import {useAtomValue} from 'jotai'
import {useRef, useState} from 'react'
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
 * remote API at most once in `cacheTime` unless it is forced. A call during this screen's own load is dropped.
 */
export function useAccountsBalance({cacheTime = TEN_MINUTES, accountsNoUnique = true} = {}) {
  const balanceAccounts = useAtomValue(balanceAccountsAtom)
  const balanceCacheAccounts = useAtomValue(balanceCacheAccountsAtom)
  const accountsLength = useAtomValue(accountsLengthAtom)
  const [balanceLoading, setBalanceLoading] = useState(false)
  const isRunning = useRef(false)
  const lastApiLoadAt = useRef(0)

  function triggerUpdate(force?: boolean) {
    const fromApi = force || Date.now() - lastApiLoadAt.current > cacheTime
    if (fromApi) lastApiLoadAt.current = Date.now()
    if (isRunning.current) return
    isRunning.current = true
    setBalanceLoading(true)
    loadBalanceAccounts({fromApi, accountsNoUnique})
      .catch(reportError)
      .finally(() => {
        isRunning.current = false
        setBalanceLoading(false)
      })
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

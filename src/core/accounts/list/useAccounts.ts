import {useAtom} from 'jotai'
import {useEffect} from 'react'
import {filterMyAccounts} from '../accountUtils'
import {accountsAtom} from './accountsAtom'

interface FetchOptions {
  /** Shows what is known without asking anew. */
  disableAutoFetch?: boolean
}

/**
 * All accounts of the wallet. Call `fetchAccounts` after one was added or removed. Look at `status` before saying that
 * there are none.
 */
export function useAccounts({disableAutoFetch = false}: FetchOptions = {}) {
  const [{list, status}, fetchAccounts] = useAtom(accountsAtom)
  useEffect(() => {
    if (!disableAutoFetch) void fetchAccounts()
  }, [disableAutoFetch, fetchAccounts])
  return {accounts: [...list], status, fetchAccounts}
}

/** Without watched and Safe addresses. */
export function useMyAccounts(options?: FetchOptions) {
  const {accounts, ...rest} = useAccounts(options)
  return {accounts: filterMyAccounts(accounts), ...rest}
}

import {useAtom} from 'jotai'
import {useEffect} from 'react'
import {filterMyAccounts} from '../accountUtils'
import {accountsAtom} from './accountsAtom'

interface FetchOptions {
  /** Shows what is known without asking anew. */
  disableAutoFetch?: boolean
}

/** All accounts of the wallet. Call `fetchAccounts` after one was added or removed. */
export function useAccounts({disableAutoFetch = false}: FetchOptions = {}) {
  const [accounts, fetchAccounts] = useAtom(accountsAtom)
  useEffect(() => {
    if (!disableAutoFetch) void fetchAccounts()
  }, [disableAutoFetch, fetchAccounts])
  return {accounts: [...accounts], fetchAccounts}
}

/** Without watched and Safe addresses. */
export function useMyAccounts(options?: FetchOptions) {
  const {accounts, fetchAccounts} = useAccounts(options)
  return {accounts: filterMyAccounts(accounts), fetchAccounts}
}

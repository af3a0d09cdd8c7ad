import {getDefaultStore} from 'jotai'
import {filterMyAccounts, sortAccountList} from '@/core/accounts/accountUtils'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {LEADING_ACCOUNTS} from '@/core/accounts/list/useAccountInfo'
import {preferenceService} from '@/core/container'

/**
 * The addresses of the ten leading own accounts. One whose balance is 0 may hold what the person does not count, or what
 * has no price. Nothing when the accounts cannot be read.
 */
export async function readTopAddresses(): Promise<string[] | undefined> {
  const store = getDefaultStore()
  if (store.get(accountsAtom).status !== 'success') await store.set(accountsAtom)
  const {list, status} = store.get(accountsAtom)
  if (status !== 'success') return undefined
  const highlightedAddresses = preferenceService.getPinAddresses()
  const leading = sortAccountList(filterMyAccounts(list), {highlightedAddresses}).slice(0, LEADING_ACCOUNTS)
  return [...new Set(leading.map(({address}) => address.toLowerCase()))]
}

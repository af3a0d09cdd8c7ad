import {type QueryFilters, useQueryClient} from '@tanstack/react-query'
import {atom, getDefaultStore} from 'jotai'
import {useEffect, useEffectEvent} from 'react'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {readAnew} from '@/core/foundation/query/readAnew'
import {reportError} from '@/platform/crashReports'

/** In lower case, a new list for each time. */
const renewedAtom = atom<readonly string[]>([])

/** Says that the balances of these addresses have changed, and reads their totals again. Without any it means all. */
export function renewBalances(given?: readonly string[]) {
  const store = getDefaultStore()
  const addresses = given ?? store.get(accountsAtom).list.map(({address}) => address)
  const renewed = [...new Set(addresses.map(address => address.toLowerCase()))]
  store.set(renewedAtom, renewed)
  apiBalance.renew(renewed).catch(reportError)
}

/** Calls the listener with the addresses concerned each time, until the returned function is called. */
export function onBalancesRenewed(listener: (addresses: readonly string[]) => unknown): () => void {
  const store = getDefaultStore()
  return store.sub(renewedAtom, () => void listener(store.get(renewedAtom)))
}

/**
 * Follows the changes of balances that are told from now on. A mined transaction is behind most of them. The action
 * gets the addresses concerned; with `address` it runs only for that one.
 */
export function useOnBalancesRenewed(action: (addresses: readonly string[]) => unknown, address?: string) {
  const hear = useEffectEvent((renewed: readonly string[]) => {
    if (!address || renewed.includes(address.toLowerCase())) void action(renewed)
  })
  // Not through a drawn value: of two payments that are mined together, a component would see only the second.
  useEffect(() => onBalancesRenewed(hear), [])
}

/** Keeps these queries of what the address holds up to date. */
export function useFollowBalances(address: string | undefined, queries: QueryFilters) {
  const client = useQueryClient()
  useOnBalancesRenewed(() => address && readAnew(client, queries), address)
}

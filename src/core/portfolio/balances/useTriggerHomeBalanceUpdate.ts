import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {useEffect, useEffectEvent, useRef} from 'react'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {apiBalance} from '@/core/database/balance/apiBalance'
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

/**
 * Follows the changes of balances that are told from now on. A mined transaction is behind most of them. The action
 * gets the addresses concerned; with `address` it runs only for that one.
 */
export function useOnBalancesRenewed(action: (addresses: readonly string[]) => unknown, address?: string) {
  const renewed = useAtomValue(renewedAtom)
  const heard = useRef(renewed)
  const run = useEffectEvent(() => {
    if (!address || renewed.includes(address.toLowerCase())) void action(renewed)
  })
  useEffect(() => {
    if (renewed !== heard.current) run()
    heard.current = renewed
  }, [renewed])
}

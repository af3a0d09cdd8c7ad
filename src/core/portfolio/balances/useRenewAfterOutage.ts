import {getDefaultStore} from 'jotai'
import {useEffect, useEffectEvent} from 'react'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {balancesAtom} from '@/core/database/balance/balanceCache'
import {disconnectedAtom} from '@/core/foundation/connectivity/useGlobalStatus'
import {renewBalances} from './renewBalances'

/**
 * Reads these totals again after an outage, if they are from before it. What has failed recovers by itself, and a screen
 * that opens during the outage, such as the home after a lock, reads what it needs.
 */
export function useRenewAfterOutage(addresses: readonly string[]) {
  const renewOlderThan = useEffectEvent((time: number) => {
    const balances = getDefaultStore().get(balancesAtom)
    const isOld = (address: string) => {
      const {balance, hasFailed} = balances[address.toLowerCase()] ?? {}
      return !hasFailed && (balance?.updateTime ?? time) < time && !apiBalance.isRenewing(address)
    }
    const old = addresses.filter(isOld)
    if (old.length) renewBalances(old)
  })
  useEffect(() => {
    const store = getDefaultStore()
    let outageBeganAt = 0
    return store.sub(disconnectedAtom, () => {
      if (store.get(disconnectedAtom)) outageBeganAt = Date.now()
      else renewOlderThan(outageBeganAt)
    })
  }, [])
}

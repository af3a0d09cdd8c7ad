import {getDefaultStore} from 'jotai'
import {useEffect, useEffectEvent, useRef} from 'react'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {balancesAtom} from '@/core/database/balance/balanceCache'
import {useGlobalStatus} from '@/core/foundation/connectivity/useGlobalStatus'
import {renewBalances} from './renewBalances'

/** Reads these totals again after an outage, if they are from before it. What has failed recovers by itself. */
export function useRenewAfterOutage(addresses: readonly string[]) {
  const {isDisConnnect} = useGlobalStatus()
  const outageBeganAt = useRef(0)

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
    if (isDisConnnect) outageBeganAt.current = Date.now()
    else renewOlderThan(outageBeganAt.current)
  }, [isDisConnnect])
}

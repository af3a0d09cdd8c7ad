import {useAtomValue} from 'jotai'
import {useEffect, useEffectEvent, useRef} from 'react'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {balancesAtom} from '@/core/database/balance/balanceCache'
import {useGlobalStatus} from '@/core/foundation/connectivity/useGlobalStatus'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import {reportError} from '@/platform/crashReports'
import {renewBalances} from './renewBalances'

/**
 * Once the server answers again, reads the totals that have failed, and of the leading addresses those from before the
 * outage. One screen mounts it for all.
 */
export function useBalanceRecovery(leading: readonly string[]) {
  const balances = useAtomValue(balancesAtom)
  const failed = Object.keys(balances).filter(address => balances[address]?.hasFailed)
  useRecovery(failed.length > 0, () => apiBalance.renew(failed).catch(reportError))

  const {isDisConnnect} = useGlobalStatus()
  const outageBeganAt = useRef(0)
  const renewOlderThan = useEffectEvent((time: number) => {
    const isOld = (address: string) => (balances[address]?.balance?.updateTime ?? time) < time
    const old = leading.filter(address => isOld(address) && !failed.includes(address))
    if (old.length) renewBalances(old)
  })
  useEffect(() => {
    if (isDisConnnect) outageBeganAt.current = Date.now()
    else renewOlderThan(outageBeganAt.current)
  }, [isDisConnnect])
}

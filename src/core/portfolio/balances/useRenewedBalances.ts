import {useAtomValue} from 'jotai'
import {useEffect} from 'react'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {balancesAtom} from '@/core/database/balance/balanceCache'
import {reportError} from '@/platform/crashReports'

/** Reads the totals of addresses that have just come into the wallet, and gives what is known of all. */
export function useRenewedBalances(addresses: readonly string[]) {
  const wanted = addresses.join()
  useEffect(() => {
    if (wanted) apiBalance.renew(wanted.split(',')).catch(reportError)
  }, [wanted])
  return useAtomValue(balancesAtom)
}

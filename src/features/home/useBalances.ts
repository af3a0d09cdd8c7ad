import {useEffect, useState} from 'react'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {reportError} from '@/core/foundation/reports/crashReports'

/** In US dollars; "failed" when it could not be read. */
export type Balance = number | 'failed'

const PERIOD_MS = 10_000

/** Follows the totals while the caller is on the screen. An address that is missing is being read for the first time. */
export function useBalances(addresses: readonly string[]): Partial<Record<string, Balance>> {
  const [balances, setBalances] = useState<Record<string, Balance>>({})
  const [round, setRound] = useState(0)

  // biome-ignore lint/correctness/useExhaustiveDependencies: each round reads anew
  useEffect(() => {
    let isCurrent = true
    for (const address of addresses) {
      readBalance(address).then(balance => {
        if (!isCurrent) return
        // What was known stays when it cannot be read anew.
        setBalances(known => ({...known, [address]: balance === 'failed' ? (known[address] ?? balance) : balance}))
      })
    }
    const timer = setTimeout(() => setRound(round + 1), PERIOD_MS)
    return () => {
      isCurrent = false
      clearTimeout(timer)
    }
  }, [addresses.join(), round])

  return balances
}

async function readBalance(address: string): Promise<Balance> {
  try {
    return (await apiBalance.getAddressBalance(address, {force: true})).total_usd_value
  } catch (error) {
    reportError(error)
    return 'failed'
  }
}

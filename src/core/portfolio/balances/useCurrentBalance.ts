import {useAtomValue} from 'jotai'
import {useEffect, useEffectEvent} from 'react'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {balancesAtom} from '@/core/database/balance/balanceCache'
import {devLog} from '@/core/foundation/reports/devLog'

interface BalanceOptions {
  /** Loads an old balance too, each time this becomes true. */
  update?: boolean
  noNeedBalance?: boolean
}

/** What one of the wallet's addresses is worth in US dollars: the last known value at once, then the present one. */
export function useCurrentBalance(address = '', {update = false, noNeedBalance = false}: BalanceOptions = {}) {
  const {balance, hasFailed = false} = useAtomValue(balancesAtom)[address.toLowerCase()] ?? {}

  const load = useEffectEvent((owner: string, isDue: boolean) => {
    if (isDue || !balance) apiBalance.getAddressBalance(owner).catch(error => devLog('balance not read', error))
  })
  const wanted = noNeedBalance ? '' : address.toLowerCase()
  useEffect(() => {
    if (wanted) load(wanted, update)
  }, [wanted, update])

  return {
    /** Null is unknown. */
    balance: balance ? balance.total_usd_value : null,
    evmBalance: balance ? (balance.evm_usd_value ?? 0) : null,
    balanceLoading: !balance && !hasFailed,
    success: !hasFailed,
  }
}

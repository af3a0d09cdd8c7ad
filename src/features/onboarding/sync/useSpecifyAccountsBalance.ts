import {useQueries} from '@tanstack/react-query'
import type {Account} from '@/core/accounts/Account'
import {preferenceService} from '@/core/container'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {PacedQueue} from '@/core/foundation/PacedQueue'

const queue = new PacedQueue({interval: 2000, intervalCap: 10})

/** The accounts with their balances as these arrive. Until then, and after a failure, the cached one or none. */
export function useSpecifyAccountsBalance(accounts: readonly Account[]): Account[] {
  const addresses = [...new Set(accounts.map(({address}) => address.toLowerCase()))]
  const answers = useQueries({
    queries: addresses.map(address => ({
      queryKey: ['syncedBalance', address],
      queryFn: () => queue.add(() => apiBalance.getAddressBalance(address)),
    })),
  })
  return accounts.map(account => {
    const address = account.address.toLowerCase()
    const known = answers[addresses.indexOf(address)]?.data ?? preferenceService.getAddressBalance(address)
    return {...account, balance: known?.total_usd_value}
  })
}

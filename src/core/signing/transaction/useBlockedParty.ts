import {useQueries} from '@tanstack/react-query'
import {openapi} from '@/core/foundation/api/openapi'
import type {ApiTx} from '@/core/foundation/api/records/transactions'

/** Whether the recipient or the sender is known to be under sanctions. A check that fails stops nobody. */
export function useBlockedParty({from, to}: Pick<ApiTx, 'from' | 'to'>): boolean {
  return useIsAnyBlocked([to || from, from])
}

export function useIsAnyBlocked(addresses: readonly string[]): boolean {
  const checks = useQueries({
    queries: [...new Set(addresses)].map(address => ({
      queryKey: ['is-blocked', address],
      queryFn: () => openapi.isBlockedAddress(address),
    })),
  })
  return checks.some(({data}) => data?.is_blocked)
}

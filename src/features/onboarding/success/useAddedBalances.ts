import {useQuery} from '@tanstack/react-query'
import {apiBalance} from '@/core/database/balance/apiBalance'

/** In US dollars, by address. Nothing while they load; an address whose balance could not be read is missing. */
export function useAddedBalances(addresses: readonly string[]): Partial<Record<string, number>> | undefined {
  return useQuery({queryKey: ['addedBalances', addresses], queryFn: () => readBalances(addresses)}).data
}

async function readBalances(addresses: readonly string[]): Promise<Record<string, number>> {
  const results = await Promise.allSettled(
    addresses.map(async address => {
      const balance = await apiBalance.getAddressBalance(address, {force: true})
      return [address, balance.total_usd_value ?? 0] as const
    }),
  )
  return Object.fromEntries(results.flatMap(result => (result.status === 'fulfilled' ? [result.value] : [])))
}

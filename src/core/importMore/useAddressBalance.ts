import {useQuery} from '@tanstack/react-query'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {PacedQueue} from '@/core/foundation/PacedQueue'

/** A list asks for the balances of all its addresses at once. */
const queue = new PacedQueue({intervalCap: 10, interval: 1000, concurrency: 10})

/** In US dollars, of an address that need not be in the wallet. Missing while it is read, and when it cannot be. */
export function useAddressBalance(address: string): number | undefined {
  const {data} = useQuery({
    queryKey: ['addressBalance', address],
    queryFn: () => queue.add(async () => (await apiBalance.getAddressBalance(address)).total_usd_value),
  })
  return data
}

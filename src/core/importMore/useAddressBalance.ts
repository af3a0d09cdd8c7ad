import {useQuery} from '@tanstack/react-query'
import PQueue from 'p-queue'
import {apiBalance} from '@/core/database/balance/apiBalance'

/** A list asks for the balances of all its addresses at once. */
const queue = new PQueue({concurrency: 10})

/** In US dollars, of an address that need not be in the wallet. Missing while it is read, and when it cannot be. */
export function useAddressBalance(address: string): number | undefined {
  const {data} = useQuery({
    queryKey: ['addressBalance', address],
    queryFn: ({signal}) =>
      queue.add(async () => {
        // Its list may be gone by now, and the next one waits.
        if (signal.aborted) throw new Error('Aborted')
        return (await apiBalance.getAddressBalance(address)).total_usd_value
      }),
  })
  return data
}

import {skipToken, useQuery} from '@tanstack/react-query'
import {getAddrDescWithCexLocalCacheSync} from './exchanges'

/** What the remote API says of an address. */
export function useAddrDescription(address: string | undefined) {
  return useQuery({
    queryKey: ['addrDescription', address?.toLowerCase()],
    queryFn: address ? () => describe(address) : skipToken,
  })
}

/** Only a query that fails is read again by itself. */
async function describe(address: string) {
  const description = await getAddrDescWithCexLocalCacheSync(address)
  if (!description) throw new Error(`Nothing could be learnt of ${address}`)
  return description
}

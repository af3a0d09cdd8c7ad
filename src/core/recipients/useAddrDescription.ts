import {skipToken, useQuery} from '@tanstack/react-query'
import {getAddrDescWithCexLocalCacheSync} from './exchanges'

/** What the remote API says of an address. The answer is null when it could not be asked. */
export function useAddrDescription(address: string | undefined) {
  return useQuery({
    queryKey: ['addrDescription', address?.toLowerCase()],
    queryFn: address ? async () => (await getAddrDescWithCexLocalCacheSync(address)) ?? null : skipToken,
  })
}

import {skipToken, useQuery} from '@tanstack/react-query'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import {getAddrDescWithCexLocalCacheSync, getInitDescWithCexLocalCache} from './exchanges'

/** What the remote API says of an address. The answer is null when it could not be asked. */
export function useAddrDescription(address: string | undefined) {
  return useQuery({
    queryKey: ['addrDescription', address?.toLowerCase()],
    queryFn: address ? async () => (await getAddrDescWithCexLocalCacheSync(address)) ?? null : skipToken,
  })
}

/** The same for a recipient of whom something may be known already. Nothing comes while the API is being asked. */
export function useRecipientDescription(address: string, given?: AddrDescription): AddrDescription | null | undefined {
  const known = given ?? getInitDescWithCexLocalCache(address)
  const {data} = useAddrDescription(known ? undefined : address)
  return known ?? data
}

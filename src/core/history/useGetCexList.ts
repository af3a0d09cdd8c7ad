/*
 * Joins the list of supported exchanges with the deposit addresses in the database into one
 * synchronous lookup. Until the query has loaded, an address that only the database knows gives
 * undefined, just like an unknown one.
 */
import {useQuery} from '@tanstack/react-query'
import {getCexId} from '@/core/database/balance/cexId'
import {CexEntity} from '@/core/database/entities/CexEntity'
import type {Cex} from '@/core/foundation/api/records/addresses'
import {useCexSupportList} from '@/core/recipients/exchanges'

type KnownExchange = Pick<Cex, 'id' | 'name' | 'logo_url'>

export type GetCexInfoByAddress = (address: string) => KnownExchange | undefined

/** Tells whose deposit address an address is: by the person's own tag, or else by what the cache knows. */
export function useGetCexList(): {getCexInfoByAddress: GetCexInfoByAddress} {
  const {list} = useCexSupportList()
  const {data: addressCex} = useQuery({queryKey: ['depositAddresses'], queryFn: readDepositAddresses})
  return {
    getCexInfoByAddress(address) {
      const tag = getCexId(address)
      // A tag that is not in the list also falls through to the cache.
      return list.find(({id}) => id === tag) ?? addressCex?.get(address.toLowerCase())
    },
  }
}

async function readDepositAddresses(): Promise<Map<string, KnownExchange>> {
  const deposits = (await CexEntity.getCexList()).filter(row => row.is_deposit)
  // Lookups are in lower case, so `owner_addr` has to be stored that way. Of several rows for one
  // address the last wins.
  return new Map(deposits.map(({owner_addr, cexId, name, logo_url}) => [owner_addr, {id: cexId, name, logo_url}]))
}

import {isServed} from '../client/SafeApiKit'
import {findSafeKeyring} from './safeKeyring'

interface PendingOnNetwork<Item> {
  networkId: string
  items: Item[]
  /** The network could not be asked, so its empty list says nothing. */
  hasFailed: boolean
}

/** What waits for the owners of a Safe, in the order of its networks. */
export interface Pending<Item> {
  total: number
  results: PendingOnNetwork<Item>[]
}

type MaybePending = Pending<unknown> | null | undefined

export const lacksNetwork = (pending: MaybePending) => Boolean(pending?.results.some(network => network.hasFailed))

/** A 0 would say that nothing waits, which nobody knows before every network has answered. */
export function countOf(...sides: MaybePending[]): number | '-' {
  const total = sides.reduce((sum, side) => sum + (side?.total ?? 0), 0)
  const isUnknown = (side: MaybePending) => side === undefined || side?.results.length === 0 || lacksNetwork(side)
  return total === 0 && sides.some(isUnknown) ? '-' : total
}

/** Asks all networks of a Safe that the service serves, at once. Null for a Safe without any network. */
export async function onEveryNetwork<Item>(
  address: string,
  read: (networkId: string) => Promise<Item[]>,
): Promise<Pending<Item> | null> {
  const networkIds = findSafeKeyring()?.getNetworkIds(address)
  if (!networkIds?.length) return null
  const results = await Promise.all(
    networkIds.filter(isServed).map(networkId =>
      read(networkId).then(
        items => ({networkId, items, hasFailed: false}),
        () => ({networkId, items: [], hasFailed: true}),
      ),
    ),
  )
  return {total: results.reduce((sum, {items}) => sum + items.length, 0), results}
}

import type {Chain} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import type {Pending} from '../facade/onEveryNetwork'

export interface ChainTab<Item> {
  chain: Chain
  /** Absent until the network has been asked. */
  items: Item[] | undefined
  hasFailed: boolean
}

/** A tab for each known chain of a Safe: the fullest first, then the one whose first record is newest. */
export function getTabs<Item>(
  networkIds: readonly string[],
  pending: Pending<Item> | null | undefined,
  dateOf: (item: Item) => string,
): ChainTab<Item>[] {
  const tabs = networkIds.flatMap(networkId => {
    const chain = findChain({networkId})
    const result = pending?.results.find(found => found.networkId === networkId)
    return chain ? [{chain, items: result?.items, hasFailed: result?.hasFailed ?? false}] : []
  })
  const countOf = ({items = []}: ChainTab<Item>) => items.length
  const timeOf = ({items: [first] = []}: ChainTab<Item>) => (first && Date.parse(dateOf(first))) || 0
  return tabs.sort((one, other) => countOf(other) - countOf(one) || timeOf(other) - timeOf(one))
}

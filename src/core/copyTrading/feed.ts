import {useQuery} from '@tanstack/react-query'
import {openapi} from '@/core/foundation/api/openapi'
import type {Chain} from '@/core/foundation/chains/Chain'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {useCursorPages} from './useCursorPages'

const PAGE_SIZE = 10
/** They fill the row of chains while the feed covers fewer. */
const COMING_CHAINS = ['base', 'eth', 'bsc', 'avax']

export type FeedOrder = 'price_change' | 'buy_address_count' | 'token_create_at'

/** The chains that the feed covers, and those that it announces. Chains that the wallet does not know are left out. */
export function useFeedChains() {
  return useQuery({
    queryKey: ['copyTradingChains'],
    async queryFn() {
      const ids = await openapi.getCopyTradingChainList()
      const covered = knownChains(ids)
      const room = Math.max(0, COMING_CHAINS.length - covered.length)
      return {covered, coming: knownChains(COMING_CHAINS.filter(id => !ids.includes(id)).slice(0, room))}
    },
  })
}

/** The tokens that smart wallets buy on one chain. */
export function useFeed(chain_id: string, order_by: FeedOrder) {
  const pages = useCursorPages({
    queryKey: ['copyTradingFeed', chain_id, order_by],
    async read(cursor) {
      const query = {chain_id, order_by, order: 'desc', limit: PAGE_SIZE, cursor} as const
      const {token_list, pagination} = await openapi.getCopyTradingTokenListV2(query)
      return {items: token_list, pagination}
    },
    keyOf: token => token.id,
  })
  const formerFirst = pages.items[0]

  return {
    ...pages,
    /** Gives how many tokens now stand before the one that was first. */
    async refresh(): Promise<number> {
      const tokens = await pages.refresh()
      if (!formerFirst) return 0
      const place = tokens.findIndex(({id}) => id === formerFirst.id)
      return place < 0 ? tokens.length : place
    },
  }
}

function knownChains(serverIds: readonly string[]): Chain[] {
  return serverIds.flatMap(id => findChainByServerID(id) ?? [])
}

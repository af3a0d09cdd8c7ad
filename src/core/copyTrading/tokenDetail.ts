/** What the detail of a feed's token reads. */

import {useQuery} from '@tanstack/react-query'
import {openapi} from '@/core/foundation/api/openapi'
import type {RecentBuyItem} from '@/core/foundation/api/records/copyTrading'
import {sumOf} from '@/core/portfolio/sumOf'
import {changeOf, type TradingToken} from './TradingToken'
import {useCursorPages} from './useCursorPages'
import {updateSingleTokenPrice} from './useProfit'

const BUYS_PER_PAGE = 20

const queryOf = ({chain, id}: TradingToken) => ({chain_id: chain, token_id: id})

export const buyKey = ({user_addr, last_buy_at}: RecentBuyItem) => `${user_addr}_${last_buy_at}`

/** The token with its current figures. Until they have come, and if they fail, it stays as it was given. */
export function useTradingDetail(given: TradingToken) {
  const {data, error} = useQuery({
    queryKey: ['copyTradingDetail', queryOf(given)],
    async queryFn() {
      const detail = await openapi.getCopyTradingDetail(queryOf(given))
      updateSingleTokenPrice(given, detail.price)
      return detail
    },
  })
  // The tabs ask by chain and id, so no answer may change these or leave them out.
  const token: TradingToken = {...given, ...data, chain: given.chain, id: given.id}
  return {token: {...token, price_24h_change: changeOf(token)}, error}
}

/** The smart wallets' buys of the token. Where its record lacks a total, the loaded rows are added up. */
export function useRecentBuys(token: TradingToken) {
  const pages = useCursorPages({
    queryKey: ['copyTradingBuys', queryOf(token)],
    async read(cursor) {
      const reply = await openapi.getCopyTradingRecentBuyListV2({...queryOf(token), limit: BUYS_PER_PAGE, cursor})
      return {items: reply.recent_buy_list, pagination: reply.pagination}
    },
    keyOf: buyKey,
  })
  const earned = pages.error ? undefined : sumOf(pages.items, buy => buy.pnl_usd_value).toNumber()
  const stats = {
    wallets: token.buy_address_count || pages.items.length,
    bought: token.buy_usd_value || sumOf(pages.items, buy => buy.buy_usd_value).toNumber(),
    /** Absent when it is not known. */
    earned: token.pnl_usd_value || earned,
  }
  return {...pages, stats}
}

/** The token and its namesakes. Empty when it has none. */
export function useSameNameTokens(token: TradingToken) {
  return useQuery({
    queryKey: ['copyTradingSameName', queryOf(token)],
    async queryFn() {
      const tokens = await openapi.getCopyTradingSameName(queryOf(token))
      return tokens.length > 1 ? tokens : []
    },
  })
}

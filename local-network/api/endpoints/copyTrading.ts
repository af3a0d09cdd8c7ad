/*
 * Makes up a feed of tokens that successful wallets are said to buy. The feed is a fixed list of
 * contracts that is read anew for every chain; buyers, sums and gains are derived from the token's
 * symbol and its past prices, so nothing is stored. The list, the detail and the recent buys share
 * these derivations and therefore agree with one another.
 */
import {keccak256, toBytes} from 'viem'
import type {CopyTradingTokenItem, RecentBuyItem} from '@/core/foundation/api/records/copyTrading'
import {largestFirst} from '@/core/foundation/lists'
import {unixNow} from '@/core/foundation/unixNow'
import type {LocalChain} from '../../chain/LocalChain'
import {ApiError} from '../ApiError'
import type {Arguments} from '../Arguments'
import type {Endpoints} from '../Endpoint'
import {pastPrices} from '../pastPrices'
import {identityOf} from '../tokenIdentity'
import {findToken, type Token, tokenItem} from '../tokens'
import {findChain, type World} from '../World'

const HOUR = 3600
/**
 * These are field names of a feed item: the same text checks the request and picks the value to
 * sort by, so a name added here must be a numeric field there.
 */
const ORDERS = ['price_change', 'buy_address_count', 'token_create_at'] as const

/** The tokens that the routers can swap, with made-up buyers and ages. */
const FEED = [
  {contract: 'leaf', buyers: 27, hoursOld: 52, liquidity: 60_000_000},
  {contract: 'wrappedCoin', buyers: 3, hoursOld: 9000, liquidity: 1_200_000_000},
  {contract: 'dollar', buyers: 6, hoursOld: 7, liquidity: 60_000_000},
] as const

type Listing = (typeof FEED)[number]

/** What successful wallets are said to buy. */
export function copyTradingEndpoints(world: World): Endpoints {
  // The entries keep the order of the feed, and each is read with the chain's own contract
  // address.
  const readFeed = (chain: LocalChain) => Promise.all(FEED.map(listing => feedItem(world, chain, listing)))
  return {
    'GET /v1/copytrading/chain_list': () => world.chains.map(({serverId}) => serverId),
    'GET /v2/copytrading/token/list': async args => {
      const order = ORDERS.find(name => name === args.text('order_by'))
      if (!order) throw new ApiError('order_by names no order')
      // Sorted before the page is cut, since the cursor counts places in the sorted list.
      const tokens = largestFirst(await readFeed(findChain(world, args)), token => token[order])
      const {items, pagination} = cursorPage(args, tokens)
      return {token_list: items, pagination}
    },
    'GET /v2/copytrading/token/detail': args => feedItem(world, ...findListing(world, args)),
    'GET /v2/copytrading/recent_buy/list': async args => {
      const [chain, listing] = findListing(world, args)
      const token = await findToken(chain, chain.contracts[listing.contract])
      const {items, pagination} = cursorPage(args, buysOf(token, listing))
      return {recent_buy_list: items, pagination}
    },
    'GET /v1/token/same_name': async args => {
      const {symbol} = await findToken(findChain(world, args), args.text('token_id'))
      // Every chain's feed is searched, including the chain asked about, so a token of the feed
      // finds itself too.
      return (await Promise.all(world.chains.map(readFeed))).flat().filter(token => token.symbol === symbol)
    },
  }
}

function findListing(world: World, args: Arguments): [LocalChain, Listing] {
  const chain = findChain(world, args)
  // The feed names contracts by role, so the id is compared with the address that this chain has
  // for the role.
  const listing = FEED.find(({contract}) => chain.contracts[contract] === args.text('token_id'))
  if (!listing) throw new ApiError('no smart wallet has bought this token', {code: 404})
  return [chain, listing]
}

async function feedItem(world: World, chain: LocalChain, listing: Listing): Promise<CopyTradingTokenItem> {
  const token = await findToken(chain, chain.contracts[listing.contract])
  const [buys, priceAt, now] = [buysOf(token, listing), pastPrices(token), unixNow()]
  // Summed from the same buys that the recent list returns, so the totals match it.
  const total = (field: 'buy_usd_value' | 'pnl_usd_value') => buys.reduce((sum, buy) => sum + buy[field], 0)
  // 25 points make 24 hourly steps: index 0 is 24 hours ago and index 24 is now.
  const hoursAgo = Array.from({length: 25}, (_, index) => 24 - index)
  return {
    ...tokenItem(world, chain, token),
    token_create_at: now - listing.hoursOld * HOUR,
    fdv: identityOf(world, chain, token).fdv ?? 0,
    liquidity: listing.liquidity,
    price_change: token.dayChange,
    price_curve_24h: hoursAgo.map(hours => ({time_at: now - hours * HOUR, price: priceAt(hours / 24)})),
    buy_address_count: buys.length,
    buy_usd_value: total('buy_usd_value'),
    pnl_usd_value: total('pnl_usd_value'),
  }
}

/** Spread over the last day, the newest first. Each has earned what the price did since. */
function buysOf(token: Token, {buyers}: Listing): RecentBuyItem[] {
  const priceAt = pastPrices(token)
  // Cut down to the full hour, so the times of the buys stay the same from one request to the next
  // within that hour.
  const thisHour = Math.floor(unixNow() / HOUR) * HOUR
  return Array.from({length: buyers}, (_, index) => {
    // The hash makes the address repeatable: the same symbol and index give the same buyer on any
    // chain. 42 characters are "0x" and 40 hex digits.
    const user_addr = keccak256(toBytes(`${token.symbol} ${index}`)).slice(0, 42)
    // Dividing by one more than the number of buyers keeps the ages strictly between 0 and 1:
    // three buyers come 0.25, 0.5 and 0.75 days ago.
    const daysAgo = (index + 1) / (buyers + 1)
    // The first four hex digits, read as a number, pick a sum from 500 to 20499. An address
    // starting with 0xffff gives 65535 % 20000 = 5535, so 6035.
    const buy_usd_value = 500 + (Number(user_addr.slice(0, 6)) % 20_000)
    return {
      user_addr,
      last_buy_at: Math.round(thisHour - daysAgo * 24 * HOUR),
      buy_usd_value,
      pnl_usd_value: buy_usd_value * (token.price / priceAt(daysAgo) - 1),
    }
  })
}

/** The cursor is the number of items that came before. */
function cursorPage<Item>(args: Arguments, all: readonly Item[]) {
  const start = args.number('cursor', 0)
  // Without a limit the page reaches to the end of the list.
  const end = start + args.number('limit', all.length)
  const has_next = end < all.length
  // With 27 items and a limit of 10, cursor 0 leads to "10" and then "20"; from there the end
  // would be 30, so has_next is false and the next cursor is empty.
  return {items: all.slice(start, end), pagination: {has_next, next_cursor: has_next ? String(end) : ''}}
}

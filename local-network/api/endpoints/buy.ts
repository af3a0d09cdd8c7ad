/*
 * Sells tokens for ordinary money through the listed providers. A quote and a payment page start
 * from the same wish and the same offer calculation; asking for the page also opens an order in
 * the world's orders, which the history then reads back. No payment happens in these handlers.
 */
import {formatUnits} from 'viem'
import type {BuyCurrency, BuyHistory, BuyOrder, BuyPaymentMethod, BuyQuote} from '@/core/foundation/api/records/buy'
import type {Order} from '../../onramp/Orders'
import {buyableIds, CURRENCIES, findProvider, offerOf, PROVIDERS, providerItem, readWish} from '../../onramp/offers'
import {ApiError} from '../ApiError'
import {logoUrl} from '../drawLogo'
import type {Endpoints} from '../Endpoint'
import {findToken, tokenItem} from '../tokens'
import type {World} from '../World'

/** Tokens for ordinary money. */
export function buyEndpoints(world: World): Endpoints {
  return {
    'GET /v1/buy/supported_currency_list': (): BuyCurrency[] =>
      CURRENCIES.map(({id, name}) => ({id, name, image_url: logoUrl(world, id)})),
    'GET /v1/buy/supported_token_list': () =>
      Promise.all(
        world.chains.flatMap(chain =>
          buyableIds(chain).map(async id => tokenItem(world, chain, await findToken(chain, id))),
        ),
      ),
    'GET /v1/buy/quote': async (args): Promise<BuyQuote[]> => {
      const wish = await readWish(world, args)
      return PROVIDERS.flatMap(provider => {
        // A provider without an offer for this wish is left out, so the list can be shorter than
        // the list of providers, or empty.
        const amount = offerOf(provider, wish)
        if (!amount) return []
        // The offer is in the token's smallest units: 1500000 with 6 decimals becomes 1.5.
        const token_amount = Number(formatUnits(amount, wish.token.decimals))
        return [{service_provider: providerItem(world, provider), token_amount}]
      })
    },
    'GET /v1/buy/get_payment_method': (args): BuyPaymentMethod[] =>
      findProvider(args).methods.map(name => ({logo_url: logoUrl(world, name)})),
    'GET /v1/buy/get_widget_url': async args => {
      const wish = await readWish(world, args)
      const provider = findProvider(args)
      const amount = offerOf(provider, wish)
      // Where a quote just omits the provider, asking for its page fails, and no order is opened.
      if (!amount) throw new ApiError(`${provider.name} does not sell for this sum`)
      // The order takes along the amount worked out now, and its id becomes the last part of the
      // payment page's address.
      const id = world.orders.open({...wish, provider, amount, redirectUrl: args.text('redirect_url')})
      return {url: `${world.url}/pay/${id}`}
    },
    'GET /v1/buy/history': (args): BuyHistory => {
      const orders = world.orders.of(args.address('user_addr'))
      return {histories: args.page(orders).map(order => orderItem(world, order)), pagination: {total: orders.length}}
    },
  }
}

function orderItem(world: World, order: Order): BuyOrder {
  // The token record is built with the order's amount, and receive_amount below is taken from it,
  // so the two cannot differ. Until the order has a hash, receive_tx_id is an empty text.
  const receive_token = tokenItem(world, order.chain, order.token, order.amount)
  return {
    id: order.id,
    user_addr: order.buyer,
    status: order.status,
    create_at: order.time,
    service_provider: providerItem(world, order.provider),
    pay_usd_amount: order.paid,
    pay_currency_code: order.currency.id,
    receive_token,
    receive_amount: receive_token.amount,
    receive_chain_id: order.chain.serverId,
    receive_tx_id: order.hash ?? '',
  }
}

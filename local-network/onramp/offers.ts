import {parseUnits} from 'viem'
import type {BuyProvider} from '@/core/foundation/api/records/buy'
import {ApiError} from '../api/ApiError'
import type {Arguments} from '../api/Arguments'
import {logoUrl} from '../api/drawLogo'
import {findToken, type Token} from '../api/tokens'
import type {World} from '../api/World'
import type {LocalChain} from '../chain/LocalChain'

export interface Provider {
  id: string
  name: string
  /** As a fraction of what is paid. */
  fee: number
  /** The range that it sells for, in dollars. */
  least: number
  most: number
  methods: readonly string[]
}

/** Not in the order of their prices: the wallet has to sort them. */
export const PROVIDERS: readonly Provider[] = [
  {id: 'kiosk', name: 'Play Kiosk', fee: 0.025, least: 10, most: 20_000, methods: ['Card', 'Wallet']},
  {id: 'teller', name: 'Play Teller', fee: 0.01, least: 50, most: 50_000, methods: ['Bank', 'Card', 'Wallet']},
  {id: 'booth', name: 'Play Booth', fee: 0.04, least: 5, most: 5000, methods: ['Card']},
]

/** `dollars` is the worth of one unit. */
export const CURRENCIES = [
  {id: 'USD', name: 'US Dollar', dollars: 1},
  {id: 'EUR', name: 'Euro', dollars: 1.1},
  {id: 'GBP', name: 'Pound Sterling', dollars: 1.25},
  {id: 'JPY', name: 'Japanese Yen', dollars: 0.007},
]

export type Wish = Awaited<ReturnType<typeof readWish>>

export const buyableIds = ({serverId, contracts}: LocalChain): string[] => [serverId, contracts.dollar, contracts.leaf]

export const providerItem = (world: World, {id, name}: Provider): BuyProvider => ({
  id,
  name,
  logo_url: logoUrl(world, id),
})

export function findProvider(args: Arguments): Provider {
  const id = args.text('service_provider')
  return PROVIDERS.find(provider => provider.id === id) ?? refuse(`no provider is called ${id}`)
}

/** Who wants which token for how much money. */
export async function readWish(world: World, args: Arguments) {
  const [uuid, code] = [args.text('receive_token_uuid'), args.text('currency_code')]
  const [serverId, tokenId = ''] = uuid.split(':')
  const chain = world.chains.find(chain => chain.serverId === serverId)
  if (!chain || !buyableIds(chain).includes(tokenId)) refuse(`nobody sells ${uuid}`)
  const currency = CURRENCIES.find(({id}) => id === code) ?? refuse(`nobody takes ${code}`)
  const token: Token = await findToken(chain, tokenId)
  return {buyer: args.address('user_addr'), chain, token, currency, paid: args.number('usd_amount', 0)}
}

/** What the provider gives, in the token's smallest unit. Nothing for a sum outside its range. */
export function offerOf({fee, least, most}: Provider, {paid, currency, token}: Wish): bigint | undefined {
  const dollars = paid * currency.dollars
  if (dollars < least || dollars > most) return undefined
  return parseUnits(((dollars * (1 - fee)) / token.price).toFixed(6), token.decimals)
}

function refuse(reason: string): never {
  throw new ApiError(reason)
}

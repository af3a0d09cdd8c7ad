import type {TokenEntity} from '@/core/foundation/api/records/tokens'
import type {LocalChain} from '../chain/LocalChain'
import {logoUrl} from './drawLogo'
import {listExchangesTaking} from './parties/exchanges'
import {type Token, tokenItem} from './tokens'
import type {World} from './World'

/** Made up: every token that everybody knows counts as having this many units. */
const SUPPLY = 120_000_000
const ABOUT_PLAY_MONEY =
  'Every new address receives some, so that a fresh wallet has something to send and to trade. It is worth nothing anywhere else.'
const SITES = [
  {name: 'Coin Atlas', host: 'atlas.example'},
  {name: 'Market Almanac', host: 'almanac.example'},
]

/** Who stands behind a token. Nobody does behind one that is not known to everybody. */
export function identityOf(world: World, chain: LocalChain, token?: Token): TokenEntity {
  if (!token?.isCore) return {}
  const exchanges = listExchangesTaking(world, chain, token.id)
  return {
    description: `${token.name} is play money of the local network. ${ABOUT_PLAY_MONEY}`,
    domain_id: `${token.symbol.toLowerCase()}.example`,
    is_domain_verified: true,
    fdv: token.price * SUPPLY,
    listed_sites: SITES.map(({name, host}) => ({name, url: `https://${host}`, logo_url: logoUrl(world, name)})),
    cex_list: exchanges.map(exchange => ({...exchange, site_url: `https://${exchange.id}.example`})),
    ...bridgeOf(world, chain, token),
  }
}

/** Play Dollar is issued on the first chain, and counts as bridged to the others. */
function bridgeOf(world: World, chain: LocalChain, token: Token): TokenEntity {
  const [home] = world.chains
  if (!home || chain === home || token.id !== chain.contracts.dollar) return {}
  const origin_token = tokenItem(world, home, {...token, id: home.contracts.dollar})
  return {domain_id: 'bridge.example', bridge_ids: ['play_bridge'], origin_token}
}

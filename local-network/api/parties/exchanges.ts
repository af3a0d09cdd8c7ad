import type {Address} from 'viem'
import type {AddrDescription, Cex} from '@/core/foundation/api/records/addresses'
import type {LocalChain} from '../../chain/LocalChain'
import {PARTIES} from '../../chain/parties'
import {logoUrl} from '../drawLogo'
import type {World} from '../World'

/** Centralised exchanges. Wallets have colours for these ids. */
const EXCHANGES = {binance: 'Binance', coinbase: 'Coinbase', okx: 'OKX', kraken: 'Kraken'}

export const listExchanges = (world: World): Cex[] =>
  Object.entries(EXCHANGES).map(([id, name]) => ({id, name, logo_url: logoUrl(world, name)}))

/** The sample addresses belong to the first exchange. */
export function findExchange(world: World, address: Address): AddrDescription['cex'] {
  const [first] = listExchanges(world)
  const is_deposit = address === PARTIES.exchangeDeposit
  return first && (is_deposit || address === PARTIES.exchangeWallet) ? {...first, is_deposit} : null
}

/** Every exchange takes a chain's coin and Play Dollar, and nothing else. */
export const listExchangesTaking = (world: World, {serverId, contracts}: LocalChain, tokenId: string): Cex[] =>
  [serverId, contracts.dollar].includes(tokenId.toLowerCase()) ? listExchanges(world) : []

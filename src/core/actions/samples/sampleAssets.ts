import {BigNumber} from 'bignumber.js'
import type {ReceiveTokenItem} from '@/core/foundation/api/records/actions'
import type {NFTCollection, NFTItem} from '@/core/foundation/api/records/nfts'
import type {TokenItem} from '@/core/foundation/api/TokenItem'

const TOKENS = {
  ETH: {id: 'eth', name: 'Ether', decimals: 18, price: 2000},
  WETH: {id: '0xe7e1000000000000000000000000000000000001', name: 'Wrapped Ether', decimals: 18, price: 2000},
  USDC: {id: '0x05dc000000000000000000000000000000000002', name: 'USD Coin', decimals: 6, price: 1},
  DAI: {id: '0x0da1000000000000000000000000000000000003', name: 'Dai', decimals: 18, price: 1},
}

type TokenSymbol = keyof typeof TOKENS

export function sampleToken(symbol: TokenSymbol, amount: number, changes: Partial<TokenItem> = {}) {
  const token = TOKENS[symbol]
  const rawAmount = new BigNumber(amount).shiftedBy(token.decimals)
  return {
    ...token,
    chain: 'eth',
    symbol,
    display_symbol: null,
    optimized_symbol: symbol,
    logo_url: '',
    amount,
    raw_amount: rawAmount.toFixed(),
    raw_amount_hex_str: `0x${rawAmount.toString(16)}`,
    time_at: 0,
    is_core: true,
    is_verified: true,
    is_wallet: true,
    ...changes,
  }
}

/** What a trade promises to deliver. */
export function atLeast(symbol: TokenSymbol, minimum: number, changes?: Partial<TokenItem>): ReceiveTokenItem {
  const token = sampleToken(symbol, minimum, changes)
  return {...token, min_amount: minimum, min_raw_amount: String(token.raw_amount)}
}

export const SAMPLE_COLLECTION: NFTCollection = {
  id: '0xfe24000000000000000000000000000000000004',
  chain: 'eth',
  name: 'Forest Ferns',
  floor_price: 0.4,
  floor_price_token: sampleToken('ETH', 0),
  is_verified: true,
}

export function sampleNFT(number: number, collection: Partial<NFTCollection> = {}): NFTItem {
  return {
    id: `fern-${number}`,
    chain: 'eth',
    contract_id: SAMPLE_COLLECTION.id,
    contract_name: SAMPLE_COLLECTION.name,
    inner_id: String(number),
    name: `Fern #${number}`,
    amount: 1,
    content: '',
    collection: {...SAMPLE_COLLECTION, ...collection},
  }
}

import type {Address} from 'viem'

/** What a chain does not know about itself: names and prices in dollars. */
export interface ChainFacts {
  id: number
  /** The remote API's name of the chain, and the id of its coin in token records. */
  serverId: string
  /** The wallet's name of the chain. */
  enum: string
  name: string
  coin: {symbol: string; name: string; price: number; dayChange: number}
  /** Where wallets expect the coin as a token. */
  wrappedCoin: Address
  eip1559: boolean
}

export const CHAINS: readonly ChainFacts[] = [
  {
    id: 1,
    serverId: 'eth',
    enum: 'ETH',
    name: 'Ethereum',
    coin: {symbol: 'ETH', name: 'Ether', price: 3000, dayChange: 0.021},
    wrappedCoin: '0xc02aaa39b223fe8d0a0e5c4f27ead9083c756cc2',
    eip1559: true,
  },
  {
    id: 56,
    serverId: 'bsc',
    enum: 'BSC',
    name: 'BNB Chain',
    coin: {symbol: 'BNB', name: 'BNB', price: 600, dayChange: -0.008},
    wrappedCoin: '0xbb4cdb9cbd36b01bd1cbaebf2de08d9173bc095c',
    eip1559: false,
  },
]

/** A network that the remote API does not serve. It stands in the public list, and people add it by hand. */
export const CUSTOM_CHAIN: ChainFacts = {
  id: 31337,
  serverId: 'custom_31337',
  enum: 'CUSTOM_31337',
  name: 'Play Network',
  coin: {symbol: 'PLAY', name: 'Play Coin', price: 10, dayChange: 0},
  wrappedCoin: '0x4200000000000000000000000000000000000006',
  eip1559: false,
}

export interface TokenFacts {
  symbol: string
  name: string
  decimals: number
  price: number
  /** Of the price, as a fraction. */
  dayChange: number
}

export const TOKENS = {
  dollar: {symbol: 'PUSD', name: 'Play Dollar', decimals: 6, price: 1, dayChange: 0},
  leaf: {symbol: 'LEAF', name: 'Play Leaf', decimals: 18, price: 2.5, dayChange: 0.064},
} as const satisfies Record<string, TokenFacts>

/*
 * Lists the swap aggregators and the chains each one trades on, and derives from them the chains
 * where swapping is offered. Adding a chain to any list therefore offers swapping there. Taking it
 * out of its last list, as with RONIN under kyberswap, makes SwapService forget it as a stored
 * choice.
 */
import type {ChainEnum} from '@/core/foundation/chains/Chain'

/** Ids of the exchanges' aggregators, as the remote API knows them. */
export const DEX_ENUM = {
  ONEINCH: '1inch_v6',
  PARASWAP: 'paraswap',
  ZEROXAPI: 'matcha',
  OPENOCEAN: 'openocean',
  UNISWAP: 'uniswap3',
  /** No exchange: a chain's own coin against its wrapped form. */
  WRAPTOKEN: 'WrapToken',
  KYBERSWAP: 'kyberswap',
  PARASWAPV6: 'paraswap_v6',
  ODOS: 'odos',
  ZEROXAPIV2: 'matcha_v2',
  MAGPIE: 'magpie',
  FERNO: 'ferno',
} as const

/**
 * The union of the id strings, such as "odos", not of the keys such as ODOS.
 */
export type DexId = (typeof DEX_ENUM)[keyof typeof DEX_ENUM]

/** Where each aggregator trades, by enum of the chain. */
export const DEX_SUPPORT_CHAINS: Readonly<Partial<Record<DexId, readonly ChainEnum[]>>> = {
  [DEX_ENUM.WRAPTOKEN]: chains(
    'ETH POLYGON BSC OP FTM AVAX ARBITRUM KLAY GNOSIS CRO AURORA LINEA BASE ERA PZE SCRL MODE MANTLE SONIC BLAST METIS MANTA TAIKO INK BERA',
  ),
  [DEX_ENUM.ONEINCH]: chains('ETH POLYGON BSC OP AVAX ARBITRUM GNOSIS BASE ERA LINEA'),
  [DEX_ENUM.PARASWAP]: chains('ETH POLYGON BSC AVAX OP ARBITRUM FTM BASE'),
  [DEX_ENUM.ZEROXAPI]: chains('ETH POLYGON BSC OP FTM AVAX ARBITRUM BASE'),
  [DEX_ENUM.OPENOCEAN]: chains('ETH POLYGON BSC OP FTM AVAX ARBITRUM CRO BASE GNOSIS SONIC MANTLE BERA SCRL UNI'),
  [DEX_ENUM.KYBERSWAP]: chains('ETH OP ARBITRUM BSC AVAX POLYGON AURORA LINEA BASE SONIC MANTLE BERA SCRL RONIN'),
  [DEX_ENUM.PARASWAPV6]: chains('ETH POLYGON BSC AVAX OP ARBITRUM BASE GNOSIS'),
  [DEX_ENUM.ODOS]: chains('ETH OP BSC POLYGON FTM ERA MANTLE BASE ARBITRUM AVAX LINEA SCRL MODE'),
  [DEX_ENUM.ZEROXAPIV2]: chains('ETH POLYGON ARBITRUM BASE OP BSC AVAX BERA UNI SCRL'),
  [DEX_ENUM.MAGPIE]: chains(
    'ETH OP ARBITRUM BSC AVAX FTM POLYGON BASE PZE SONIC BLAST MANTA METIS SCRL ERA LINEA INK BERA TAIKO UNI ABS',
  ),
  [DEX_ENUM.FERNO]: chains('ETH'),
}

/** Where swapping is offered. */
export const SWAP_SUPPORT_CHAINS: readonly ChainEnum[] = [...new Set(Object.values(DEX_SUPPORT_CHAINS).flat())]

/**
 * Turns "ETH OP" into ETH and OP. The names must be separated by exactly one space, since a double
 * one would add an empty name. It stays a function declaration because the table above calls it
 * while the module loads, before a const down here would be set.
 */
function chains(names: string): readonly ChainEnum[] {
  return names.split(' ')
}

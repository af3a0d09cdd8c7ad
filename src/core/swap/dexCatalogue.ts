import {SWAP_LOGOS} from '@/assets/swapLogos'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {DEX_ENUM, DEX_SUPPORT_CHAINS, type DexId} from '@/core/trade/dexes'

export interface Dex {
  readonly id: DexId
  readonly name: string
  /** The address of a picture. */
  readonly logo: string
  readonly chains: readonly ChainEnum[]
}

/** The aggregators that are asked for quotes, in the order in which they are asked. */
export const DEX_LIST: readonly Dex[] = [
  row(DEX_ENUM.ZEROXAPI, '0x', SWAP_LOGOS.zeroX),
  row(DEX_ENUM.PARASWAP, 'ParaSwap', SWAP_LOGOS.paraSwap),
  row(DEX_ENUM.ONEINCH, '1inch', SWAP_LOGOS.oneInch),
  row(DEX_ENUM.OPENOCEAN, 'OpenOcean', SWAP_LOGOS.openOcean),
  row(DEX_ENUM.KYBERSWAP, 'KyberSwap', SWAP_LOGOS.kyberSwap),
  row(DEX_ENUM.PARASWAPV6, 'ParaSwap', SWAP_LOGOS.paraSwap),
  row(DEX_ENUM.ODOS, 'Odos', SWAP_LOGOS.odos),
  row(DEX_ENUM.ZEROXAPIV2, '0x', SWAP_LOGOS.zeroX),
  row(DEX_ENUM.MAGPIE, 'Fly', SWAP_LOGOS.fly),
]

export const DEX = byId(DEX_LIST)

/** Whatever a quote can come from: the aggregators, and the contract that wraps a chain's coin. */
export const DEX_WITH_WRAP = byId([...DEX_LIST, row(DEX_ENUM.WRAPTOKEN, 'Wrap Contract', SWAP_LOGOS.wrap)])

function row(id: DexId, name: string, logo: string): Dex {
  return {id, name, logo, chains: DEX_SUPPORT_CHAINS[id] ?? []}
}

function byId(rows: readonly Dex[]): Readonly<Record<string, Dex | undefined>> {
  return Object.fromEntries(rows.map(dex => [dex.id, dex]))
}

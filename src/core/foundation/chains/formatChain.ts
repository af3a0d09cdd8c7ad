/*
 * Prepares chain data for display: a balance record gains the logos of the chain that its
 * `community_id` names, and a chain is turned into a token record for its own coin.
 */
import type {ChainBalance} from '../api/records/balances'
import type {TokenItem} from '../api/TokenItem'
import type {Chain} from './Chain'
import {findChainByID} from './findChain'

type ChainItem = Pick<ChainBalance, 'community_id' | 'logo_url'>

export type DisplayChain<T extends ChainItem = ChainBalance> = T & {logo: string; whiteLogo: string | undefined}

/** Adds the logos that the wallet knows for the chain. */
export function formatChain<T extends ChainItem>(item: T): DisplayChain<T> {
  const chain = findChainByID(item.community_id)
  // An unknown chain keeps the item's own logo, but its `whiteLogo` is undefined.
  return {...item, logo: chain?.logo || item.logo_url, whiteLogo: chain?.whiteLogo}
}

/** The chain's own coin, none of it held. */
export function makeTokenFromChain(chain: Chain): TokenItem {
  // `chain` takes the server id, the key that token records use, not the enum.
  return {
    id: chain.nativeTokenAddress,
    decimals: chain.nativeTokenDecimals,
    logo_url: chain.nativeTokenLogo,
    symbol: chain.nativeTokenSymbol,
    display_symbol: chain.nativeTokenSymbol,
    optimized_symbol: chain.nativeTokenSymbol,
    name: chain.nativeTokenSymbol,
    is_core: true,
    is_verified: true,
    is_wallet: true,
    amount: 0,
    price: 0,
    chain: chain.serverId,
    time_at: 0,
  }
}

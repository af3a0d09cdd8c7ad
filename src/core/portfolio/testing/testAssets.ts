/*
 * Builds small records of tokens in positions, protocols, NFTs and token settings for tests.
 * `protocolOf` goes through `positionOf`, which makes its tokens with `tokenOf`. Where a builder
 * takes `changes`, they are spread last, so they replace whole fields of the defaults and merge
 * nothing inside them.
 */
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import type {ComplexProtocol, PortfolioItem} from '@/core/foundation/api/records/protocols'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import type {UserTokenSettings} from '@/core/preferences/preferenceStore'

/** For tests: a position that holds one token for each of these values. */
export function positionOf(id: string, values: number[], changes: Partial<PortfolioItem> = {}): PortfolioItem {
  // Each value becomes an amount, and the index makes the id: `[5, 7]` gives `token0` with 5 and
  // `token1` with 7.
  const asset_token_list = values.map((amount, index) => tokenOf(`token${index}`, {amount}))
  return {name: id, pool: {id}, asset_token_list, update_at: 1, ...changes}
}

/** For tests: a project with one position of this value. */
export function protocolOf(id: string, value: number, chain = 'eth'): ComplexProtocol {
  // `positionOf` sums up nothing, so the net value has to be given beside the token.
  const portfolio_item_list = [positionOf('pool', [value], {stats: {net_usd_value: value}})]
  return {id, chain, name: id, site_url: '', logo_url: '', portfolio_item_list}
}

export function nftOf(id: string, changes: Partial<NFTItem> = {}): NFTItem {
  const names = {name: id, contract_id: '0xart', contract_name: 'Art', inner_id: id}
  return {id, chain: 'eth', ...names, amount: 1, content: '', is_core: true, ...changes}
}

export function settingsOf(changes: Partial<UserTokenSettings> = {}): UserTokenSettings {
  const tokens = {pinedQueue: [], foldTokens: [], unfoldTokens: [], includeDefiAndTokens: [], excludeDefiAndTokens: []}
  return {...tokens, foldNfts: [], unfoldNfts: [], foldDefis: [], unFoldDefis: [], ...changes}
}

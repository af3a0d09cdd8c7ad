/*
 * Merges the lists of several addresses into one list of tokens, projects or NFTs. `holdersOf`
 * groups equal assets over the addresses, and each group becomes one asset with summed figures,
 * sorted with the largest first. Tokens and projects also get a new threshold for folding, since
 * what is small for one address may not be small in the sum. Other tags, such as pins and manual
 * folds, are taken from the first holder, so the lists must be tagged beforehand.
 */
import {formatAmount} from '@/core/foundation/format/amounts'
import {formatNetworth} from '@/core/foundation/format/numbers'
import {groupBy, largestFirst} from '@/core/foundation/lists'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import type {DisplayLists, UserTokenSettings} from '@/core/preferences/preferenceStore'
import type {AssetKind, ShownAssets} from '../assetKinds'
import type {ProjectFields} from '../defi/DisplayedProject'
import {getDisplayedPortfolioUsdValue} from '../display/foldTotals'
import {miniFoldThreshold} from '../display/miniFold'
import type {TaggedNft} from '../nfts/tagNfts'
import {sumOf} from '../sumOf'
import {keysOfTokens, tokenKey} from '../tokens/tagTokens'

/** A list is missing until it is known. */
export type AddressAssets = {[Kind in AssetKind]?: ShownAssets[Kind][]}

/** By lower-case address. */
export type AssetsMap = Readonly<Record<string, AddressAssets>>

// A combined asset is a copy of the first address's, with the sums of all addresses that hold it.

export interface CombinedToken extends TaggedToken {
  totalAmount: number
  totalUsdValue: number
  fromAddress: {address: string; amount: number}[]
}

export interface CombinedProject extends ProjectFields {
  totalUsdValue: number
  fromAddress: {address: string}[]
  /**
   * Tells that size folds the project, whether or not the person folded it as well.
   */
  _isMiniFold: boolean
}

export interface CombinedNft extends TaggedNft {
  totalAmount: number
  fromAddress: {address: string}[]
}

/** What is small is decided anew from the sums, in the order in which the tokens were met. */
export function combinedTokens(map: AssetsMap, {unfoldTokens}: DisplayLists): CombinedToken[] {
  const tokens = holdersOf(map, 'tokens', tokenKey).map((holders): CombinedToken => {
    // `sumOf` adds as BigNumber, so 0.1 and 0.2 make 0.3; only the result becomes a float.
    const totalAmount = sumOf(holders, ({asset}) => asset.amount).toNumber()
    const totalUsdValue = sumOf(holders, ({asset}) => asset._usdValue).toNumber()
    return {
      ...holders[0].asset,
      totalAmount,
      totalUsdValue,
      _usdValue: totalUsdValue,
      _usdValueStr: formatNetworth(totalUsdValue),
      _amountStr: formatAmount(totalAmount),
      fromAddress: holders.map(({address, asset}) => ({address, amount: asset.amount})),
    }
  })

  // Tokens that are not core neither count towards the threshold nor have their fold changed.
  const core = tokens.filter(token => token.is_core)
  // Has to run before the sorting below, because the answer depends on the index of the first
  // small value.
  const threshold = miniFoldThreshold(core.map(token => token.totalUsdValue))
  const unfolded = new Set(keysOfTokens(unfoldTokens))
  for (const token of core) {
    // A skipped token keeps the fold tags that it brought from its first holder. Without a
    // threshold that goes for all of them.
    if (threshold === undefined || token._isPined || token._isManualFold || unfolded.has(tokenKey(token))) continue
    // Writing to the token is possible because the spread above made a new object; the list in the
    // map stays unchanged.
    token._isFold = token.totalUsdValue < threshold
    token._isMiniFold = token._isFold
  }
  return largestFirst(tokens, token => token.totalUsdValue)
}

/** The person's choice folds a combined project, or else its size. */
export function combinedProtocols(
  map: AssetsMap,
  {unFoldDefis}: Pick<UserTokenSettings, 'unFoldDefis'>,
): CombinedProject[] {
  const projects = holdersOf(map, 'portfolios', project => project.id)
    .filter(([first]) => first.asset.id)
    .map(holders => {
      // Summed from the positions and not from each project's net worth, so that a debt at one
      // address does not lower what another holds.
      const totalUsdValue = sumOf(holders, ({asset}) => getDisplayedPortfolioUsdValue(asset._portfolios)).toNumber()
      const fromAddress = holders.map(({address}) => ({address}))
      return {...holders[0].asset, totalUsdValue, _netWorth: formatNetworth(totalUsdValue), fromAddress}
    })

  const threshold = miniFoldThreshold(projects.map(project => project.totalUsdValue))
  return largestFirst(projects, project => project.totalUsdValue).map(project => {
    // Being in `unFoldDefis` shields a project only from folding by size; a manual fold still wins
    // in the next line.
    const isSmall = threshold !== undefined && project.totalUsdValue < threshold && !unFoldDefis.includes(project.id)
    return {...project, _isFold: project._isManualFold || isSmall, _isMiniFold: isSmall}
  })
}

export function combinedNFTs(map: AssetsMap): CombinedNft[] {
  const nfts = holdersOf(map, 'nfts', ({chain, id, name}) => [chain, id, name].join('-')).map(holders => {
    const totalAmount = sumOf(holders, ({asset}) => asset.amount).toNumber()
    const fromAddress = holders.map(({address}) => ({address}))
    // `amount` is replaced too, so code that counts copies by it, such as `getAllNftCount`, gets
    // the sum.
    return {...holders[0].asset, totalAmount, amount: totalAmount, fromAddress}
  })
  return largestFirst(nfts, nft => nft.totalAmount)
}

/** For each asset, who holds it. An address that the map has in two spellings counts once. */
function holdersOf<Kind extends AssetKind>(map: AssetsMap, kind: Kind, keyOf: (asset: ShownAssets[Kind]) => string) {
  const spellings = groupBy(Object.entries(map), ([address]) => address.toLowerCase())
  // The pattern takes only the first entry of each group of spellings, so the list under a second
  // spelling is ignored and not added.
  const holdings = [...spellings.values()].flatMap(([[address, assets]]) => {
    const list: readonly ShownAssets[Kind][] = assets[kind] ?? []
    return list.map(asset => ({address, asset}))
  })
  // A group exists only because an asset was put in it, so callers can read `holders[0]` without a
  // check.
  return [...groupBy(holdings, ({asset}) => keyOf(asset)).values()]
}

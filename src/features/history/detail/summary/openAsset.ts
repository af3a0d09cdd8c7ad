import type {Account} from '@/core/accounts/Account'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {Asset} from '@/core/history/detail/Detail'
import {ensureAbstractPortfolioToken} from '@/core/portfolio/tokens/walletTokens'

export interface AssetOwner {
  isSingleAddress: boolean
  account: Account | undefined
}

/** What opens the asset's own screen. A collection has none, and neither has an asset without a record. */
export function openerOf(asset: Asset, owner: AssetOwner): (() => void) | undefined {
  if (asset.type === 'token') {
    const {token} = asset
    if (!token) return undefined
    return () =>
      naviPush(RootNames.TokenDetail, {...owner, token: ensureAbstractPortfolioToken(token), needUseCacheToken: true})
  }
  const nft = asset.type === 'nft' ? asset.nft : undefined
  return nft && (() => naviPush(RootNames.NftDetail, {...owner, token: nft}))
}

import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {navigate, naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {AssetOwner} from '@/core/foundation/navigation/RouteParams'
import {ensureAbstractPortfolioToken} from '@/core/portfolio/tokens/walletTokens'

/** A second tap opens no second screen. */
export function openTokenDetail(token: TokenItem, owner?: AssetOwner) {
  navigate(RootNames.TokenDetail, paramsOf(token, owner))
}

/** From the detail of one token to that of another, which lies over it. */
export function pushTokenDetail(token: TokenItem) {
  naviPush(RootNames.TokenDetail, paramsOf(token))
}

function paramsOf(token: TokenItem, owner?: AssetOwner) {
  return {...owner, token: ensureAbstractPortfolioToken(token), needUseCacheToken: true}
}

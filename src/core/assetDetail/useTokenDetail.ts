import type {UseQueryResult} from '@tanstack/react-query'
import type {ListStatus} from '@/core/accounts/list/loadedListAtom'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {usePayerOf} from '@/core/accounts/scenes/usePayerOf'
import {preferenceService} from '@/core/container'
import {isSameAddress} from '@/core/foundation/format/address'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import {useUserTokenSettings} from '@/core/portfolio/display/useUserTokenSettings'
import {tokenKey} from '@/core/portfolio/tokens/tagTokens'
import {relatedProjects, tokenHoldings} from './holders'
import {useCachedAmounts, useFreshToken, useUncachedAmounts} from './holdingReads'
import {withTokenTags} from './presentTags'
import {useCachedAssets} from './useCachedAssets'

/**
 * A token with its present price, and who holds it: one account, or all own ones. Both are asked for again when the
 * screen comes back to the front, since the person may have sent or swapped meanwhile.
 */
export function useTokenDetail(params: RouteParams['TokenDetail'], isInFront = true) {
  const {token: given, needUseCacheToken, isSingleAddress} = params
  const {list: ownAccounts, top10Addresses} = useAccountInfo()
  const payerOf = usePayerOf()
  const {tokens, assetsMap, refreshing} = useCachedAssets('portfolios')
  const {userTokenSettings} = useUserTokenSettings()
  const account = params.account ?? ownAccounts[0] ?? preferenceService.getFallbackAccount() ?? undefined
  const combined = needUseCacheToken ? tokens.find(token => tokenKey(token) === tokenKey(given)) : undefined
  const token = withTokenTags(combined ?? given, userTokenSettings)
  const fresh = useFreshToken(account?.address, token, isInFront)
  const cached = useCachedAmounts(top10Addresses, token)
  const others = top10Addresses.filter(address => !isSameAddress(address, account?.address))
  const uncached = useUncachedAmounts(isSingleAddress ? [] : others, token, isInFront)

  // Only the list of one address hands over that address's amount. Any other is a transfer's, or another address's.
  const ownAmount = fresh.data?.amount ?? (isSingleAddress && !needUseCacheToken ? given.amount : undefined)
  const amounts = [
    ...(account && ownAmount !== undefined ? [{address: account.address, amount: ownAmount}] : []),
    ...(cached.data ?? combined?.fromAddress ?? []),
    ...(uncached.data ?? []),
  ]
  const single = isSingleAddress && account ? [account] : undefined
  const [ofSingle] = tokenHoldings(single ?? [], amounts)
  // When the one account holds none, the list names the own accounts that do.
  const amountList = ofSingle ? [ofSingle] : tokenHoldings(ownAccounts, amounts)
  const isHolder = amountList.some(holding => isSameAddress(holding.account.address, params.account?.address))
  const holder = isHolder ? account : (amountList[0]?.account ?? account)

  // A price and its change are of one moment.
  const {price, price_24h_change} = fresh.data?.price ? fresh.data : token

  return {
    account,
    /** For whom the token is sent or swapped. Among all addresses that is one that holds it. */
    payer: isSingleAddress ? account : (payerOf(holder?.address) ?? holder),
    /** In lower case. */
    shownAddresses: single ? single.map(({address}) => address.toLowerCase()) : top10Addresses,
    token: {...token, price, price_24h_change, amount: ofSingle?.amount ?? 0},
    risk: riskOf([given, token, fresh.data]),
    amountList,
    holdingStatus: holdingStatus([cached, uncached], fresh, amountList.length > 0),
    reloadHoldings: () => Promise.all([cached.refetch(), uncached.refetch(), account && fresh.refetch()]),
    relateDefiList: relatedProjects(assetsMap, single ?? ownAccounts, token),
    refreshing,
  }
}

/** The cache, or an old transaction, may know a token only from before it was found out: the worst word counts. */
function riskOf(records: readonly (Pick<TaggedToken, 'is_verified' | 'is_suspicious'> | undefined)[]) {
  if (records.some(record => record?.is_verified === false)) return 'fake'
  return records.some(record => record?.is_suspicious) ? 'suspicious' : undefined
}

/** That nobody holds the token is certain only when every read has answered. */
function holdingStatus(ofMany: readonly UseQueryResult[], fresh: UseQueryResult, hasHolders: boolean): ListStatus {
  const reads = hasHolders ? ofMany : [...ofMany, fresh]
  if (reads.some(read => read.isError)) return 'error'
  return reads.some(read => read.isLoading) ? 'pending' : 'success'
}

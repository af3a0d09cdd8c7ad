/*
 * Brings together a token's price chart, holdings, related projects, contract facts and history in
 * one scrolling page, with the actions fixed below it. useTokenDetail supplies the holdings and
 * the accounts, while a separate query loads the facts about the token itself. The chart reports
 * its direction back, and that colours the backdrop behind the page.
 */
import {useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import type {RelatedProject} from '@/core/assetDetail/holders'
import {useTokenDetail} from '@/core/assetDetail/useTokenDetail'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import {tokenKey} from '@/core/portfolio/tokens/tagTokens'
import {useTokenEntity} from '@/core/portfolio/tokens/useTokenEntity'
import {RiskTokenTips} from '@/features/tokens/RiskTokenTips'
import {TokenPriceChart} from '@/features/tokens/TokenPriceChart'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {TrendBackdrop} from '@/ui/components/TrendBackdrop'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useIsInFront} from '@/ui/navigation/useIsInFront'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {useDetailHeader} from './parts/useDetailHeader'
import {HistoryList} from './token/HistoryList'
import {IssuerAndListSite} from './token/IssuerAndListSite'
import {RelatedDeFi} from './token/RelatedDeFi'
import {TokenActions} from './token/TokenActions'
import {TokenArea} from './token/TokenArea'
import {TokenChainAndContract} from './token/TokenChainAndContract'
import {TokenDetailHeaderArea, TokenMenu} from './token/tokenHeader'

/** How far the glow reaches below the header. */
const BACKDROP_DEPTH = 150

/** Everything about one token, and the ways to send and to swap it. */
export function TokenDetailScreen() {
  const {token, ...params} = useRouteParams<'TokenDetail'>()
  // The key makes React build a new page when the route changes to another token, so state such as
  // `isUp` does not carry over from the previous one.
  return (
    <NormalScreenContainer2024 type="bg1">
      {token && <TokenDetail key={tokenKey(token)} {...params} token={token} />}
    </NormalScreenContainer2024>
  )
}

function TokenDetail(params: RouteParams['TokenDetail']) {
  const {isSingleAddress} = params
  // `token` here is the one the hook returns, and the page uses it in place of the route's.
  const {token, account, amountList, relateDefiList, ...detail} = useTokenDetail(params, useIsInFront())
  const entity = useTokenEntity(token._tokenId, token.chain)
  const {safeOffHeader} = useSafeSizes()
  // Starts as a rise, so the backdrop shows no loss until the chart calls `onUpChange`.
  const [isUp, setIsUp] = useState(true)
  // The menu appears just when `amountList` has entries. This call has to stay above the early
  // return below, because React needs the same hooks in each render.
  useDetailHeader(
    <TokenDetailHeaderArea token={token} isRefreshing={detail.refreshing} />,
    amountList.length ? <TokenMenu token={token} /> : null,
  )
  // In single-address mode the page has nothing to show without its account. In the other mode a
  // missing account is accepted.
  if (isSingleAddress && !account) return null

  // Passes on the token's id, so that the project's screen knows which token the person came from.
  const handleGoDeFi = (data: RelatedProject) =>
    naviPush(RootNames.DeFiDetail, {data, isSingleAddress, account, relateTokenId: token._tokenId})

  // The backdrop comes first so that the page is drawn over it; with a header offset of 100 it is
  // 100 + 150 = 250 high. A failed entity query replaces just the issuer section, and the rest
  // stays. In TokenActions the spread comes first, so the hook's token and payer win over the
  // route's values.
  return (
    <>
      <TrendBackdrop isLoss={!isUp} height={safeOffHeader + BACKDROP_DEPTH} />
      <ScrollView contentContainerStyle={styles.content}>
        {detail.risk && (
          <View style={styles.risk}>
            <RiskTokenTips isDanger={detail.risk === 'fake'} />
          </View>
        )}
        <TokenPriceChart {...{token, isSingleAddress, amountList, relateDefiList}} onUpChange={setIsUp} />
        <TokenArea
          symbol={token.symbol}
          amountList={amountList}
          status={detail.holdingStatus}
          onRetry={detail.reloadHoldings}
        />
        <RelatedDeFi deFiList={relateDefiList} symbol={token.symbol} handleGoDeFi={handleGoDeFi} />
        <TokenChainAndContract token={token} tokenEntity={entity.data} />
        {entity.isLoadingError ? (
          <LoadFailure onRetry={entity.refetch} style={styles.failure} />
        ) : (
          <IssuerAndListSite tokenEntity={entity.data} entityLoading={entity.isPending} />
        )}
        <HistoryList
          token={token}
          addresses={detail.shownAddresses}
          finalAccount={account}
          isForMultipleAddress={!isSingleAddress}
        />
      </ScrollView>
      <TokenActions {...params} token={token} account={detail.payer} />
    </>
  )
}

/**
 * The content has no side padding of its own, so the risk notice brings 16 and the other parts set
 * theirs.
 */
const styles = StyleSheet.create({
  content: {paddingTop: 8, paddingBottom: 24},
  risk: {paddingHorizontal: 16, paddingBottom: 12},
  failure: {marginTop: 8},
})

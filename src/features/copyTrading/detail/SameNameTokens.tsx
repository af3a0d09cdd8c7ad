/*
 * Lists the tokens that share a name with the given one, with the liquidity of each for
 * comparison. The query's state decides what is drawn: failure first, then an empty result, then
 * the list with placeholder rows until data arrives. A press on another token opens its detail.
 */
import {useTranslation} from 'react-i18next'
import {ScrollView} from 'react-native'
import {openTradingDetail} from '@/core/copyTrading/copyTradingRoutes'
import {type TradingToken, tokenKey} from '@/core/copyTrading/TradingToken'
import {useSameNameTokens} from '@/core/copyTrading/tokenDetail'
import {formatUsdValueKMB} from '@/core/portfolio/display/formatUsdValueKMB'
import {ColumnTitles} from '@/ui/components/ColumnTitles'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {useFailureToast} from '@/ui/hooks/useFailureToast'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {EmptyList} from '../parts/EmptyList'
import {pageColor} from '../parts/looks'
import {LoadingRows} from '../parts/placeholders'
import {SkeletonSameNameToken, TokenCard} from '../parts/TokenCard'

/** Tokens that are easily taken for this one. */
export function SameNameTokens({token}: {token: TradingToken}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {data: tokens, error, refetch} = useSameNameTokens(token)
  useFailureToast(error)
  // Tested before the data, so an error replaces the list even if tokens from an earlier load are
  // still present.
  if (error) return <LoadFailure onRetry={refetch} style={styles.failure} />
  // Only a loaded, empty list ends here. Undefined means no data yet and falls through to the
  // placeholders below.
  if (tokens?.length === 0) return <EmptyList text={t('page.copyTrading.noOtherTokensWithSameName')} />
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <ColumnTitles left={t('page.copyTrading.token')} right={t('page.copyTrading.Liquidity')} style={styles.titles} />
      {!tokens && <LoadingRows count={6} Row={SkeletonSameNameToken} />}
      {tokens?.map(namesake => {
        // The result may include the token being viewed. It is matched by key, since the two
        // objects can come from different requests, and then gets a badge and no press handler.
        const isShown = tokenKey(namesake) === tokenKey(token)
        // The type check, unlike a truth test, lets a liquidity of 0 through as a figure; only a
        // missing one becomes a dash.
        return (
          <TokenCard
            key={tokenKey(namesake)}
            token={namesake}
            symbol={namesake.symbol}
            badge={isShown ? t('page.copyTrading.currentToken') : undefined}
            value={typeof namesake.liquidity === 'number' ? formatUsdValueKMB(namesake.liquidity) : '-'}
            onPress={isShown ? undefined : () => openTradingDetail(namesake)}
          />
        )
      })}
    </ScrollView>
  )
}

const getStyle = createGetStyles2024(theme => ({
  page: {backgroundColor: pageColor(theme)},
  content: {padding: 16},
  // Below the toast that tells the reason.
  failure: {marginTop: 64},
  titles: {marginBottom: 8},
}))

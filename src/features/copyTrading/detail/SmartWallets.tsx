/*
 * Shows the recent buys of a token as a list that loads more on scrolling, under a card of totals.
 * One hook result supplies both: the header reads its stats, the rows its items, and the footer
 * its loading and error state. The footer therefore carries the first load, further loads, failure
 * and emptiness alike.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {TradingToken} from '@/core/copyTrading/TradingToken'
import {buyKey, useRecentBuys} from '@/core/copyTrading/tokenDetail'
import {formatUsdValueKMB, formatUsdValueKMBWithSign} from '@/core/portfolio/display/formatUsdValueKMB'
import {ColumnTitles} from '@/ui/components/ColumnTitles'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {RowList} from '@/ui/components/RowList'
import {Text} from '@/ui/components/Text'
import {useFailureToast} from '@/ui/hooks/useFailureToast'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {DollarPicture} from '../parts/DollarPicture'
import {EmptyList} from '../parts/EmptyList'
import {trendColor} from '../parts/looks'
import {Bar, LoadingRows} from '../parts/placeholders'
import {SkeletonWalletItem, WalletItem} from './WalletItem'

/**
 * Derived from the hook, so the props of Footer and StatsCard follow its result.
 */
type RecentBuys = ReturnType<typeof useRecentBuys>

/** Who has bought the token, for how much, and with what result. */
export function SmartWallets({token}: {token: TradingToken}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const buys = useRecentBuys(token)
  const {items, error, isLoading} = buys
  // The toast is for a failure while rows are on screen, when the footer with its retry may be out
  // of sight. With no rows, the footer's message is enough.
  useFailureToast(items.length ? error : null)
  // An error with a wallet count of 0 means there are no totals to show, so the header is left out
  // instead of showing zeros. An error with a count of 12 keeps it.
  const isUnknown = error && !buys.stats.wallets
  return (
    <>
      {!isUnknown && (
        <View style={styles.header}>
          <StatsCard stats={isLoading ? undefined : buys.stats} />
          <ColumnTitles left={t('page.copyTrading.timeSmartWallet')} right={t('page.copyTrading.buyEarn')} />
        </View>
      )}
      <RowList
        data={items}
        keyExtractor={buyKey}
        renderItem={({item}) => <WalletItem buy={item} />}
        onEndReached={buys.loadMore}
        onEndReachedThreshold={0.3}
        ListFooterComponent={<Footer buys={buys} />}
      />
    </>
  )
}

function Footer({buys}: {buys: RecentBuys}) {
  // Loading is tested before the error, so an error kept during a retry doesn't hide the
  // placeholders. A first load gets six rows to fill the page, a further one two below the rows
  // already there.
  if (buys.isLoading || buys.isLoadingMore)
    return <LoadingRows count={buys.isLoading ? 6 : 2} Row={SkeletonWalletItem} />
  if (buys.error) return <LoadFailure onRetry={buys.retry} />
  // Reached only when nothing is loading and nothing failed, so having no items here really means
  // no buys.
  return buys.items.length ? null : <EmptyList />
}

/** Without the figures it shows their placeholders. */
function StatsCard({stats}: {stats?: RecentBuys['stats']}) {
  const {t} = useTranslation()
  const {styles, ...theme} = useTheme2024({getStyle})
  // The zeros only let the cells be built while stats is missing; the placeholders are drawn then.
  // earned has no default, so that an unknown result can be told from 0.
  const {wallets = 0, bought = 0, earned} = stats ?? {}
  // An unknown result counts as 0 for the label and reads as earned with a dash, while -5 switches
  // the label to loss.
  const cells = [
    {label: t('page.copyTrading.smartWallets'), figure: String(wallets), picture: <DollarPicture />},
    {label: t('page.copyTrading.bought'), figure: formatUsdValueKMB(bought)},
    {
      label: t((earned ?? 0) >= 0 ? 'page.copyTrading.earned' : 'page.copyTrading.loss'),
      figure: earned === undefined ? '-' : formatUsdValueKMBWithSign(earned),
      look: {color: trendColor(theme, earned)},
    },
  ]
  // The labels double as keys, so the three must differ in each language. The index test puts a
  // divider between cells but not before the first.
  return (
    <View style={styles.card}>
      {cells.map(({label, figure, picture, look}, index) => (
        <View key={label} accessible style={[styles.cell, index > 0 && styles.divided]}>
          <View style={styles.figureLine}>
            {stats ? picture : <Bar width={70} height={16} />}
            {stats && <Text style={[styles.figure, look]}>{figure}</Text>}
          </View>
          <Text style={styles.label}>{label}</Text>
        </View>
      ))}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  header: {gap: 16, paddingHorizontal: 16, paddingTop: 16, paddingBottom: 4},
  card: {flexDirection: 'row', paddingVertical: 12, borderRadius: 12, backgroundColor: colors2024['neutral-bg-2']},
  cell: {flex: 1, alignItems: 'center', gap: 2, paddingHorizontal: 4},
  divided: {borderLeftWidth: 1, borderColor: colors2024['neutral-line']},
  figureLine: {minHeight: 20, flexDirection: 'row', alignItems: 'center', gap: 4},
  figure: {...roundedFont(15, '700', 20), color: colors2024['neutral-title-1']},
  label: {...roundedFont(12, '500', 16), textAlign: 'center', color: colors2024['neutral-body']},
}))

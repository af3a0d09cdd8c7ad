/*
 * Lists the copied holdings in a bottom sheet, under a summary of their total value and profit.
 * Both come from the same profit data, so the totals and the rows belong together. A press on a
 * row opens that token's detail and closes the sheet.
 */
import {BottomSheetFlatList} from '@gorhom/bottom-sheet'
import {useTranslation} from 'react-i18next'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {openTradingDetail} from '@/core/copyTrading/copyTradingRoutes'
import {type CopyTradingProfitItem, profitDataOf, profitRatio} from '@/core/copyTrading/profit'
import {tokenKey} from '@/core/copyTrading/TradingToken'
import {useProfitData} from '@/core/copyTrading/useProfit'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {formatPercentage} from '@/core/portfolio/display/formatPercentage'
import {ColumnTitles} from '@/ui/components/ColumnTitles'
import {Text} from '@/ui/components/Text'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {BottomSheetHandlableView} from '@/ui/sheets/BottomSheetHandlableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {EmptyList} from './parts/EmptyList'
import {HoldingSummary} from './parts/HoldingSummary'
import {pageColor, trendColor} from './parts/looks'
import {TokenCard} from './parts/TokenCard'

/** What each copied token that is still held has earned. */
export function EarningDialog({onClose}: SheetProps['COPY_TRADING_EARNINGS']) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {bottom} = useSafeAreaInsets()
  // Before there is profit data, an empty set of the same shape stands in, so the sheet shows its
  // summary and the empty list without separate checks for missing data.
  const {itemData, totalHoldValue, hasUnpriced, totalProfit} = useProfitData() ?? profitDataOf([], {})

  function open(item: CopyTradingProfitItem) {
    // A profit item is turned into the token that the detail route takes. The empty cex_ids comes
    // after the spread, so it would also replace a list the item carried.
    openTradingDetail({...item, cex_ids: []})
    onClose()
  }

  // The heading and summary sit outside the list and stay put while the rows scroll. The bottom
  // inset is added to the rows' padding, so the last one can scroll clear of it: an inset of 34
  // gives 58.
  return (
    <AutoLockView style={styles.sheet}>
      <BottomSheetHandlableView style={styles.header}>
        <Text role="heading" style={styles.title}>
          {t('page.copyTrading.myCopyTradingEarnings')}
        </Text>
        <HoldingSummary
          label={t('page.copyTrading.myCopyTrading')}
          value={totalHoldValue}
          hasUnpriced={hasUnpriced}
          profit={totalProfit}
        />
        <ColumnTitles left={t('page.copyTrading.token')} right={t('page.copyTrading.holdingProfit')} />
      </BottomSheetHandlableView>
      <BottomSheetFlatList<CopyTradingProfitItem>
        data={itemData}
        keyExtractor={tokenKey}
        renderItem={({item}: {item: CopyTradingProfitItem}) => (
          <TokenEarningItem item={item} onPress={() => open(item)} />
        )}
        ListEmptyComponent={<EmptyList />}
        contentContainerStyle={[styles.rows, {paddingBottom: 24 + bottom}]}
      />
    </AutoLockView>
  )
}

function TokenEarningItem({item, onPress}: {item: CopyTradingProfitItem; onPress: () => void}) {
  // What remains after styles is taken out is the theme that trendColor needs.
  const {styles, ...theme} = useTheme2024({getStyle})
  const {profit, holdingUsdValue, price} = item
  // A missing or zero price gives a dash, so an unpriced holding isn't shown as worth nothing.
  const value = price ? formatUsdValue(holdingUsdValue, 2) : '-'
  // An unknown profit is a dash, which differs from a profit of zero. Otherwise the ratio comes
  // first and the amount follows in brackets. The plus is added here for zero and above, so 12.5
  // gets one before its formatted amount; a negative profit gets no sign from this line.
  return (
    <TokenCard token={item} symbol={getTokenSymbol(item)} value={value} onPress={onPress}>
      <Text style={[styles.profit, {color: trendColor(theme, profit)}]}>
        {profit === undefined
          ? '-'
          : `${formatPercentage(profitRatio(item))}(${profit >= 0 ? '+' : ''}${formatUsdValue(profit, 2)})`}
      </Text>
    </TokenCard>
  )
}

const getStyle = createGetStyles2024(theme => ({
  sheet: {flex: 1, overflow: 'hidden', backgroundColor: pageColor(theme)},
  header: {gap: 16, paddingHorizontal: 16, paddingBottom: 8},
  title: {...roundedFont(20, '800', 24), textAlign: 'center', color: theme.colors2024['neutral-title-1']},
  rows: {paddingHorizontal: 16},
  profit: {...roundedFont(14, '500', 18), textAlign: 'right'},
}))

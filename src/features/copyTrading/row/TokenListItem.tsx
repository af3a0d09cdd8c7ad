/*
 * Renders a feed token as a card of two rows: identity, age, valuation and the day's trend above,
 * the smart wallets and a buy button below. The token's change sets one colour for both the chart
 * and the percentage. Presses lead to the detail page, with the tab depending on where the card
 * was touched, or straight to the copy trade. Each of these routes also reports an event. A
 * placeholder with the same styles stands in while the feed loads.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {copyTradingEvent} from '@/core/copyTrading/copyTradingEvent'
import {openCopyTrade, openTradingDetail} from '@/core/copyTrading/copyTradingRoutes'
import {changeOf, type TabType} from '@/core/copyTrading/TradingToken'
import type {CopyTradingTokenItem} from '@/core/foundation/api/records/copyTrading'
import {ellipsisOverflowedText} from '@/core/foundation/format/ellipsisOverflowedText'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {formatPercentage} from '@/core/portfolio/display/formatPercentage'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {SilentTouchableView, TouchableView} from '@/ui/components/TouchableView'
import {useAction} from '@/ui/hooks/useAction'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {trendColor} from '../parts/looks'
import {Bar} from '../parts/placeholders'
import {TokenMetaInfo} from '../parts/TokenMetaInfo'
import {SmartWalletsBubble} from './SmartWalletsBubble'
import {TrendChartComponent} from './TrendChartComponent'

/** A token of the feed. */
export function TokenListItem({item}: {item: CopyTradingTokenItem}) {
  const {t} = useTranslation()
  const {styles, ...theme} = useTheme2024({getStyle})
  // The shortened form serves both the title and the spoken label of the buy button. That label
  // needs the symbol, since otherwise every row would offer the same "buy" to a screen reader.
  const symbol = ellipsisOverflowedText(getTokenSymbol(item), 12)
  // Undefined when the change is not known: the colour is then grey and the text "-". A change of
  // exactly 0 counts as a rise and is green.
  const change = changeOf(item)
  const color = trendColor(theme, change)
  const buyText = t('page.copyTrading.buy')

  // The card and its upper row open the token's information, the text in the bubble opens the
  // smart wallets. The same event is reported for both tabs.
  function open(tab: TabType) {
    openTradingDetail(item, tab)
    copyTradingEvent('EnterTokenPage')
  }

  // The button calls `run` without arguments, so the press event does not end up in the action.
  const buy = useAction(() => {
    openCopyTrade(item, 'Buy')
    copyTradingEvent('ListClickBuy')
  })

  return (
    <SilentTouchableView style={styles.place} viewStyle={styles.card} onPress={() => open('tokenInfo')}>
      <TouchableView testID="feed-token" pressOpacity={0.6} onPress={() => open('tokenInfo')} style={styles.section}>
        <AssetAvatar recyclingKey={item.id} logo={item.logo_url} size={46} />
        <View style={styles.names}>
          <Text numberOfLines={1} style={styles.symbol}>
            {symbol}
          </Text>
          <TokenMetaInfo tokenCreateAt={item.token_create_at} fdv={item.fdv} />
        </View>
        <View style={styles.trend}>
          <TrendChartComponent color={color} data={item.price_curve_24h} />
          <Text style={[styles.change, {color}]}>{change === undefined ? '-' : formatPercentage(change)}</Text>
        </View>
      </TouchableView>
      <View style={styles.section}>
        <SmartWalletsBubble count={item.buy_address_count ?? 0} onPress={() => open('smartWallets')} />
        <TouchableView aria-label={`${buyText} ${symbol}`} hitSlop={5} onPress={() => buy.run()} style={styles.buy}>
          <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.buyText}>
            {buyText}
          </Text>
        </TouchableView>
      </View>
    </SilentTouchableView>
  )
}

/**
 * The bars repeat fixed sizes of the real row: 46 for the avatar, 36 for the bubble's least height
 * and 34 for the button. Keep them in step with those, or the list jumps when the tokens arrive.
 * The bubble's bar asks for the full width and shrinks to leave room for the button's 66.
 */
export function SkeletonTokenListItem() {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={[styles.place, styles.card]}>
      <View style={styles.section}>
        <Bar width={46} height={46} borderRadius={23} />
        <View style={styles.names}>
          <Bar width={40} height={20} />
          <Bar width={80} height={18} />
        </View>
        <Bar width={100} height={56} borderRadius={10} />
      </View>
      <View style={styles.section}>
        <Bar width="100%" flexShrink={1} height={36} borderRadius={6} />
        <Bar width={66} height={34} borderRadius={6} />
      </View>
    </View>
  )
}

/**
 * The gap between cards and the look of a card are separate styles because the touchable takes
 * them through different props. The placeholder is a plain view and puts both on itself. The names
 * take up the free width, which pushes the trend to the right edge.
 */
const getStyle = createGetStyles2024(theme => ({
  place: {marginBottom: 8},
  card: {gap: 10, padding: 12, borderRadius: 16, backgroundColor: cardColor(theme)},
  section: {flexDirection: 'row', alignItems: 'center', gap: 8},
  names: {flex: 1, gap: 4},
  symbol: {...roundedFont(16, '700', 20), color: theme.colors2024['neutral-title-1']},
  trend: {alignItems: 'flex-end'},
  change: roundedFont(14, '700', 18),
  buy: {
    minWidth: 56,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: 6,
    backgroundColor: theme.colors2024['brand-default'],
  },
  buyText: {...roundedFont(14, '700', 18), color: theme.colors2024['neutral-InvertHighlight']},
}))

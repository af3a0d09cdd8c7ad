/*
 * Draws the net worth as a translucent card that opens the overview of the addresses when pressed.
 * `NetWorthCard` gets finished texts and flags as props and only chooses between figure,
 * placeholder and message. `AddressCount` reads its number from shared state instead, so it does
 * not depend on those props.
 */
import {LinearGradient} from 'expo-linear-gradient'
import {useTranslation} from 'react-i18next'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {LEADING_ACCOUNTS, useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {useAccountsBalance} from '@/core/portfolio/balances/useAccountsBalance'
import {BlurShadowView} from '@/ui/components/BlurShadowView'
import {Card} from '@/ui/components/Card'
import {Skeleton} from '@/ui/components/Skeleton'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {fitFontSize} from '@/ui/layout/fitFontSize'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {ThemeColors2024} from '@/ui/theme/ThemeColors2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {DayChange} from './DayChange'
import type {NetWorth} from './useNetWorth'

const RcIconWalletCC = glyphIcon('wallet', {size: 16})
const RcIconOnwardCC = glyphIcon('chevronRight', {size: 14, strokeWidth: 3})

const DIAGONAL = {start: {x: 0, y: 0}, end: {x: 1, y: 1}}
/**
 * The last two of the eight digits are the opacity, which lets what lies beneath show through. The
 * card looks its colours up by theme mode, so each mode needs an entry with both a frame and a
 * wash.
 */
const GLASS = {
  light: {frame: ['#ffffff', '#ffffff99'], wash: ['#fffffff5', '#ffffff99']},
  dark: {frame: ['#ffffff2e', '#ffffff0a'], wash: ['#232428d9', '#232428f5']},
} as const

/** What margins and the pill take of the screen's width. */
const BESIDE_TOTAL = 158

/** The total and its change over a day. It leads to the addresses and to what they hold. */
export function NetWorthCard({total, curve, isCurveLoading, hasCurveFailed}: NetWorth) {
  const {styles, isLight, appThemeMode} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {frame, wash} = GLASS[appThemeMode]
  // The total and the line below it are chosen separately, so the total can stand while the curve
  // still loads. That line is a placeholder during the load, then the day's change. With neither,
  // it is a dash after a failure, or else the text for an empty curve.
  return (
    <BlurShadowView isLight={isLight} borderRadius={21}>
      <LinearGradient colors={frame} {...DIAGONAL} style={styles.frame}>
        <Card style={styles.card} onPress={openOverview}>
          <LinearGradient colors={wash} {...DIAGONAL} style={StyleSheet.absoluteFill} />
          <View style={styles.figures}>
            {total ? <Total text={total} /> : <Skeleton width={181} height={44} style={styles.totalSkeleton} />}
            {isCurveLoading && <Skeleton width={100} height={22} style={styles.skeleton} />}
            {curve && <DayChange {...curve} />}
            {!curve && !isCurveLoading && (
              <Text numberOfLines={1} style={styles.noCurve}>
                {hasCurveFailed ? '-' : t('component.curveChart.empty')}
              </Text>
            )}
          </View>
          <AddressCount />
        </Card>
      </LinearGradient>
    </BlurShadowView>
  )
}

function openOverview() {
  naviPush(RootNames.StackAddress, {screen: RootNames.AddressAssetsOverview, params: {}})
  void matomoRequestEvent({category: 'Click_Header', action: 'Click_Address'})
}

/** A long total shrinks, so that none of its digits is cut off. */
function Total({text}: {text: string}) {
  const {styles} = useTheme2024({getStyle})
  // Calculated from the window and not measured, so it is known at the first render: a window 390
  // wide leaves 390 - 158 = 232. Whoever changes the card's paddings or the pill must adjust
  // `BESIDE_TOTAL` too.
  const room = useWindowDimensions().width - BESIDE_TOTAL
  // The system's font scaling is off for this text, since enlarging it afterwards would undo the
  // fit. Only the font size is overridden, so the rest of the style is the same for short and long
  // totals.
  const fontSize = fitFontSize(text, room, {largest: 42, smallest: 16})
  return (
    <Text testID="home-total" allowFontScaling={false} numberOfLines={1} style={[styles.total, {fontSize}]}>
      {text}
    </Text>
  )
}

function AddressCount() {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {list} = useAccountInfo()
  // While `accountsLength` is 0, the `||` below falls back to the length of the list, so the pill
  // does not start at zero. The cap keeps it from counting more than the leading addresses.
  const {accountsLength} = useAccountsBalance()
  // The balances are counted one frame after the list.
  const count = Math.min(accountsLength || list.length, LEADING_ACCOUNTS)
  const color = colors2024['neutral-InvertHighlight']
  // Announced as one image whose label holds the count, because the bare number would not say what
  // it counts.
  return (
    <View role="img" aria-label={`${t('page.multiAddressAssets.tabs.wallet', {count})} (${count})`} style={styles.pill}>
      <RcIconWalletCC color={color} />
      <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.count}>
        {count}
      </Text>
      <RcIconOnwardCC color={color} />
    </View>
  )
}

/**
 * The heights fit together: a total of 52, a gap of 2 and a change of 22 make the 76 of `figures`.
 * The placeholder of the total takes 44 + 2 × 4 = 52 as well, so nothing jumps when the figure
 * replaces it. The frame's radius of 21 is the card's 20 plus the padding of 1, which keeps both
 * corners parallel.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  frame: {padding: 1, borderRadius: 21},
  card: {
    height: 128,
    flexDirection: 'row',
    gap: 4,
    paddingLeft: 20,
    paddingRight: 16,
    borderWidth: 0,
    borderRadius: 20,
    backgroundColor: 'transparent',
  },
  // Its height is fixed, so that the total stays where it is when the change arrives.
  figures: {flex: 1, height: 76, gap: 2},
  total: {...roundedFont(42, '900', 52), color: colors2024['neutral-title-1']},
  totalSkeleton: {maxWidth: '100%', marginVertical: 4, backgroundColor: colors2024['neutral-bg-4']},
  skeleton: {backgroundColor: colors2024['neutral-bg-4']},
  noCurve: {...roundedFont(14, '500', 22), color: colors2024['neutral-foot']},
  pill: {
    minHeight: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingLeft: 12,
    paddingRight: 8,
    borderRadius: 18,
    backgroundColor: isLight ? ThemeColors2024.dark['neutral-bg-1'] : colors2024['brand-default'],
  },
  count: {...roundedFont(16, '700', 20), color: colors2024['neutral-InvertHighlight']},
}))

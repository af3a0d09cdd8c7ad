/*
 * Draws a bar with the total value and profit of the copied holdings on top of the feed, over a
 * gradient that lets the rows fade into the page. The parent decides whether it is visible; the
 * bar stays mounted either way, and only its opacity and its response to touches change. A press
 * opens the earnings in a global bottom sheet, which is removed by its id when it closes.
 */
import {LinearGradient} from 'expo-linear-gradient'
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import Animated from 'react-native-reanimated'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import type {CopyTradingProfitData} from '@/core/copyTrading/profit'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {HoldingLine} from '../parts/HoldingSummary'
import {pageColor} from '../parts/looks'

const ArrowIcon = glyphIcon('chevronRight', {size: 16, strokeWidth: 3})
/**
 * Lets a change of opacity run over 200 ms. It needs the view to stay mounted, which is why a
 * hidden bar also has to stop taking touches.
 */
const FADING = {transitionProperty: 'opacity', transitionDuration: 200} as const

/** Floats over the end of the feed, and opens the earnings. */
export function ProfitBar({profitData, isShown}: {profitData: CopyTradingProfitData; isShown: boolean}) {
  const {t} = useTranslation()
  const {styles, ...theme} = useTheme2024({getStyle})
  const {bottom} = useSafeAreaInsets()
  // Has to be written with commas, as the gradient's start is made by replacing what follows the
  // last one: "rgba(10, 20, 30, 1)" becomes "rgba(10, 20, 30,0)". A hex colour would come back
  // unchanged and give no fade.
  const page = pageColor(theme)
  // In the browser an animated view loses `pointerEvents` from its style.
  return (
    <Animated.View
      pointerEvents={isShown ? 'box-none' : 'none'}
      style={[styles.band, FADING, {paddingBottom: 24 + bottom, opacity: isShown ? 1 : 0}]}
    >
      <LinearGradient colors={[clear(page), page]} style={styles.backdrop} />
      <TouchableView pressOpacity={0.8} onPress={showEarnings} style={styles.bar}>
        <HoldingLine
          label={t('page.copyTrading.myCopyTrading')}
          value={profitData.totalHoldValue}
          hasUnpriced={profitData.hasUnpriced}
          profit={profitData.totalProfit}
        />
        <ArrowIcon color={theme.colors2024['neutral-foot']} />
      </TouchableView>
    </Animated.View>
  )
}

function showEarnings() {
  // The closing callback refers to the id that this very call returns, so it may run only after
  // the call has finished. The explicit type keeps the constant from depending on itself for its
  // inference.
  const id: string = createGlobalBottomSheetModal2024({
    name: 'COPY_TRADING_EARNINGS',
    onClose: () => removeGlobalBottomSheetModal2024(id),
    bottomSheetModalProps: {enablePanDownToClose: true, linearGradientType: 'bg0'},
  })
}

/** The same colour without opacity. A fade from "transparent" would pass through grey. */
const clear = (rgba: string) => rgba.replace(/,[^,]*\)$/, ',0)')

const getStyle = createGetStyles2024(theme => ({
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: 16,
    paddingTop: 24,
  },
  backdrop: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
  bar: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 16,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: theme.colors2024['neutral-line'],
    backgroundColor: cardColor(theme),
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.1)',
  },
}))

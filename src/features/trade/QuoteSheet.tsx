/*
 * Shows the found quotes in a bottom sheet at 90% height: a heading with a refresh button, the
 * scrolling cards, and a gas sorting switch that stays below them. The component keeps no loading
 * or sorting state. A tap goes out through `onRefresh` or `onSortChange`, and the result is seen
 * when the parent passes new props. The refresh button gets the sheet's own props, so both read
 * the same values.
 */
import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {Radio} from '@/ui/components/Radio'
import {Spin} from '@/ui/components/Spin'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {makeBottomSheetProps} from '@/ui/sheets/makeBottomSheetProps'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Its size equals the 16 by 16 box of `turning`, so the label beside it stays put when the icon
 * starts to spin.
 */
const RefreshIcon = glyphIcon('rotateCw', {size: 16})
const RcIconSwapChecked = glyphIcon('circleCheck', {size: 24})
const RcIconSwapUnchecked = glyphIcon('circle', {size: 24})

interface QuoteSheetProps {
  visible: boolean
  /** Called once the sheet is gone, whichever way. */
  onClose: () => void
  /**
   * Changes the look of the refresh button but does not disable it, so `onRefresh` can also be
   * called while this is true.
   */
  loading: boolean
  onRefresh: () => void
  sortIncludeGasFee: boolean
  /**
   * Gets the wanted state, not the present one: when `sortIncludeGasFee` is true, a tap passes
   * false. The radio changes only when the parent hands the new value back.
   */
  onSortChange: (includesGas: boolean) => void
  /** The cards. They exist only while the sheet is open. */
  children: ReactNode
}

/** The sheet in which the quotes of a swap or bridge are compared. */
export function QuoteSheet(props: QuoteSheetProps) {
  const {visible, onClose, sortIncludeGasFee, onSortChange, children} = props
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // The modal has no `visible` prop here. The value reaches it through the ref that this hook
  // returns.
  const sheet = useControlledSheet(visible)
  // Added to the footer's own 20, so an inset of 34 gives a bottom padding of 54.
  const {bottom} = useSafeAreaInsets()
  return (
    <AppBottomSheetModal
      ref={sheet}
      snapPoints={['90%']}
      onDismiss={onClose}
      {...makeBottomSheetProps({colors: colors2024, linearGradientType: 'linear'})}
    >
      <AutoLockView style={styles.body}>
        <View style={styles.header}>
          <Text role="heading" style={styles.title}>
            {t('page.bridge.the-following-bridge-route-are-found')}
          </Text>
          <RefreshButton {...props} />
        </View>
        <BottomSheetScrollView contentContainerStyle={styles.cards}>{children}</BottomSheetScrollView>
        <View style={[styles.footer, {paddingBottom: 20 + bottom}]}>
          <Radio
            title={t('page.swap.sort-with-gas')}
            checked={sortIncludeGasFee}
            onPress={() => onSortChange(!sortIncludeGasFee)}
            checkedIcon={<RcIconSwapChecked color={colors2024['brand-default']} />}
            uncheckedIcon={<RcIconSwapUnchecked color={colors2024['neutral-foot']} />}
            containerStyle={styles.sorting}
            textStyle={styles.label}
          />
        </View>
      </AutoLockView>
    </AppBottomSheetModal>
  )
}

function RefreshButton({loading, onRefresh}: QuoteSheetProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // One element serves both states, so size and colour are the same whether or not it turns.
  const icon = <RefreshIcon color={colors2024['brand-default']} />
  return (
    <TouchableView onPress={onRefresh} style={styles.refresh}>
      {loading ? (
        <Spin turnTime={1600} style={styles.turning}>
          {icon}
        </Spin>
      ) : (
        icon
      )}
      <Text style={styles.label}>{t('global.refresh')}</Text>
    </TouchableView>
  )
}

/**
 * The title takes the free width of the header, which pushes the refresh button to the far edge.
 * `sorting` must not grow, or the radio would fill the row and no longer stand in its centre.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  body: {flex: 1},
  header: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 20, paddingBottom: 8},
  title: {...roundedFont(16, '700', 20), flex: 1, color: colors2024['neutral-title-1']},
  refresh: {flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44},
  turning: {width: 16, height: 16},
  label: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
  cards: {gap: 12, paddingHorizontal: 20, paddingBottom: 20},
  footer: {flexDirection: 'row', justifyContent: 'center', paddingTop: 8},
  sorting: {flexGrow: 0, flexBasis: 'auto', minHeight: 44},
}))

/** The two ways to cancel a pending transaction, in the sheet of its detail and as a global sheet. */

import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native'
import {CANCEL_TX_TYPE} from '@/core/foundation/config/constants'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {isHeldBack} from '@/core/history/replace/replacements'
import {Text} from '@/ui/components/Text'
import {Tip} from '@/ui/components/Tip'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {makeBottomSheetProps} from '@/ui/sheets/makeBottomSheetProps'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {useThemeColors} from '@/ui/theme/useThemeColors'

/**
 * Sits at the right end of both choices, where it takes the colour of the description.
 */
const Chevron = glyphIcon('chevronRight', {size: 20})
/**
 * Choice appends `.options.`, its own name and `.title` or `.desc` to this prefix, so a quick
 * cancel reads its heading from `options.quickCancel.title` below it.
 */
const TEXTS = 'page.activities.signedTx.CancelTxPopup'

/**
 * Taken from the global sheet's own props, so both ways to show the choices need the same `tx` and
 * `onCancelTx`, and a change there reaches this whole file.
 */
type CancelTxProps = SheetProps['CANCEL_TX_POPUP']
/** The colours that both designs have. */
type Palette = Record<'neutral-title-1' | 'neutral-body' | 'neutral-bg-2', string>

/**
 * Renders the choices alone, without a modal. BottomSheetScrollView needs a bottom sheet around
 * it, which here has to come from whoever shows this component.
 */
export function CancelTxPopup(props: CancelTxProps) {
  const colors = useThemeColors()
  // In the dark classic theme the second background is that of the sheet itself.
  return <CancelChoices {...props} palette={{...colors, 'neutral-bg-2': colors['neutral-card-2']}} />
}

/** `onClose` is called once the sheet is gone, whichever way. The caller must then turn `visible` off. */
export function CancelTxSheet({visible, onClose, ...props}: CancelTxProps & {visible: boolean; onClose: () => void}) {
  // The 2024 palette goes to the choices as it is, because it already tells `neutral-bg-2` apart
  // from the sheet.
  const {colors2024} = useTheme2024()
  // The caller's flag goes in and the ref for the modal comes out. No other code in this component
  // opens or closes the sheet.
  const sheet = useControlledSheet(visible)
  // The content grows with its texts up to 200 points less than the window and scrolls beyond
  // that: in a window of 800 points it stops at 600.
  const {height} = useWindowDimensions()
  // Added to a padding of 20, so an inset of 34 gives 54. The sum replaces the `paddingBottom` of
  // `styles.content`, since `style` comes later in the array.
  const {safeOffBottom} = useSafeSizes()
  return (
    <AppBottomSheetModal
      ref={sheet}
      enableDynamicSizing
      maxDynamicContentSize={height - 200}
      onDismiss={onClose}
      {...makeBottomSheetProps({colors: colors2024, linearGradientType: 'bg1'})}
    >
      <CancelChoices {...props} palette={colors2024} style={{minHeight: 364, paddingBottom: 20 + safeOffBottom}} />
    </AppBottomSheetModal>
  )
}

/**
 * The content that both sheets share. It only reports the chosen way through `onCancelTx`, and
 * closing the sheet is left to the receiver. A quick cancel can be pressed only while `isHeldBack`
 * is true for the transaction. Otherwise the same choice is drawn at half opacity inside a Tip
 * that explains why, while the cancel on chain stays open in both cases.
 */
function CancelChoices({
  tx,
  onCancelTx,
  palette,
  style,
}: CancelTxProps & {palette: Palette; style?: StyleProp<ViewStyle>}) {
  const {t} = useTranslation()
  return (
    <BottomSheetScrollView>
      <AutoLockView style={[styles.content, style]}>
        <Text role="heading" style={[styles.heading, {color: palette['neutral-title-1']}]}>
          {t(`${TEXTS}.title`)}
        </Text>
        {isHeldBack(tx) ? (
          <Choice name="quickCancel" palette={palette} onPress={() => onCancelTx(CANCEL_TX_TYPE.QUICK_CANCEL)} />
        ) : (
          <Tip
            content={t(`${TEXTS}.options.quickCancel.tips`)}
            pressableProps={{role: 'button', hitSlop: 0, style: styles.disabled}}
          >
            <Choice name="quickCancel" palette={palette} />
          </Tip>
        )}
        <Choice name="onChainCancel" palette={palette} onPress={() => onCancelTx(CANCEL_TX_TYPE.ON_CHAIN_CANCEL)} />
      </AutoLockView>
    </BottomSheetScrollView>
  )
}

interface ChoiceProps {
  /**
   * Doubles as a part of the translation key, so a new name also needs its own texts under
   * `options`.
   */
  name: 'quickCancel' | 'onChainCancel'
  palette: Palette
  /**
   * Left out for the quick cancel that cannot be used. The Tip around it then has the button role.
   */
  onPress?: () => void
}

/**
 * The texts take all the free width, which keeps the chevron at the right edge however short the
 * description is.
 */
function Choice({name, palette, onPress}: ChoiceProps) {
  const {t} = useTranslation()
  return (
    <TouchableView onPress={onPress} style={[styles.choice, {backgroundColor: palette['neutral-bg-2']}]}>
      <View style={styles.texts}>
        <Text style={[styles.title, {color: palette['neutral-title-1']}]}>{t(`${TEXTS}.options.${name}.title`)}</Text>
        <Text style={[styles.description, {color: palette['neutral-body']}]}>{t(`${TEXTS}.options.${name}.desc`)}</Text>
      </View>
      <Chevron color={palette['neutral-body']} />
    </TouchableView>
  )
}

const styles = StyleSheet.create({
  content: {gap: 12, paddingHorizontal: 20, paddingBottom: 20},
  heading: {...roundedFont(20, '800', 24), marginVertical: 6, textAlign: 'center'},
  disabled: {opacity: 0.5},
  choice: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16, borderRadius: 16},
  texts: {flex: 1, gap: 4},
  title: roundedFont(16, '700', 20),
  description: roundedFont(14, '400', 18),
})

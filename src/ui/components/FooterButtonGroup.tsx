/*
 * Lays out a cancel and a confirm button of equal width, with one font size for both titles. The
 * size is worked out from the window's width before drawing, and the confirm button's props are
 * put together once for either kind of button. Missing titles fall back to translated ones.
 */
import type {ComponentType} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native'
import {fitLongestWord} from '../layout/fitFontSize'
import {Button, type ButtonProps} from './Button'

const PADDING = 20
const GAP = 12
/** Of a title: its margins, and the icon of an `authButton`. */
const BESIDE_TITLE = {plain: 10, withIcon: 42}

export interface FooterButtonGroupProps {
  onCancel?: () => void
  onConfirm?: () => void
  cancelText?: string
  confirmText?: string
  confirmType?: ButtonProps['type']
  /** Disables both buttons. */
  disable?: boolean
  /**
   * Leaves the cancel button usable, unlike `disable`.
   */
  confirmDisabled?: boolean
  /**
   * Shown on both buttons.
   */
  loading?: boolean
  /** Takes the confirm button's place where confirming needs a proof that the person owns the wallet. */
  authButton?: ComponentType<ButtonProps & {onFinished?: () => void}>
  style?: StyleProp<ViewStyle>
}

/** Cancel and confirm at the foot of a 2024 sheet or screen. */
export function FooterButtonGroup({
  onCancel,
  onConfirm,
  cancelText,
  confirmText,
  confirmType,
  disable = false,
  confirmDisabled = false,
  loading = false,
  authButton: AuthButton,
  style,
}: FooterButtonGroupProps) {
  const {t} = useTranslation()
  const cancelTitle = cancelText ?? t('global.Cancel')
  const confirmTitle = confirmText ?? t('global.Confirm')
  // Takes the group to span the window. At a width of 390 each button gets (390 - 40 - 12) / 2 =
  // 169, which leaves 159 for a plain title and 127 for one beside an icon.
  const buttonWidth = (useWindowDimensions().width - 2 * PADDING - GAP) / 2
  const sizeOf = (title: string, besideTitle: number) =>
    fitLongestWord(title, buttonWidth - besideTitle, {largest: 20, smallest: 14})
  // The smaller size serves both, so that a long word in one title does not make the two buttons
  // look unequal.
  const titleStyle = {
    fontSize: Math.min(
      sizeOf(cancelTitle, BESIDE_TITLE.plain),
      sizeOf(confirmTitle, BESIDE_TITLE[AuthButton ? 'withIcon' : 'plain']),
    ),
  }
  // Holds no press handler, because the two kinds differ there: a plain button runs `onConfirm`
  // when pressed, an `authButton` gets it as `onFinished`.
  const confirmProps: ButtonProps = {
    type: confirmType,
    title: confirmTitle,
    titleStyle,
    disabled: disable || confirmDisabled,
    loading,
    containerStyle: styles.button,
  }
  return (
    <View style={[styles.row, style]}>
      <Button
        type="ghost"
        title={cancelTitle}
        titleStyle={titleStyle}
        disabled={disable}
        loading={loading}
        onPress={onCancel}
        containerStyle={styles.button}
      />
      {AuthButton ? (
        <AuthButton {...confirmProps} onFinished={onConfirm} />
      ) : (
        <Button {...confirmProps} onPress={onConfirm} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: GAP,
    width: '100%',
    padding: PADDING,
  },
  button: {flex: 1},
})

import type {ReactNode} from 'react'
import {ScrollView, type StyleProp, type ViewStyle} from 'react-native'
import {AboveKeyboard} from '../components/AboveKeyboard'
import {useSafeSizes} from '../layout/useSafeSizes'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'
import {FooterButton, type FooterButtonProps} from './FooterButton'
import {FooterButtonGroup} from './FooterButtonGroup'

interface FooterButtonScreenContainerProps {
  buttonText: string
  onPressButton: () => void
  /** With it there are two buttons. */
  onCancel?: () => void
  btnProps?: FooterButtonProps
  style?: StyleProp<ViewStyle>
  scrollableViewStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A classic screen that scrolls above the buttons at its foot. */
export function FooterButtonScreenContainer({
  buttonText,
  onPressButton,
  onCancel,
  btnProps,
  style,
  scrollableViewStyle,
  children,
}: FooterButtonScreenContainerProps) {
  const {styles} = useThemeStyles(getStyles)
  const {safeOffHeader} = useSafeSizes()
  return (
    <AboveKeyboard style={[styles.screen, {paddingTop: safeOffHeader}, style]}>
      <ScrollView style={[styles.scrollView, scrollableViewStyle]}>{children}</ScrollView>
      {onCancel ? (
        <FooterButtonGroup
          onCancel={onCancel}
          onConfirm={onPressButton}
          confirmText={buttonText}
          loading={btnProps?.loading}
          disabled={btnProps?.disabled}
          style={[styles.buttonGroup, btnProps?.footerStyle]}
        />
      ) : (
        <FooterButton
          title={buttonText}
          onPress={onPressButton}
          titleStyle={styles.buttonTitle}
          disabledStyle={styles.disabledButton}
          {...btnProps}
        />
      )}
    </AboveKeyboard>
  )
}

const getStyles = createGetStyles(colors => ({
  screen: {height: '100%', backgroundColor: colors['neutral-bg-2']},
  scrollView: {flex: 1, paddingHorizontal: 20},
  buttonGroup: {paddingBottom: 35, marginTop: 0},
  buttonTitle: {fontWeight: '600', fontSize: 16},
  disabledButton: {backgroundColor: colors['blue-disable']},
}))

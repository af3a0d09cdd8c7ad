/*
 * Wraps one `Button` in a padded footer that keeps clear of the safe area at the bottom: an inset
 * of 34 gives a padding of 20 + 34 = 54. Props that are not the footer's go on to the button.
 * `noShadow` stands before them, so a caller can override it, whereas `containerStyle` is merged
 * with the button's own.
 */
import type {ReactNode} from 'react'
import {type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {Button, type ButtonProps} from './Button'

interface FooterButtonProps extends ButtonProps {
  width?: DimensionValue
  footerStyle?: StyleProp<ViewStyle>
  /** Below the button. */
  children?: ReactNode
}

/** One button of the 2024 design at the foot of a sheet. */
export function FooterButton({width = '100%', footerStyle, containerStyle, children, ...button}: FooterButtonProps) {
  const {bottom} = useSafeAreaInsets()
  return (
    <View style={[styles.footer, {paddingBottom: 20 + bottom}, footerStyle]}>
      <Button noShadow={button.disabled} {...button} containerStyle={[styles.button, {width}, containerStyle]} />
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  footer: {padding: 20},
  button: {alignSelf: 'center'},
})

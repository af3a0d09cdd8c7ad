import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'
import {Button, type ButtonProps} from './Button'

export interface FooterButtonProps extends ButtonProps {
  /** A button of this width stands in the middle. Without one it fills the bar. */
  width?: number
  footerStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** One classic button at the foot of a screen. */
export function FooterButton({width, footerStyle, children, containerStyle, ...button}: FooterButtonProps) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={[styles.footer, width !== undefined && styles.centred, footerStyle]}>
      <Button
        {...button}
        containerStyle={[styles.button, {width}, !button.disabled && styles.shadow, containerStyle]}
      />
      {children}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  footer: {
    padding: 20,
    paddingBottom: 35,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors['neutral-line'],
    backgroundColor: colors['neutral-bg-1'],
  },
  centred: {alignItems: 'center'},
  button: {borderRadius: 8},
  shadow: {boxShadow: '0 8px 16px rgba(112, 132, 255, 0.25)'},
}))

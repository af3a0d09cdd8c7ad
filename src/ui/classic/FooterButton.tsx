import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'
import {Button, type ButtonProps} from './Button'

export interface FooterButtonProps extends ButtonProps {
  footerStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** One classic button at the foot of a screen. */
export function FooterButton({footerStyle, children, containerStyle, ...button}: FooterButtonProps) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={[styles.footer, footerStyle]}>
      <Button {...button} containerStyle={[styles.button, !button.disabled && styles.shadow, containerStyle]} />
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
  button: {borderRadius: 8},
  shadow: {boxShadow: '0 8px 16px rgba(112, 132, 255, 0.25)'},
}))

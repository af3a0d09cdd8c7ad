import type {ReactNode} from 'react'
import {Dimensions, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useSafeSizes} from '../hooks/useSafeSizes'
import {AuthButton, type AuthButtonProps} from '../lock/AuthButton'
import {Button, type ButtonProps} from './Button'
import {FooterButtonGroup, type FooterButtonGroupProps} from './FooterButtonGroup'
import {getViewComponentByAs} from './getViewComponentByAs'

interface FooterButtonScreenContainerProps {
  as?: string
  noHeader?: boolean
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  buttonGroupProps?: FooterButtonGroupProps
  buttonProps?: ButtonProps
  authButtonProps?: AuthButtonProps
  footerContainerHeight?: number
  footerBottomOffset?: number
  footerContainerStyle?: StyleProp<ViewStyle>
}

/** A 2024 screen with buttons that stay at its foot. */
export function FooterButtonScreenContainer({
  as = 'KeyboardAvoidingView',
  noHeader = false,
  children,
  style,
  buttonGroupProps,
  buttonProps,
  authButtonProps,
  footerContainerHeight = 56,
  footerBottomOffset = 0,
  footerContainerStyle,
}: FooterButtonScreenContainerProps) {
  const {safeOffHeader, androidOnlyBottomOffset} = useSafeSizes()
  const Root = getViewComponentByAs(as)
  const screenHeight = Dimensions.get('screen').height
  const headerOffset = noHeader ? 0 : safeOffHeader
  const bottom = androidOnlyBottomOffset + footerBottomOffset
  return (
    <Root
      {...(as === 'KeyboardAvoidingView' && {keyboardVerticalOffset: -20, behavior: 'padding'})}
      style={[styles.root, {height: screenHeight, paddingTop: headerOffset}, style]}
    >
      <View style={[styles.main, {maxHeight: screenHeight - headerOffset - (footerContainerHeight + bottom)}]}>
        {children}
      </View>
      <View style={[styles.footer, footerContainerStyle, {bottom, height: footerContainerHeight}]}>
        {buttonGroupProps && <FooterButtonGroup {...buttonGroupProps} />}
        {buttonProps && <Button type="primary" {...buttonProps} />}
        {authButtonProps && <AuthButton {...authButtonProps} />}
      </View>
    </Root>
  )
}

const styles = StyleSheet.create({
  root: {position: 'relative', backgroundColor: 'transparent'},
  main: {flex: 1, gap: 0, position: 'relative', height: '100%'},
  footer: {position: 'absolute', width: '100%', paddingHorizontal: 20, borderTopWidth: 0},
})

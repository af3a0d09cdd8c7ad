/*
 * Fills the screen's height with a root view, and in it lays the content above an absolutely
 * placed footer. As the footer takes no room in the layout, the content gets a bottom margin that
 * matches the footer's height and offset. The footer draws whichever of the button group, the
 * single button and the `authButton` it is given, also several at once.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {screenHeight} from '@/platform/screenHeight'
import {useSafeSizes} from '../layout/useSafeSizes'
import {Button, type ButtonProps} from './Button'
import {FooterButtonGroup, type FooterButtonGroupProps} from './FooterButtonGroup'
import {getViewComponentByAs} from './getViewComponentByAs'

interface FooterButtonScreenContainerProps {
  as?: string
  /**
   * Drops the top padding that otherwise keeps the content below the header.
   */
  noHeader?: boolean
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  buttonGroupProps?: FooterButtonGroupProps
  buttonProps?: ButtonProps
  /** A button that asks for a proof that the person owns the wallet. */
  authButton?: ReactNode
  footerContainerHeight?: number
  footerBottomOffset?: number
  /**
   * Cannot change `bottom` or `height`, which come after it. Use `footerBottomOffset` and
   * `footerContainerHeight`, because the content's margin depends on them too.
   */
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
  authButton,
  footerContainerHeight = 56,
  footerBottomOffset = 0,
  footerContainerStyle,
}: FooterButtonScreenContainerProps) {
  const {safeOffHeader, androidOnlyBottomOffset} = useSafeSizes()
  const Root = getViewComponentByAs(as)
  // Used for both the footer's place and the content's margin. With 24 from the device and an
  // offset of 10 the footer sits at 34, and the content ends 34 + 56 = 90 above the bottom.
  const bottom = androidOnlyBottomOffset + footerBottomOffset
  return (
    <Root style={[{height: screenHeight(), paddingTop: noHeader ? 0 : safeOffHeader}, style]}>
      {/* The keyboard makes this view lower, and so lifts the footer. */}
      <View style={styles.frame}>
        <View style={[styles.main, {marginBottom: footerContainerHeight + bottom}]}>{children}</View>
        <View style={[styles.footer, footerContainerStyle, {bottom, height: footerContainerHeight}]}>
          {buttonGroupProps && (
            <FooterButtonGroup {...buttonGroupProps} style={[styles.buttonGroup, buttonGroupProps.style]} />
          )}
          {buttonProps && <Button type="primary" {...buttonProps} />}
          {authButton}
        </View>
      </View>
    </Root>
  )
}

const styles = StyleSheet.create({
  frame: {flex: 1},
  main: {flex: 1},
  footer: {position: 'absolute', width: '100%', paddingHorizontal: 20},
  // The footer has the spaces around it.
  buttonGroup: {padding: 0},
})

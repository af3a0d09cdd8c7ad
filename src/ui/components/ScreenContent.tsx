import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import {useSafeSizes} from '../layout/useSafeSizes'
import {getViewComponentByAs} from './getViewComponentByAs'

export interface ScreenContentProps {
  /** "View" or "KeyboardAvoidingView". */
  as?: string
  /** The content begins under the status bar instead of under the header. */
  noHeader?: boolean
  /** Closes the hairline that some phones show under the status bar. */
  fitStatuBar?: boolean
  /** Cannot change the top inset, the size and the background; `overwriteStyle` can. */
  style?: StyleProp<ViewStyle>
  overwriteStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

interface Props extends ScreenContentProps {
  backgroundColor: string
}

/** Places what a screen shows under its header. */
export function ScreenContent({as, noHeader, fitStatuBar, style, overwriteStyle, backgroundColor, children}: Props) {
  const {safeTop, safeOffHeader} = useSafeSizes()
  const Container = getViewComponentByAs(as)
  return (
    <Container
      style={[
        style,
        fitStatuBar && styles.raised,
        styles.content,
        {paddingTop: noHeader ? safeTop : safeOffHeader, backgroundColor},
        overwriteStyle,
      ]}
    >
      {children}
    </Container>
  )
}

const styles = StyleSheet.create({
  content: {flexDirection: 'column', width: '100%', height: '100%'},
  raised: {marginTop: -1},
})

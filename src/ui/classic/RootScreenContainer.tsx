import type {ReactNode} from 'react'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {ScreenLayouts} from '../layout/layouts'
import {useSafeSizes} from '../layout/useSafeSizes'

interface RootScreenContainerProps {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  /** Closes the hairline under the status bar. */
  fitStatuBar?: boolean
  /** Keeps no room for the bottom bar. */
  hideBottomBar?: boolean
  /** In place of the height of the status bar. */
  top?: number
}

/** A classic screen whose own background reaches up behind the transparent header. */
export function RootScreenContainer(props: RootScreenContainerProps) {
  const {safeTop} = useSafeSizes()
  const {children, style, fitStatuBar = false, hideBottomBar = false, top = safeTop} = props
  return (
    <View
      style={[
        style,
        {paddingTop: ScreenLayouts.headerAreaHeight + top, flexDirection: 'column', height: '100%'},
        fitStatuBar && {marginTop: -1},
        !hideBottomBar && {paddingBottom: ScreenLayouts.bottomBarHeight},
      ]}
    >
      {children}
    </View>
  )
}

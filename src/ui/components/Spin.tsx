import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import Animated from 'react-native-reanimated'
import {glyphIcon} from '../icons/glyphIcon'

const RcIconSpinnerCC = glyphIcon('loaderCircle')

interface SpinProps {
  style?: StyleProp<ViewStyle>
  color?: string
  /** Milliseconds for one turn. */
  turnTime?: number
  /** Turns in place of the icon. */
  children?: ReactNode
}

/** A small turning icon beside a text that says what is loading. */
export function Spin({style, color, turnTime = 1000, children}: SpinProps) {
  return (
    <Animated.View aria-hidden style={[{...turning, animationDuration: turnTime}, style]}>
      {children ?? <RcIconSpinnerCC width="100%" height="100%" color={color} />}
    </Animated.View>
  )
}

/** The style of what turns for ever. */
export const turning = {
  width: 14,
  height: 14,
  animationName: {from: {transform: [{rotate: '0deg'}]}, to: {transform: [{rotate: '360deg'}]}},
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as const

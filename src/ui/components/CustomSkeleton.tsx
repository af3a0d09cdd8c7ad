import type {StyleProp, ViewStyle} from 'react-native'
import Animated, {useReducedMotion} from 'react-native-reanimated'
import {useTheme2024} from '../theme/useTheme2024'

interface CustomSkeletonProps {
  /** Milliseconds for each half of the pulse. */
  speed?: number
  /** Gives it its size, and may give it another colour. */
  style?: StyleProp<ViewStyle>
}

/** A flat placeholder that pulses. It suits any background, unlike `Skeleton`, whose moving light has fixed colours. */
export function CustomSkeleton({speed = 300, style}: CustomSkeletonProps) {
  const {colors2024} = useTheme2024()
  const isStill = useReducedMotion()
  return (
    <Animated.View
      aria-hidden
      style={[
        {borderRadius: 8, backgroundColor: colors2024['neutral-bg-2']},
        style,
        !isStill && {...pulse, animationDuration: speed},
      ]}
    />
  )
}

const pulse = {
  animationName: {from: {opacity: 0.3}, to: {opacity: 1}},
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
} as const

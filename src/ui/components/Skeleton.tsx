import {type DimensionValue, type StyleProp, View, type ViewStyle} from 'react-native'
import Animated, {useReducedMotion} from 'react-native-reanimated'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {useTheme2024} from '../theme/useTheme2024'
import {LoadingLinear} from './LoadingLinear'

interface SkeletonProps {
  width: DimensionValue
  height: number
  borderRadius?: number
  style?: StyleProp<ViewStyle>
}

/** Takes the place of something that loads, at its size, so that nothing jumps when it comes. */
export function Skeleton({width, height, borderRadius = 8, style}: SkeletonProps) {
  const {styles} = useTheme2024({getStyle})
  const isStill = useReducedMotion()
  return (
    <View aria-hidden style={[styles.box, {width, height, borderRadius}, style]}>
      {!isStill && (
        <Animated.View style={[styles.light, sweep]}>
          <View style={styles.half}>
            <LoadingLinear />
          </View>
          <View style={[styles.half, styles.mirrored]}>
            <LoadingLinear />
          </View>
        </Animated.View>
      )}
    </View>
  )
}

const sweep = {
  animationName: {from: {transform: [{translateX: '-100%'}]}, to: {transform: [{translateX: '100%'}]}},
  animationDuration: '1200ms',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
} as const

const getStyle = createGetStyles2024(({colors2024}) => ({
  box: {overflow: 'hidden', backgroundColor: colors2024['neutral-bg-2']},
  light: {flexDirection: 'row', width: '100%', height: '100%'},
  half: {flex: 1},
  // The light fades out as it came, without an edge.
  mirrored: {transform: [{scaleX: -1}]},
}))

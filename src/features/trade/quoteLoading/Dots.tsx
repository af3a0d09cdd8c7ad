/*
 * Draws a row of three dots that bob up and down without end. The parent hands each dot its delay,
 * and the dot runs its own progress value from 0 to 1 and back. That value is mapped to a small
 * vertical shift, so the animation moves nothing but the transform. The dots share only the timing
 * of a step.
 */
import {useEffect} from 'react'
import {View} from 'react-native'
import Animated, {
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Milliseconds. The values also serve as React keys, so they must differ from one another.
 */
const DELAYS = [0, 250, 500]
/**
 * One way of the bounce. With both ways a cycle lasts 1500 ms plus the delay: 1500, 1750 and 2000
 * ms for the three dots.
 */
const STEP = {duration: 750, easing: Easing.bezier(0.4, 0, 0.2, 1)}

/** Three bouncing dots. Each waits its own time before every bounce, so they drift apart. */
export function Dots() {
  const {styles} = useTheme2024({getStyle})
  return (
    <View aria-hidden style={styles.row}>
      {DELAYS.map(delay => (
        <Dot key={delay} delay={delay} />
      ))}
    </View>
  )
}

function Dot({delay}: {delay: number}) {
  const {styles} = useTheme2024({getStyle})
  const progress = useSharedValue(0)
  useEffect(() => {
    // The delay sits inside the repeat, so it is waited out in every cycle and not just before the
    // first. The sequence ends at 0, where the next one starts, so the endless repeat (-1) shows
    // no jump.
    progress.set(withRepeat(withSequence(withDelay(delay, withTiming(1, STEP)), withTiming(0, STEP)), -1))
  }, [delay, progress])
  // Progress 0 to 0.5 lifts the dot by 2, and 0.5 to 1 drops it to 2 below its line, passing the
  // line again at 0.75. The way back runs the same path in reverse.
  const position = useAnimatedStyle(() => ({
    transform: [{translateY: interpolate(progress.get(), [0, 0.5, 1], [0, -2, 2])}],
  }))
  return (
    <Animated.View style={position}>
      <Text style={styles.dot}>.</Text>
    </Animated.View>
  )
}

/**
 * The negative top lifts the drawn row by 6 without moving what is laid out around it.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', top: -6, marginLeft: 6},
  dot: {...roundedFont(24), color: colors2024['neutral-foot']},
}))

import {useEffect} from 'react'
import {type StyleProp, type TextStyle, View} from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated'
import {Text} from '../components/Text'
import type {ThemeColorName} from '../theme/ThemeColors'
import {useThemeColors} from '../theme/useThemeColors'

interface DotsProps {
  color: ThemeColorName
  style?: StyleProp<TextStyle>
}

/** Three dots that hop one after the other, for as long as they are shown. */
export function Dots({color, style}: DotsProps) {
  const colors = useThemeColors()
  const dotStyle = [{fontSize: 20, lineHeight: 24, fontWeight: '500', color: colors[color]} as const, style]
  return (
    <View style={{flexDirection: 'row'}} aria-hidden>
      {[0, 1, 2].map(index => (
        <Dot key={index} index={index} style={dotStyle} />
      ))}
    </View>
  )
}

const STEP = 300
const GAP = 100
/** A cycle has three steps, and the last dot waits longest before each. */
const CYCLE = 3 * (STEP + 2 * GAP)

function Dot({index, style}: {index: number; style: StyleProp<TextStyle>}) {
  const offset = useSharedValue(0)
  useEffect(() => {
    const wait = index * GAP
    const hopTo = (height: number, delay = wait) =>
      withDelay(delay, withTiming(height, {duration: STEP, easing: Easing.bezier(0.41, -0.15, 0.56, 1.21)}))
    // Every second cycle begins with its rest, so that two rests meet.
    const restOfCycle = withDelay(CYCLE - 3 * (STEP + wait), withTiming(0, {duration: 0}))
    offset.set(withRepeat(withSequence(hopTo(-5), hopTo(0), hopTo(-5, CYCLE - STEP), hopTo(0), restOfCycle), -1))
  }, [index, offset])
  const position = useAnimatedStyle(() => ({transform: [{translateY: offset.get()}]}))
  return (
    <Animated.View style={position}>
      <Text style={style}>.</Text>
    </Animated.View>
  )
}

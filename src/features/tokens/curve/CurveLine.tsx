/*
 * Measures its own width, has the values turned into SVG paths for that width and lays the touch
 * cursor on top. Until the layout reports a width above zero, only the empty box of the given
 * height is there. The reveal widens a clipping window from the left while the drawing inside
 * keeps its full size, so the curve is uncovered and not stretched.
 */
import {useEffect, useId, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {type SharedValue, useAnimatedStyle, withTiming} from 'react-native-reanimated'
import Svg, {Defs, LinearGradient, Path, Stop} from 'react-native-svg'
import {curveShape} from '../curveShape'
import {CurveCursor, NOT_TOUCHED} from './CurveCursor'

const REVEAL_MS = 500

interface CurveLineProps {
  points: readonly {value: number}[]
  color: string
  height: number
  /** For screen readers. */
  label: string
  /**
   * The uncovered share of the width, from 0 to 1. The owner holds it, so a line that mounts again
   * after it has reached 1 is shown whole at once. Without it there is no reveal.
   */
  reveal?: SharedValue<number>
  onTouch: (index: number) => void
}

/** A smooth line over a fading fill, as wide as its parent. */
export function CurveLine({points, color, height, label, reveal, onTouch}: CurveLineProps) {
  const [width, setWidth] = useState(0)
  // React's ids can hold characters such as colons, which do not suit a `url(#...)` reference. An
  // id for each instance keeps the gradients of several curves apart.
  const gradient = `curve${useId().replace(/\W/g, '')}`
  const values = points.map(({value}) => value)
  const {spots, stroke, fill} = curveShape(values, width, height)

  // Depends on the shared value alone, so new points do not start the reveal again.
  useEffect(() => reveal?.set(withTiming(1, {duration: REVEAL_MS})), [reveal])
  const uncovered = useAnimatedStyle(() => ({width: width * (reveal ? reveal.get() : 1)}))

  // The line may go while a finger rests on it.
  useEffect(() => () => onTouch(NOT_TOUCHED), [onTouch])

  return (
    <View
      accessible
      role="img"
      aria-label={label}
      style={{height}}
      onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}
    >
      {width > 0 && (
        <>
          <Animated.View style={[styles.window, uncovered]}>
            <Svg width={width} height={height}>
              <Defs>
                <LinearGradient id={gradient} gradientUnits="userSpaceOnUse" x1={0} y1={0} x2={0} y2={height}>
                  <Stop offset={0} stopColor={color} stopOpacity={0.24} />
                  <Stop offset={1} stopColor={color} stopOpacity={0} />
                </LinearGradient>
              </Defs>
              <Path d={fill} fill={`url(#${gradient})`} />
              <Path d={stroke} fill="none" stroke={color} strokeWidth={2} strokeLinejoin="round" />
            </Svg>
          </Animated.View>
          <CurveCursor spots={spots} width={width} color={color} onTouch={onTouch} />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  window: {position: 'absolute', overflow: 'hidden'},
})

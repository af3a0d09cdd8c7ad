/*
 * Draws a bar with a fading trail above it and moves it down the camera box in an endless
 * animation. The box's size sets both the width of the bar and the length of its way.
 */
import {StyleSheet} from 'react-native'
import Animated, {useReducedMotion} from 'react-native-reanimated'
import {Defs, LinearGradient, Rect, Stop, Svg} from 'react-native-svg'

const HEIGHT = 30
/**
 * How far above the box the line starts. It exceeds `HEIGHT`, so the whole trail begins outside.
 */
const RUN_UP = 44
const COLOR = '#7084FF'

/** Runs down a camera box of this size, again and again. */
export function ScanLine({size}: {size: number}) {
  // With reduced motion there is no line at all, not a resting one.
  if (useReducedMotion()) return null
  const width = size - 30
  return (
    <Animated.View aria-hidden style={[styles.line, sweep(size)]}>
      <Svg width={width} height={HEIGHT}>
        <Defs>
          <LinearGradient id="scanLineTrail" x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={COLOR} stopOpacity={0} />
            <Stop offset="1" stopColor={COLOR} stopOpacity={0.5} />
          </LinearGradient>
        </Defs>
        <Rect width={width} height={HEIGHT} fill="url(#scanLineTrail)" />
        <Rect y={HEIGHT - 2} width={width} height={2} fill={COLOR} />
      </Svg>
    </Animated.View>
  )
}

function sweep(size: number) {
  // The share of the way that equals `RUN_UP`. For a size of 320 it is 44 / 364, about 0.12: the
  // line is fully opaque when its top reaches the box, and fades over the last 44 points.
  const fade = RUN_UP / (size + RUN_UP)
  return {
    animationName: {
      from: {opacity: 0, transform: [{translateY: -RUN_UP}]},
      [fade]: {opacity: 1},
      [1 - fade]: {opacity: 1},
      to: {opacity: 0, transform: [{translateY: size}]},
    },
    animationDuration: '2000ms',
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  } as const
}

const styles = StyleSheet.create({
  line: {position: 'absolute', top: 0, alignSelf: 'center', pointerEvents: 'none'},
})

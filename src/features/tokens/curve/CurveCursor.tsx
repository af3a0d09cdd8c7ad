/*
 * Turns the place of a finger over a curve into the index of the nearest spot, and draws a
 * vertical line and a dot there. The gestures write the index to one shared value, and the
 * animated styles read it to move the marks. The owner is told on the JS thread, and only when the
 * index changes. When the gesture ends, the index goes back to the one for no touch.
 */
import {StyleSheet, View} from 'react-native'
import {Gesture, GestureDetector, type PanGesture} from 'react-native-gesture-handler'
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import type {Spot} from '../curveShape'

/**
 * Lies outside the indexes of the spots, so a lookup with it gives undefined and the marks turn
 * invisible. Owners get it as the sign that the touch is over.
 */
export const NOT_TOUCHED = -1

const OUTER_SIZE = 12
const INNER_SIZE = 8
/** A finger takes the cursor by moving sideways or by resting. Moving up or down scrolls the screen. */
const SIDEWAYS = 6
const REST_MS = 150

interface CurveCursorProps {
  spots: readonly Spot[]
  width: number
  color: string
  onTouch: (index: number) => void
}

/** Lies over a curve and marks the spot nearest to the finger. The marks move on the animation thread. */
export function CurveCursor({spots, width, color, onTouch}: CurveCursorProps) {
  const colors = useThemeColors()
  const touched = useSharedValue(NOT_TOUCHED)
  const last = spots.length - 1

  const select = (index: number) => {
    'worklet'
    // A pan reports many small moves within the reach of one spot. Without this check each of them
    // would cross to the JS thread.
    if (index === touched.get()) return
    touched.set(index)
    scheduleOnRN(onTouch, index)
  }
  const follow = ({x}: {x: number}) => {
    'worklet'
    // Clamped, since a finger can slide past the edges. With a width of 300 and 5 spots, x = 160
    // gives 2.13 and so index 2, while x = 350 gives 4.67, rounds to 5 and is held at 4. Without
    // spots `last` is -1, which comes out as not touched.
    select(Math.min(last, Math.max(0, Math.round((x / width) * last))))
  }
  const release = () => {
    'worklet'
    select(NOT_TOUCHED)
  }
  const track = (pan: PanGesture) => pan.onStart(follow).onUpdate(follow).onEnd(release)
  // The first pan to activate cancels the other, so the two do not report side by side.
  const gesture = Gesture.Race(
    track(Gesture.Pan().activeOffsetX([-SIDEWAYS, SIDEWAYS])),
    track(Gesture.Pan().activateAfterLongPress(REST_MS)),
  )

  const column = useAnimatedStyle(() => {
    const spot = spots[touched.get()]
    return {opacity: spot ? 1 : 0, transform: [{translateX: spot ? spot[0] : 0}]}
  })
  // Moves only the crosshair, inside the column that has already moved sideways. The vertical line
  // thus keeps its full height.
  const row = useAnimatedStyle(() => {
    const spot = spots[touched.get()]
    return {transform: [{translateY: spot ? spot[1] : 0}]}
  })

  return (
    <GestureDetector gesture={gesture} touchAction="pan-y">
      <View collapsable={false} style={StyleSheet.absoluteFill}>
        <Animated.View style={[styles.column, column]}>
          <View style={[styles.line, {backgroundColor: colors['neutral-line']}]} />
          <Animated.View style={[styles.crosshair, row]}>
            <View style={[styles.halo, {backgroundColor: color}]} />
            <View style={[styles.dot, {backgroundColor: color}]} />
          </Animated.View>
        </Animated.View>
      </View>
    </GestureDetector>
  )
}

const circle = (size: number) => ({width: size, height: size, borderRadius: size / 2})

/**
 * Negative offsets of half the outer size put the middle of the marks on the spot, not their edge.
 */
const styles = StyleSheet.create({
  column: {width: OUTER_SIZE, height: '100%', marginLeft: -OUTER_SIZE / 2, alignItems: 'center', pointerEvents: 'none'},
  line: {width: 1, height: '100%'},
  crosshair: {
    ...circle(OUTER_SIZE),
    position: 'absolute',
    top: -OUTER_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  halo: {...circle(OUTER_SIZE), position: 'absolute', opacity: 0.3},
  dot: circle(INNER_SIZE),
})

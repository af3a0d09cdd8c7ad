import {StyleSheet, View} from 'react-native'
import Animated, {type CSSAnimationProperties, useReducedMotion} from 'react-native-reanimated'
import {glyphIcon} from '@/ui/icons/glyphIcon'

export const MS_PLAY_ONCE = 600
export const STAR_YELLOW = 'rgb(255, 205, 54)'
export const RcIconStarCC = glyphIcon('star', {filled: true})

/** Between the points of the large star, in degrees from the top. */
const SPARK_ANGLES = [36, 108, 180, 252, 324]

/** A star that throws five small ones, again and again. */
export function StarBurst({size}: {size: number}) {
  const sparkAngles = useReducedMotion() ? [] : SPARK_ANGLES
  return (
    <View style={styles.burst}>
      {sparkAngles.map(angle => (
        <Animated.View key={angle} style={[styles.spark, flight(angle, size * 0.55)]}>
          <RcIconStarCC width={size / 4} height={size / 4} color={STAR_YELLOW} />
        </Animated.View>
      ))}
      <RcIconStarCC width={size} height={size} color={STAR_YELLOW} />
    </View>
  )
}

/** It flies out turning for half of the time, and then fades. */
function flight(angle: number, distance: number): CSSAnimationProperties {
  const at = (way: number) => [{rotate: `${angle}deg`}, {translateY: -distance * way}, {rotate: `${144 * way}deg`}]
  return {
    animationName: {
      '0%': {opacity: 1, transform: at(0)},
      '50%': {opacity: 1, transform: at(1)},
      '100%': {opacity: 0, transform: at(1)},
    },
    animationDuration: MS_PLAY_ONCE,
    animationTimingFunction: 'ease-out',
    animationIterationCount: 'infinite',
  }
}

const styles = StyleSheet.create({
  burst: {alignItems: 'center', justifyContent: 'center', pointerEvents: 'none'},
  spark: {position: 'absolute'},
})

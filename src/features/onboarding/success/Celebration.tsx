/*
 * Draws 36 falling pieces in a layer that ignores touches and screen readers. Their styles are
 * computed once when the module loads, so `COLORS` has to stand above `PIECES`.
 */
import {StyleSheet, View} from 'react-native'
import Animated, {useReducedMotion} from 'react-native-reanimated'

const COLORS = ['#7084FF', '#58C669', '#FF9F0A', '#FF453A', '#0A84FF']
const PIECES = Array.from({length: 36}, (_, index) => pieceStyle(index))

/** Paper snippets fall over the screen once. */
export function Celebration() {
  // Nothing is drawn for people who have asked their system for less motion.
  if (useReducedMotion()) return null
  return (
    <View aria-hidden style={styles.layer}>
      {PIECES.map(style => (
        <Animated.View key={style.left} style={[styles.piece, style]} />
      ))}
    </View>
  )
}

/** Steps of the golden ratio spread the pieces evenly without a pattern that the eye finds. */
function pieceStyle(index: number) {
  // The fraction gives 0, 0.618, 0.236, 0.854 and so on, thus `left` differs per piece and can
  // serve as its key.
  const spread = (index * 0.618) % 1
  return {
    left: `${spread * 100}%`,
    backgroundColor: COLORS[index % COLORS.length],
    animationName: {
      from: {top: '-5%', opacity: 1, transform: [{rotate: '0deg'}]},
      '80%': {opacity: 1},
      to: {top: '105%', opacity: 0, transform: [{rotate: `${360 + 360 * spread}deg`}]},
    },
    animationDuration: `${1600 + (index % 7) * 200}ms`,
    animationDelay: `${(index % 5) * 120}ms`,
    animationTimingFunction: 'ease-in',
    animationFillMode: 'both',
  } as const
}

const styles = StyleSheet.create({
  layer: {...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none'},
  piece: {position: 'absolute', width: 8, height: 14, borderRadius: 2},
})

/*
 * Shows a stack of three placeholder cards that swap places in an endless loop of three seconds.
 * Three fixed places are combined into one tour for each card, which becomes a keyframe animation
 * when the module loads. The component renders a card for each tour, with the tour's first place
 * as its plain style and the animation on top. If the system asks for reduced motion, the
 * animation is left out and the cards rest in those first places.
 */
import {StyleSheet, View} from 'react-native'
import Animated, {useReducedMotion} from 'react-native-reanimated'
import Svg, {Circle, G, Rect} from 'react-native-svg'
import {cardColor} from '@/ui/theme/cardColor'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * The shift stands before the scale, so it is not scaled itself: -44 moves a small card by 44
 * points, not by 44 × 0.741.
 */
const place = (translateY: number, scale: number, opacity: number, zIndex: number) => ({
  transform: [{translateY}, {scale}],
  opacity,
  zIndex,
})
const FRONT = place(0, 1, 1, 2)
/**
 * Scaled, a card is about 73 high (99 × 0.741). Around its centre at -44 it reaches up to about
 * -81, inside the half height of 83 that the stage has, and shows about 31 points over the front
 * card.
 */
const ABOVE = place(-44, 0.741, 0.5, 1)
const BELOW = place(40, 0.741, 0.5, 1)

/** A card rests at each place for a seventh of the cycle, and glides on in the next. */
function tour(...[first, second, third, last]: [Place, Place, Place, Place]) {
  // The stops are sevenths of 100, cut to whole percents. A place named twice in a row is a rest:
  // 14% to 28% glides from first to second, and 28% to 42% holds second. The loop jumps from last
  // back to first, so those two must look the same.
  const stops = {0: first, 14: first, 28: second, 42: second, 57: third, 71: third, 85: last, 100: last}
  const animation = {
    animationName: Object.fromEntries(Object.entries(stops).map(([percent, stop]) => [`${percent}%`, stop])),
    animationDuration: 3000,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  } as const
  // The first place is returned too, since a card without animation needs a style of its own.
  return {first, animation}
}
type Place = typeof FRONT

/**
 * At every stop the three tours fill all three places, one card in each. Whoever changes one tour
 * must shift the others to match. In its last glide the third card crosses from above to below. It
 * is rendered last, so an equal zIndex would draw it over its neighbours, and ending at 0 ranks it
 * beneath them.
 */
const TOURS = Object.entries({
  front: tour(FRONT, ABOVE, BELOW, FRONT),
  above: tour(ABOVE, BELOW, FRONT, ABOVE),
  below: tour(BELOW, FRONT, ABOVE, {...BELOW, zIndex: 0}),
})

/** Three quote cards that take turns in front. */
export function QuoteCards() {
  // When this is true, the style list gets false in place of the animation, which React Native
  // ignores.
  const isStill = useReducedMotion()
  return (
    <View aria-hidden style={styles.stage}>
      {TOURS.map(([name, {first, animation}]) => (
        <Animated.View key={name} style={[styles.card, first, !isStill && animation]}>
          <QuoteCard />
        </Animated.View>
      ))}
    </View>
  )
}

/**
 * Bars and a circle stand for the contents of a quote. The drawing scales with its card, because
 * the viewBox has the same 325 to 99 proportion as the card's style.
 */
function QuoteCard() {
  const {colors, colors2024, isLight} = useTheme2024()
  const ground = cardColor({colors2024, isLight})
  // The outline is drawn half inside and half outside its path, so the frame is inset by 0.5 to
  // keep the whole stroke within the viewBox.
  return (
    <Svg width="100%" height="100%" viewBox="0 0 325 99">
      <Rect x={0.5} y={0.5} width={324} height={98} rx={16} fill={ground} stroke={colors2024['neutral-line']} />
      <G fill={colors['neutral-card-2']}>
        <Circle cx={34} cy={34} r={14} />
        <Rect x={56} y={25} width={84} height={18} rx={6} />
        <Rect x={195} y={25} width={110} height={18} rx={6} />
        <Rect x={20} y={62} width={96} height={14} rx={6} />
        <Rect x={225} y={62} width={80} height={14} rx={6} />
      </G>
    </Svg>
  )
}

/**
 * The cards are absolute, so the stage centres each of them on the same point and the shifts count
 * from there. On a narrow screen maxWidth shrinks a card and aspectRatio lowers its height with
 * it, while the shifts stay as they are.
 */
const styles = StyleSheet.create({
  stage: {alignItems: 'center', justifyContent: 'center', width: 332, maxWidth: '100%', height: 166},
  card: {
    position: 'absolute',
    width: 325,
    maxWidth: '100%',
    aspectRatio: 325 / 99,
    borderRadius: 16,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.08)',
  },
})

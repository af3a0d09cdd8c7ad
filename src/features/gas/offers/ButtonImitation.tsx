/*
 * Draws a disabled lookalike of the submit button and animates free gas across it. One shared
 * value, position, drives everything: the fill, the veil, the marker and its hops are all derived
 * from it, so they cannot drift apart. Setting gasLess starts the run from left to right, and the
 * body clips whatever lies outside the button.
 */
import {type ReactNode, useEffect} from 'react'
import {type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native'
import Animated, {Easing, interpolate, useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {GasIcon} from '../gasIcons'
import {SWEEP_MS} from './sweep'

/** Positions are percentages of the button's width. */
const START = -30
/**
 * The fill's edge waits here, just outside the button, until the marker has come this far.
 */
const FILL_START = -10
const END = 100
/**
 * Vertical offsets of the marker, where negative is up. They are spread evenly over the run: 130
 * divided into 8 steps gives a position every 16.25, from -30 through -13.75 and 2.5 up to 100.
 */
const HOPS = [0, -16, 0, 16, 0, 16, 0, -16, 0]
const HOP_POSITIONS = HOPS.map((_, step) => START + ((END - START) * step) / (HOPS.length - 1))

export interface ButtonImitationProps {
  /** Free gas is switched on. */
  gasLess?: boolean
  isGasNotEnough?: boolean
  gasLessThemeColor?: string
  /** "process" imitates the outlined button of a device. */
  type?: 'process' | 'submit'
  title: string
  titleStyle?: StyleProp<TextStyle>
  buttonStyle?: StyleProp<ViewStyle>
  icon?: ReactNode
}

/** Looks like the submit button and cannot be pressed. Free gas fills it from the left. */
export function ButtonImitation(props: ButtonImitationProps) {
  const {gasLess, isGasNotEnough, gasLessThemeColor, type, title, titleStyle, buttonStyle, icon} = props
  const {styles, colors} = useThemeStyles(getStyles)
  const position = useSharedValue(START)

  // Switching gasLess off puts the position back to the start without an animation. A button that
  // mounts with gasLess set sweeps straight away.
  useEffect(() => {
    position.set(gasLess ? withTiming(END, {duration: SWEEP_MS, easing: Easing.linear}) : START)
  }, [gasLess, position])

  const tint = useAnimatedStyle(() => ({opacity: position.get() > FILL_START ? 0.5 : 0}))
  // The fill is 200% wide, so subtracting 200 places its right edge at the position. At 50 its
  // left is -150% and it covers the button up to the middle; at 100 it covers the whole button.
  const fill = useAnimatedStyle(() => ({left: `${Math.max(position.get(), FILL_START) - 200}%`}))
  const edge = useAnimatedStyle(() => ({left: `${position.get()}%`}))
  const hop = useAnimatedStyle(() => ({transform: [{translateY: interpolate(position.get(), HOP_POSITIONS, HOPS)}]}))

  // The order of the children is the order of the layers. Tint and fill come before the icon and
  // title and lie beneath them, while the veil and the marker come later and pass over them. The
  // veil starts at the position, so it dims just the part that the fill has not reached. A
  // sponsor's colour leaves out the marker.
  return (
    <View
      accessible
      role="button"
      aria-disabled
      style={[styles.body, type !== 'process' && styles.filled, buttonStyle]}
    >
      {isGasNotEnough && <Animated.View style={[styles.layer, styles.tint, tint]} />}
      <Animated.View
        style={[styles.layer, styles.fill, {backgroundColor: gasLessThemeColor ?? colors['blue-default']}, fill]}
      />
      {icon}
      <Text style={[styles.title, titleStyle, gasLess && styles.titleOnFill]}>{title}</Text>
      {isGasNotEnough && <Animated.View style={[styles.layer, styles.veil, edge]} />}
      {!gasLessThemeColor && (
        <Animated.View style={[styles.layer, styles.marker, edge]}>
          <Animated.View style={hop}>
            <GasIcon width={24} height={24} color={colors['neutral-title-2']} />
          </Animated.View>
        </Animated.View>
      )}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  body: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    width: '100%',
    height: 48,
    borderRadius: 8,
    overflow: 'hidden',
  },
  filled: {backgroundColor: colors['blue-default']},
  title: {...roundedFont(16, '500', 20), color: colors['neutral-title-2']},
  titleOnFill: {color: colors['neutral-title-2']},
  layer: {position: 'absolute', top: 0, bottom: 0},
  tint: {left: 0, right: 0, backgroundColor: colors['blue-default']},
  fill: {width: '200%'},
  // From its start, left of the button, it must still reach the right edge.
  veil: {width: `${END - START}%`, opacity: 0.5, backgroundColor: colors['neutral-bg-1']},
  marker: {width: 16, justifyContent: 'center'},
}))

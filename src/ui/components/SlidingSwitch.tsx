import {StyleSheet} from 'react-native'
import Animated, {type CSSTransitionProperties, useReducedMotion} from 'react-native-reanimated'
import {TouchableView, type TouchableViewProps} from './TouchableView'

export interface SwitchProps extends Omit<TouchableViewProps, 'onPress' | 'children'> {
  /** What it switches. Screen readers do not take that from the text beside it. */
  'aria-label': string
  value?: boolean
  /** Hears the new value. The knob moves when `value` has changed. */
  onValueChange?: (value: boolean) => void
  circleSize?: number
  barHeight?: number
  activeColor?: string
  inactiveColor?: string
  circleColor?: string
  circleBorderWidth?: number
}

/** An on/off switch; the two designs bring their sizes and colours. */
export function SlidingSwitch({
  value = false,
  onValueChange,
  circleSize = 22,
  barHeight = circleSize,
  activeColor,
  inactiveColor,
  circleColor,
  circleBorderWidth = 1,
  style,
  ...props
}: SwitchProps) {
  const transitionDuration = useReducedMotion() ? 0 : 160
  const color = value ? activeColor : inactiveColor
  const moving: CSSTransitionProperties = {transitionProperty: 'all', transitionDuration}
  return (
    <TouchableView
      hitSlop={Math.max(0, (44 - barHeight) / 2)}
      activeOpacity={1}
      {...props}
      role="switch"
      aria-checked={value}
      onPress={() => onValueChange?.(!value)}
      style={[props.disabled && styles.disabled, style]}
    >
      <Animated.View
        style={[
          styles.bar,
          {width: circleSize * 2, height: barHeight, borderRadius: barHeight / 2, backgroundColor: color},
          moving,
        ]}
      >
        <Animated.View
          style={[
            {
              width: circleSize,
              height: circleSize,
              borderRadius: circleSize / 2,
              borderWidth: circleBorderWidth,
              borderColor: color,
              backgroundColor: circleColor,
              transform: [{translateX: value ? circleSize : 0}],
            },
            moving,
          ]}
        />
      </Animated.View>
    </TouchableView>
  )
}

const styles = StyleSheet.create({
  bar: {justifyContent: 'center'},
  disabled: {opacity: 0.5},
})

import type {ReactNode, Ref} from 'react'
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native'
import {HitArea, isPressOfField, pressedByKey} from '@/platform/pressing'
import {ThemeColors} from '../theme/ThemeColors'

export interface TouchableViewProps extends Omit<PressableProps, 'style' | 'children'> {
  ref?: Ref<View>
  style?: StyleProp<ViewStyle>
  /** Opacity while pressed; 1 shows nothing. `pressOpacity` wins. */
  activeOpacity?: number
  pressOpacity?: number
  children?: ReactNode
}

/** With a keyboard, Space presses these as it presses a button. */
const CHOICE_ROLES: TouchableViewProps['role'][] = ['checkbox', 'switch', 'radio', 'tab']

/** The pressable container of rows, buttons and icons. Without anything to do it is a plain view, not a dead button. */
export function TouchableView({
  style,
  activeOpacity = 0.3,
  pressOpacity = activeOpacity,
  ...props
}: TouchableViewProps) {
  if (!props.onPress && !props.onLongPress) return <View {...props} style={style} />
  return (
    <Pressable
      role="button"
      {...(CHOICE_ROLES.includes(props.role) && pressedByKey(' '))}
      {...props}
      style={({pressed}) => [styles.focusRing, style, pressed && {opacity: pressOpacity}]}
    >
      <HitArea hitSlop={props.hitSlop} />
      {props.children}
    </Pressable>
  )
}

interface SilentTouchableViewProps {
  style?: StyleProp<ViewStyle>
  /** Of the inner view, which holds the children. */
  viewStyle?: StyleProp<ViewStyle>
  viewProps?: ViewProps
  onPress?: (event: GestureResponderEvent) => void
  children?: ReactNode
}

/** Hears presses without looking pressable, for example to close the keyboard. */
export function SilentTouchableView({style, viewStyle, viewProps, onPress, children}: SilentTouchableViewProps) {
  function hear(event: GestureResponderEvent) {
    if (!isPressOfField(event)) onPress?.(event)
  }

  return (
    <Pressable accessible={false} tabIndex={-1} onPress={hear} style={[styles.silent, style]}>
      <View {...viewProps} style={[viewProps?.style, viewStyle]}>
        {children}
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // The browser draws it while the keyboard has the focus there.
  focusRing: {outlineColor: ThemeColors.light['blue-default'], outlineOffset: 2},
  silent: {cursor: 'auto'},
})

import {useAtomValue} from 'jotai'
import {Pressable, StyleSheet, View} from 'react-native'
import Animated, {FadeIn, FadeOut, LinearTransition} from 'react-native-reanimated'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {positions, type ShownToast, toastsAtom} from './toasts'

/** Draws the toasts. Mounted once at the root, above everything else. */
export function ToastHost() {
  const toasts = useAtomValue(toastsAtom)
  const {bottom} = useSafeAreaInsets()
  const places = new Set(toasts.map(placeOf))
  return (
    <View style={styles.layer}>
      {[...places].map(position => (
        <View
          key={position}
          style={[
            styles.place,
            position > 0 && {top: position},
            position < 0 && {bottom: bottom - position},
            position === 0 && styles.centre,
          ]}
        >
          {toasts
            .filter(toast => placeOf(toast) === position)
            .map(toast => (
              <ToastPill key={toast.id} {...toast} />
            ))}
        </View>
      ))}
    </View>
  )
}

function placeOf({options}: ShownToast): number {
  return options.position ?? positions.CENTER
}

function ToastPill({content, options, hide}: ShownToast) {
  const {animation = true, hideOnPress = true, shadow = false, opacity = 1, backgroundColor, containerStyle} = options
  return (
    <Animated.View
      entering={animation ? FadeIn.duration(200) : undefined}
      exiting={animation ? FadeOut.duration(150) : undefined}
      layout={animation ? LinearTransition.duration(200) : undefined}
      style={styles.shrink}
    >
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={hideOnPress ? hide : undefined}
        style={[
          styles.pill,
          shadow && styles.shadow,
          backgroundColor ? {backgroundColor} : null,
          containerStyle,
          {opacity},
        ]}
      >
        {content}
      </Pressable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  layer: {position: 'absolute', top: 0, bottom: 0, left: 0, right: 0, zIndex: 1000, pointerEvents: 'box-none'},
  place: {
    position: 'absolute',
    left: 16,
    right: 16,
    alignItems: 'center',
    gap: 8,
    pointerEvents: 'box-none',
  },
  centre: {top: 0, bottom: 0, justifyContent: 'center'},
  shrink: {maxWidth: '100%'},
  pill: {backgroundColor: 'black', cursor: 'auto'},
  shadow: {boxShadow: '0 8px 24px rgba(0, 0, 0, 0.16)'},
})

import type {ComponentType, ReactNode} from 'react'
import {
  ActivityIndicator,
  type ActivityIndicatorProps,
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  type TextProps,
  type TextStyle,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native'
import {MAX_SCALE_IN_BOX, Text} from './Text'
import {TouchableView, type TouchableViewProps} from './TouchableView'

type Drawn = ReactNode | ((context: {titleStyle: TextStyle}) => ReactNode)

/** What the buttons of both designs have in common for their callers. */
export interface ButtonContent extends Omit<TouchableViewProps, 'onPress' | 'disabled' | 'children'> {
  title?: Drawn
  icon?: Drawn
  loading?: boolean
  disabled?: boolean
  onPress?: (event: GestureResponderEvent) => void
  TouchableComponent?: ComponentType<TouchableViewProps>
  ViewComponent?: ComponentType<ViewProps>
  loadingStyle?: StyleProp<ViewStyle>
}

interface ButtonFaceProps extends ButtonContent {
  wrapperStyle: StyleProp<ViewStyle>
  faceStyle: StyleProp<ViewStyle>
  titleStyle: StyleProp<TextStyle>
  contentColor: string
  iconAtRight?: boolean
  iconContainerStyle?: StyleProp<ViewStyle>
  showTitleOnLoading?: boolean
  loadingProps?: ActivityIndicatorProps
  titleProps?: TextProps
  viewProps?: ViewProps
}

/** Behaviour and layout of a button; the designs bring the colours and sizes. */
export function ButtonFace({
  title = '',
  icon,
  loading = false,
  disabled = false,
  onPress,
  TouchableComponent = TouchableView,
  ViewComponent = View,
  loadingStyle,
  wrapperStyle,
  faceStyle,
  titleStyle,
  contentColor,
  iconAtRight = false,
  iconContainerStyle,
  showTitleOnLoading = false,
  loadingProps,
  titleProps,
  viewProps,
  ...touchableProps
}: ButtonFaceProps) {
  const context = {titleStyle: StyleSheet.flatten(titleStyle)}
  const draw = (part: Drawn) => (typeof part === 'function' ? part(context) : part)
  const drawnTitle = draw(title)
  const iconNode = icon ? <View style={[styles.icon, iconContainerStyle]}>{draw(icon)}</View> : null
  const showsContent = !loading || showTitleOnLoading

  return (
    <View style={wrapperStyle} testID="FERNO_BUTTON_WRAPPER">
      <TouchableComponent
        role="button"
        aria-busy={loading}
        // The spinner has taken the place of the title.
        aria-label={loading && typeof drawnTitle === 'string' && drawnTitle ? drawnTitle : undefined}
        disabled={disabled}
        activeOpacity={0.3}
        {...touchableProps}
        // A touch on a disabled button belongs to what is around it, which may explain why the button is disabled.
        style={[
          styles.touchable,
          {borderRadius: StyleSheet.flatten(faceStyle)?.borderRadius},
          disabled && styles.untouchable,
          touchableProps.style,
        ]}
        onPress={event => {
          if (!loading && !disabled) onPress?.(event)
        }}
      >
        <ViewComponent {...viewProps} style={faceStyle}>
          {loading && (
            <ActivityIndicator
              aria-hidden
              size="small"
              color={contentColor}
              {...loadingProps}
              style={[styles.spinner, showTitleOnLoading && styles.besideTitle, loadingStyle, loadingProps?.style]}
            />
          )}
          {showsContent && !iconAtRight && iconNode}
          {showsContent &&
            (typeof drawnTitle === 'string' && drawnTitle ? (
              <Text
                maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
                {...titleProps}
                style={[styles.title, !iconNode && styles.offBorder, titleStyle, titleProps?.style]}
              >
                {drawnTitle}
              </Text>
            ) : (
              drawnTitle || null
            ))}
          {showsContent && iconAtRight && iconNode}
        </ViewComponent>
      </TouchableComponent>
    </View>
  )
}

const styles = StyleSheet.create({
  icon: {marginHorizontal: 8},
  spinner: {marginVertical: 2},
  besideTitle: {marginRight: 8},
  title: {flexShrink: 1, userSelect: 'none'},
  offBorder: {marginHorizontal: 4},
  touchable: {flexGrow: 1},
  untouchable: {pointerEvents: 'none'},
})

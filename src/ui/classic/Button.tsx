import type {ActivityIndicatorProps, StyleProp, TextProps, TextStyle, ViewProps, ViewStyle} from 'react-native'
import {osName} from '@/platform/os'
import {type ButtonContent, ButtonFace} from '../components/ButtonFace'
import {createGetStyles} from '../theme/createGetStyles'
import type {ThemePalette} from '../theme/ThemeColors'
import {useThemeStyles} from '../theme/useThemeStyles'

type ButtonType = 'primary' | 'white' | 'clear' | 'danger' | 'success'

export interface ButtonProps extends ButtonContent {
  type?: ButtonType
  /** Only an outline. */
  ghost?: boolean
  showTitleOnLoading?: boolean
  loadingProps?: ActivityIndicatorProps
  /** Draws the icon behind the title. */
  iconRight?: boolean
  iconContainerStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  titleProps?: TextProps
  disabledStyle?: StyleProp<ViewStyle>
  disabledTitleStyle?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
  height?: number
  buttonStyle?: StyleProp<ViewStyle>
  /** Reach `ViewComponent`, so that a gradient can be the face of the button. */
  linearGradientProps?: ViewProps
}

/** The button of the classic design. */
export function Button({
  type = 'primary',
  ghost = false,
  iconRight = false,
  titleStyle,
  disabledStyle,
  disabledTitleStyle,
  containerStyle,
  height,
  buttonStyle,
  linearGradientProps,
  ...content
}: ButtonProps) {
  const {styles, colors, isLight} = useThemeStyles(getStyles)
  const {disabled} = content
  const look = lookOf(type, ghost, colors, isLight)
  const looksDisabled = disabled && type !== 'clear'
  return (
    <ButtonFace
      android_ripple={osName() === 'android' && !linearGradientProps ? {foreground: true} : undefined}
      {...content}
      iconAtRight={iconRight}
      contentColor={look.content}
      viewProps={linearGradientProps}
      wrapperStyle={[styles.wrapper, containerStyle, height !== undefined && {height}]}
      titleStyle={[
        {color: look.content},
        styles.title,
        titleStyle,
        looksDisabled && !ghost && {color: colors[isLight ? 'neutral-bg1' : 'neutral-title2']},
        disabled && disabledTitleStyle,
      ]}
      faceStyle={[
        styles.face,
        type === 'clear' && styles.square,
        {
          height: height === undefined ? 52 : '100%',
          backgroundColor: look.background,
          borderColor: ghost ? look.content : 'transparent',
        },
        buttonStyle,
        looksDisabled &&
          (ghost ? styles.faded : {backgroundColor: colors[type === 'primary' ? 'blue-disable' : 'neutral-line']}),
        disabled && disabledStyle,
      ]}
    />
  )
}

function lookOf(type: ButtonType, ghost: boolean, colors: ThemePalette, isLight: boolean) {
  const looks = {
    primary: {background: colors['blue-default'], content: colors[ghost ? 'blue-default' : 'neutral-title2']},
    white: {background: colors['neutral-bg1'], content: colors['blue-default']},
    clear: {background: 'transparent', content: isLight ? 'black' : colors['neutral-title1']},
    danger: {background: colors['red-default'], content: colors['neutral-title2']},
    success: {background: colors['green-default'], content: colors['neutral-title2']},
  }
  return ghost ? {...looks[type], background: 'transparent'} : looks[type]
}

const getStyles = createGetStyles(() => ({
  wrapper: {overflow: 'hidden', borderRadius: 0},
  face: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    overflow: 'hidden',
    width: '100%',
    borderRadius: 8,
    paddingHorizontal: 0,
    borderWidth: 1,
  },
  square: {borderRadius: 0},
  faded: {opacity: 0.3},
  title: {fontSize: 17, textAlign: 'center', paddingVertical: 1},
}))

import type {StyleProp, TextStyle, ViewStyle} from 'react-native'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {type ButtonContent, ButtonFace} from './ButtonFace'

export interface ButtonProps extends ButtonContent {
  type?: 'primary' | 'ghost'
  noShadow?: boolean
  /** An icon for the right side, or a flag that moves `icon` there. */
  iconRight?: ButtonContent['icon']
  titleStyle?: StyleProp<TextStyle>
  disabledTitleStyle?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
  buttonStyle?: StyleProp<ViewStyle>
}

/** The button of the 2024 design. */
export function Button({
  type = 'primary',
  noShadow = false,
  icon,
  iconRight,
  titleStyle,
  disabledTitleStyle,
  containerStyle,
  buttonStyle,
  ...content
}: ButtonProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {disabled} = content
  const isGhost = type === 'ghost'
  const ghostColor = colors2024[disabled ? 'brand-disable' : 'brand-default']
  const contentColor = isGhost ? ghostColor : colors2024['neutral-InvertHighlight']
  return (
    <ButtonFace
      {...content}
      icon={icon || (iconRight === true ? null : iconRight)}
      iconAtRight={Boolean(iconRight)}
      contentColor={contentColor}
      wrapperStyle={[styles.wrapper, containerStyle]}
      titleStyle={[{color: contentColor}, styles.title, titleStyle, disabled && disabledTitleStyle]}
      faceStyle={[
        styles.face,
        isGhost ? [styles.ghost, {borderColor: ghostColor}] : styles.primary,
        !isGhost && !noShadow && styles.shadow,
        !isGhost && disabled && styles.disabled,
        buttonStyle,
      ]}
    />
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  wrapper: {position: 'relative', display: 'flex', gap: 8},
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    height: 56,
    paddingHorizontal: 0,
    borderWidth: 1,
    borderRadius: 12,
  },
  primary: {backgroundColor: colors2024['brand-default'], borderColor: 'transparent'},
  ghost: {backgroundColor: colors2024['neutral-bg-1']},
  disabled: {backgroundColor: colors2024['brand-disable']},
  shadow: {boxShadow: '0 8px 24px rgba(112, 132, 255, 0.1)'},
  title: {
    // Two lines fit.
    ...roundedFont(20, '700', 24),
    textAlign: 'center',
    paddingVertical: 1,
  },
}))

import type {ReactNode} from 'react'
import {type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native'
import {RcIconCheckCC} from '../icons/commonIcons'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'
import {Text} from './Text'
import {TouchableView, type TouchableViewProps} from './TouchableView'

interface RadioProps extends Omit<TouchableViewProps, 'children'> {
  checked?: boolean
  title?: ReactNode
  textStyle?: StyleProp<TextStyle>
  /** Puts the content at the right end. */
  right?: boolean
  /** Puts the badge behind the title. */
  iconRight?: boolean
  checkedIcon?: ReactNode
  uncheckedIcon?: ReactNode
  iconStyle?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
}

/** A round mark with a title. Without `onPress` it only shows a state, and the row around it takes the press. */
export function Radio({
  checked = false,
  title,
  textStyle,
  right = false,
  iconRight = false,
  checkedIcon,
  uncheckedIcon,
  iconStyle,
  containerStyle,
  onPress,
  ...props
}: RadioProps) {
  const {styles, colors} = useThemeStyles(getStyles)
  const badge = (
    <View style={[styles.badge, iconStyle, checked && styles.disc]}>
      {checked && <RcIconCheckCC width="72%" height="72%" color={colors['neutral-title-2']} />}
    </View>
  )
  const content = (
    <>
      {(checked ? checkedIcon : uncheckedIcon) ?? badge}
      {typeof title === 'string' ? <Text style={[styles.title, textStyle]}>{title}</Text> : title}
    </>
  )
  const style = [styles.container, right && styles.right, iconRight && styles.reversed, containerStyle]
  if (!onPress) return <View style={style}>{content}</View>
  return (
    <TouchableView hitSlop={12} {...props} role="radio" aria-checked={checked} onPress={onPress} style={style}>
      {content}
    </TouchableView>
  )
}

const getStyles = createGetStyles(colors => ({
  container: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, backgroundColor: 'transparent'},
  right: {justifyContent: 'flex-end'},
  reversed: {flexDirection: 'row-reverse'},
  badge: {
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 12,
    borderColor: colors['neutral-foot'],
  },
  disc: {borderColor: colors['blue-default'], backgroundColor: colors['blue-default']},
  title: {flexShrink: 1, fontSize: 14, lineHeight: 20, color: colors['neutral-title1']},
}))

/*
 * Draws an icon above one line of text, both centred in the room that the parent gives. The theme
 * shade chosen by `colorVariant` colours both.
 */
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeColors} from '@/ui/theme/useThemeColors'

const NotMatchedIcon = glyphIcon('searchX', {strokeWidth: 1.5})

interface NotFoundHolderProps {
  text: string
  iconSize?: number
  iconColor?: string
  colorVariant?: 'body' | 'foot'
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/** Stands in the place of a list that is empty. */
export function NotFoundHolder(props: NotFoundHolderProps) {
  const {text, iconSize = 32, iconColor, colorVariant = 'body', style, textStyle} = props
  // The variant completes the theme key: 'foot' gives `neutral-foot`, and without a choice it is
  // `neutral-body`.
  const color = useThemeColors()[`neutral-${colorVariant}`]
  // `iconColor` changes the icon alone. The caller's styles come last, so they win over the
  // defaults.
  return (
    <View style={[styles.holder, style]}>
      <NotMatchedIcon width={iconSize} height={iconSize} color={iconColor ?? color} />
      <Text style={[roundedFont(15, '600', 20), {color}, textStyle]}>{text}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  holder: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12},
})

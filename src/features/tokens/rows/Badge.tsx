/*
 * Draws a word in a rounded box with the theme's colours. RowText keeps it on one line.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RowText} from './RowText'

/** A word in the brand's colours that marks an asset. */
export function Badge({text, style}: {text: string; style?: StyleProp<ViewStyle>}) {
  const {styles} = useTheme2024({getStyle})
  // The caller's style comes last and can override the padding or the background of the box, but
  // it does not reach the text.
  return (
    <View style={[styles.badge, style]}>
      <RowText style={styles.text}>{text}</RowText>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  badge: {paddingHorizontal: 6, paddingVertical: 1, borderRadius: 6, backgroundColor: colors2024['brand-light-1']},
  text: {...roundedFont(12, '700', 16), color: colors2024['brand-default']},
}))

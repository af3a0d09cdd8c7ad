import {View} from 'react-native'
import type {RichTextPart} from '@/i18n/richText'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

export const WarningIcon = glyphIcon('triangleExclamationPoint', {size: 18})

/** A warning whose sentence holds a link. The link alone is too small for a finger, so the whole card is pressed. */
export function AlertCard({parts, onPress}: {parts: RichTextPart[]; onPress: () => void}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  // Empty tags stand for the blanks around the link.
  const runs = parts.map(part => ({...part, text: part.text.trim().replace(/ +/g, ' ')})).filter(part => part.text)
  return (
    <TouchableView onPress={onPress} style={styles.card}>
      <View>
        <WarningIcon color={colors2024['orange-default']} />
      </View>
      <Text style={styles.text}>
        {runs.map(({text, tag}, index) => (
          <Text key={text}>
            {index > 0 && ' '}
            <Text style={tag !== undefined && styles.link}>{text}</Text>
          </Text>
        ))}
      </Text>
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {flexDirection: 'row', gap: 8, padding: 12, borderRadius: 12, backgroundColor: colors2024['orange-light-4']},
  text: {...roundedFont(14, '500', 19), flex: 1, color: colors2024['neutral-body']},
  link: {...roundedFont(14, '700', 19), textDecorationLine: 'underline', color: colors2024['brand-default']},
}))

/*
 * Sets a short note as a `DescItem` inside a padded row, with no state or behaviour of its own.
 */
import {View} from 'react-native'
import {DescItem} from '@/features/actions/tables'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** Under a card's headline: says that its setting is not the usual one. */
export function CardNote({text}: {text: string}) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={styles.body}>
      <DescItem>
        <Text style={styles.text}>{text}</Text>
      </DescItem>
    </View>
  )
}

/**
 * `flexShrink` lets a long note wrap within the row, where a text would otherwise keep its full
 * width and run past the edge.
 */
const getStyles = createGetStyles(colors => ({
  body: {flexDirection: 'row', paddingHorizontal: 16, paddingTop: 8, paddingBottom: 12},
  text: {...roundedFont(13, '400', 17), flexShrink: 1, color: colors['neutral-body']},
}))

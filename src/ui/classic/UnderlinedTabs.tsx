import {type StyleProp, View, type ViewStyle} from 'react-native'
import {Text} from '../components/Text'
import {TouchableView} from '../components/TouchableView'
import {createGetStyles} from '../theme/createGetStyles'
import {roundedFont} from '../theme/fontFaces'
import {useThemeStyles} from '../theme/useThemeStyles'

interface UnderlinedTabsProps {
  tabs: readonly {key: string; title: string}[]
  value: string | undefined
  onChange: (key: string) => void
  style?: StyleProp<ViewStyle>
}

/** Titles in a row that wraps. The chosen one is underlined. */
export function UnderlinedTabs({tabs, value, onChange, style}: UnderlinedTabsProps) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View role="tablist" style={[styles.row, style]}>
      {tabs.map(({key, title}) => (
        <TouchableView
          key={key}
          role="tab"
          aria-selected={key === value}
          style={styles.tab}
          onPress={() => onChange(key)}
        >
          <Text style={[styles.title, key === value && styles.chosen]}>{title}</Text>
          <View style={[styles.line, key === value && styles.chosenLine]} />
        </TouchableView>
      ))}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  row: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 16},
  tab: {minHeight: 44, minWidth: 44, justifyContent: 'center', gap: 4},
  title: {...roundedFont(15, '500', 20), textAlign: 'center', color: colors['neutral-body']},
  chosen: {color: colors['blue-default']},
  line: {height: 2},
  chosenLine: {backgroundColor: colors['blue-default']},
}))

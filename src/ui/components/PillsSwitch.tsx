import {type StyleProp, View, type ViewStyle} from 'react-native'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'
import {Text} from './Text'
import {TouchableView} from './TouchableView'

export interface PillsSwitchProps<Key extends string | number> {
  options?: readonly {key: Key; label: string}[]
  value?: Key
  onTabChange?: (key: Key) => void
  style?: StyleProp<ViewStyle>
  itemStyle?: StyleProp<ViewStyle>
}

/** A choice between a few short options. */
export function PillsSwitch<Key extends string | number>({
  options = [],
  value,
  onTabChange,
  style,
  itemStyle,
}: PillsSwitchProps<Key>) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={[styles.row, style]}>
      <View style={styles.track} role="tablist">
        {options.map(({key, label}) => {
          const isSelected = key === value
          return (
            <TouchableView
              key={key}
              role="tab"
              aria-selected={isSelected}
              hitSlop={{top: 6, bottom: 6}}
              onPress={() => onTabChange?.(key)}
              style={[styles.pill, itemStyle, isSelected && styles.selectedPill]}
            >
              <Text style={[styles.label, isSelected && styles.selectedLabel]}>{label}</Text>
            </TouchableView>
          )
        })}
      </View>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  track: {flexDirection: 'row', padding: 2, borderRadius: 6, backgroundColor: colors['neutral-line']},
  pill: {paddingHorizontal: 10, paddingVertical: 8, borderRadius: 4},
  selectedPill: {backgroundColor: colors['neutral-bg-1']},
  label: {fontSize: 13, lineHeight: 16, fontWeight: '500', textAlign: 'center', color: colors['neutral-body']},
  selectedLabel: {color: colors['blue-default']},
}))

import {type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import type {PillsSwitchProps} from './PillsSwitch'
import {MAX_SCALE_IN_BOX, Text} from './Text'
import {TouchableView} from './TouchableView'

export interface PillsSwitch2024Props<Key extends string | number> extends PillsSwitchProps<Key> {
  /** Of the track. */
  optionsStyle?: StyleProp<ViewStyle>
  activeItemStyle?: StyleProp<ViewStyle>
  itemTextStyle?: StyleProp<TextStyle>
  activeItemTextStyle?: StyleProp<TextStyle>
}

/** A choice between a few short options, which share the whole width. */
export function PillsSwitch2024<Key extends string | number>(props: PillsSwitch2024Props<Key>) {
  const {options = [], value, onTabChange} = props
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={props.style}>
      <View role="tablist" style={[styles.track, props.optionsStyle]}>
        {options.map(({key, label}) => {
          const isActive = key === value
          return (
            <TouchableView
              key={key}
              role="tab"
              aria-selected={isActive}
              hitSlop={{top: 4, bottom: 4}}
              onPress={() => onTabChange?.(key)}
              style={[styles.pill, props.itemStyle, isActive && [styles.activePill, props.activeItemStyle]]}
            >
              <Text
                numberOfLines={label.split('\n').length}
                maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
                style={[styles.label, props.itemTextStyle, isActive && [styles.activeLabel, props.activeItemTextStyle]]}
              >
                {label}
              </Text>
            </TouchableView>
          )
        })}
      </View>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  track: {
    flexDirection: 'row',
    padding: 4,
    borderRadius: 12,
    backgroundColor: colors2024[isLight ? 'neutral-line' : 'neutral-bg-2'],
  },
  pill: {flex: 1, minHeight: 36, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4, borderRadius: 8},
  activePill: {
    backgroundColor: colors2024[isLight ? 'neutral-bg-1' : 'neutral-bg-4'],
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.08)',
  },
  label: {...roundedFont(14, '700', 18), textAlign: 'center', color: colors2024['neutral-body']},
  activeLabel: {color: colors2024['neutral-title-1']},
}))

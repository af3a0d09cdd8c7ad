/*
 * Draws equally wide tabs in the order of TIME_TAB_LIST. It keeps no state: a press only reports
 * the key of its tab, and the pill moves once the owner passes that key back as activeKey. A press
 * on the active tab is reported as well.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {TIME_TAB_LIST, type TimeTabKey} from '@/core/portfolio/curves/timeTabs'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {ThemeColors2024} from '@/ui/theme/ThemeColors2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** The periods of a price chart. */
export function TimeTab({activeKey, onPress}: {activeKey: TimeTabKey; onPress: (key: TimeTabKey) => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View role="tablist" style={styles.row}>
      {TIME_TAB_LIST.map(({key, label}) => {
        const isActive = key === activeKey
        // The pressable tab is at least 44 high, while the visible pill is lower: 7 + 18 + 7 = 32
        // at the normal font size.
        return (
          <TouchableView key={key} role="tab" aria-selected={isActive} style={styles.tab} onPress={() => onPress(key)}>
            <View style={[styles.pill, isActive && styles.activePill]}>
              <Text
                numberOfLines={1}
                maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
                style={isActive ? styles.activeLabel : styles.label}
              >
                {t(label)}
              </Text>
            </View>
          </TouchableView>
        )
      })}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024, isLight}) => {
  // The active tab borrows from the opposite theme, which makes it stand out from the page. Its
  // background and its text must both come from there, or they could lose their contrast.
  const inverse = ThemeColors2024[isLight ? 'dark' : 'light']
  return {
    row: {flexDirection: 'row'},
    tab: {flex: 1, minHeight: 44, justifyContent: 'center'},
    pill: {alignItems: 'center', paddingVertical: 7, borderRadius: 20},
    activePill: {backgroundColor: inverse['neutral-bg-1']},
    label: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
    activeLabel: {...roundedFont(14, '700', 18), color: inverse['neutral-title-1']},
  }
})

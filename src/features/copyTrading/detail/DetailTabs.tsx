/*
 * Draws the row of tabs above a token's details. It keeps no state: the parent passes the selected
 * tab in, and a press hands the pressed one back through onChange.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {TabType} from '@/core/copyTrading/TradingToken'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * The order here is the order on screen. Each name is also the end of a translation key, as in
 * page.copyTrading.smartWallets, so a new tab needs a text under that key as well as a branch in
 * the parent that renders its content.
 */
const TABS: readonly TabType[] = ['tokenInfo', 'smartWallets', 'sameNameTokens']

export function DetailTabs({value, onChange}: {value: TabType; onChange: (tab: TabType) => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View role="tablist" style={styles.row}>
      {TABS.map(tab => (
        <TouchableView
          key={tab}
          role="tab"
          aria-selected={tab === value}
          onPress={() => onChange(tab)}
          style={styles.tab}
        >
          <Text style={[styles.title, tab === value && styles.chosen]}>{t(`page.copyTrading.${tab}`)}</Text>
          {tab === value && <View style={styles.bar} />}
        </TouchableView>
      ))}
    </View>
  )
}

/**
 * The bar is positioned absolutely, so it appears under the chosen tab without changing the height
 * of the row. In chosen, the font and colour override those of title, while its centring still
 * applies.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderColor: colors2024['neutral-line'],
  },
  tab: {minHeight: 44, flexShrink: 1, justifyContent: 'center'},
  title: {...roundedFont(14, '500', 18), textAlign: 'center', color: colors2024['neutral-foot']},
  chosen: {...roundedFont(14, '700', 18), color: colors2024['neutral-title-1']},
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 4,
    borderRadius: 2,
    backgroundColor: colors2024['brand-default'],
  },
}))

import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Chain} from '@/core/foundation/chains/Chain'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {TestnetChainLogo} from '@/ui/tokens/TestnetChainLogo'
import {ChoiceRow, type ChoiceRowProps} from '../parts/ChoiceRow'

/** The row of a network: one of the person's, or one of the public list. */
export function CustomTestnetItem({item, style, ...row}: ChoiceRowProps & {item: Chain}) {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  return (
    <ChoiceRow {...row} style={[styles.row, style]}>
      <View aria-hidden>
        <TestnetChainLogo name={item.name} size={32} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {item.name}
        </Text>
        <View style={styles.facts}>
          <Fact label={t('page.customTestnet.currency')} value={item.nativeTokenSymbol} />
          <Fact label={t('page.customTestnet.id')} value={item.id} />
        </View>
      </View>
    </ChoiceRow>
  )
}

function Fact({label, value}: {label: string; value: string | number}) {
  const {styles} = useThemeStyles(getStyles)
  return <Text numberOfLines={1} style={styles.fact}>{`${label}: ${value}`}</Text>
}

const getStyles = createGetStyles(colors => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 12},
  texts: {flex: 1, gap: 4},
  name: {fontSize: 16, lineHeight: 19, fontWeight: '500', color: colors['neutral-title-1']},
  facts: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 16},
  fact: {maxWidth: '100%', fontSize: 13, lineHeight: 16, color: colors['neutral-body']},
}))

import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconCheckCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getGasLevelI18nKey, shortGweiText} from './gasLevels'

interface GasLevelListProps {
  gasList: readonly GasLevel[]
  selectedLevel: string
  showCustomGasPrice?: boolean
  /** Also for the level that is ticked already. */
  onSelect: (level: GasLevel) => void
}

/** The gas levels with their prices, one below the other. */
export function GasLevelList({gasList, selectedLevel, showCustomGasPrice, onSelect}: GasLevelListProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View role="radiogroup" aria-label={t('page.sign.transactionSpeed')}>
      {gasList.map(gas => (
        <TouchableView
          key={gas.level}
          role="radio"
          aria-checked={gas.level === selectedLevel}
          onPress={() => onSelect(gas)}
          style={styles.row}
        >
          <View style={styles.texts}>
            <Text style={styles.name}>{t(getGasLevelI18nKey(gas.level))}</Text>
            {(gas.level !== 'custom' || showCustomGasPrice) && (
              <Text style={styles.price}>{shortGweiText(gas.price)}</Text>
            )}
          </View>
          {gas.level === selectedLevel && <RcIconCheckCC width={18} height={18} color={colors2024['brand-default']} />}
        </TouchableView>
      ))}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 52, paddingHorizontal: 16},
  texts: {flex: 1},
  name: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  price: {...roundedFont(13, '500', 17), color: colors2024['neutral-body']},
}))

import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {Chain} from '@/core/foundation/chains/Chain'
import {ChainIconImage} from '../components/ChainIconImage'
import {Text} from '../components/Text'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {useTheme2024} from '../theme/useTheme2024'

interface GnosisSupportChainListProps {
  data?: readonly Chain[]
  /** Has the look of the classic screens. */
  isClassic?: boolean
  style?: StyleProp<ViewStyle>
}

/** The chains on which a Safe was found. */
export function GnosisSupportChainList({data = [], isClassic = false, style}: GnosisSupportChainListProps) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  return (
    <View style={[styles.list, style]}>
      <Text style={isClassic ? styles.classicText : styles.text}>
        {t('page.importSafe.gnosisChainDesc', {count: data.length})}
      </Text>
      <View style={styles.chains}>
        {data.map(({id, logo, name}) => (
          <View key={id} style={styles.chain}>
            <ChainIconImage source={{uri: logo}} size={20} />
            <Text style={isClassic ? styles.classicName : styles.name}>{name}</Text>
          </View>
        ))}
      </View>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors, colors2024}) => ({
  list: {gap: 12},
  chains: {flexDirection: 'row', flexWrap: 'wrap', gap: 16},
  chain: {flexDirection: 'row', alignItems: 'center', gap: 6},
  text: {fontSize: 14, lineHeight: 18, fontFamily: 'SF Pro Rounded', color: colors2024['neutral-secondary']},
  name: {fontSize: 12, lineHeight: 16, fontFamily: 'SF Pro Rounded', color: colors2024['neutral-body']},
  classicText: {fontSize: 13, lineHeight: 18, color: colors['neutral-body']},
  classicName: {fontSize: 13, lineHeight: 18, fontWeight: '500', color: colors['neutral-title-1']},
}))

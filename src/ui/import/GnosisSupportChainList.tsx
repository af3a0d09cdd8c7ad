/*
 * Shows a translated sentence with the number of chains, and below it the logo and name of each
 * one in rows that wrap. The owner passes the chains in; nothing is loaded here. `isClassic`
 * changes only the text styles, while the layout is shared by both looks.
 */
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {Chain} from '@/core/foundation/chains/Chain'
import {Text} from '../components/Text'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {ChainIconImage} from '../tokens/ChainIconImage'

interface GnosisSupportChainListProps {
  /**
   * When absent it counts as an empty list: the sentence still appears, with a count of 0 and no
   * chains under it. Ids have to be unique, since they serve as React keys.
   */
  data?: readonly Chain[]
  /** Has the look of the classic screens. */
  isClassic?: boolean
  /**
   * Comes after the list's own style, so it can override the gap.
   */
  style?: StyleProp<ViewStyle>
}

/** The chains on which a Safe was found. */
export function GnosisSupportChainList({data = [], isClassic = false, style}: GnosisSupportChainListProps) {
  const {styles} = useTheme2024({getStyle})
  // The sentence gets its number as `count`, the option by which i18next also chooses the plural
  // form.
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

/**
 * The classic texts take their colours from `colors`, everything else from `colors2024`. A new
 * text style needs a counterpart for the other look.
 */
const getStyle = createGetStyles2024(({colors, colors2024}) => ({
  list: {gap: 12},
  chains: {flexDirection: 'row', flexWrap: 'wrap', gap: 16},
  chain: {flexDirection: 'row', alignItems: 'center', gap: 6},
  text: {...roundedFont(14, '400', 18), color: colors2024['neutral-secondary']},
  name: {...roundedFont(12, '400', 16), color: colors2024['neutral-body']},
  classicText: {fontSize: 13, lineHeight: 18, color: colors['neutral-body']},
  classicName: {fontSize: 13, lineHeight: 18, fontWeight: '500', color: colors['neutral-title-1']},
}))

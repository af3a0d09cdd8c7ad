/*
 * Renders a fixed warning: an icon at the left, and beside it a bold title over a line of advice.
 * It takes no props and checks no chain itself, so whoever mounts it must already know that the
 * warning applies.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {RcIconWarningCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Says that the wallet itself cannot trade on the chosen chain. */
export function ExternalSwapBridgeDappTips() {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View style={styles.notice}>
      <RcIconWarningCC width={18} height={18} color={colors2024['orange-default']} />
      <View style={styles.texts}>
        <Text style={styles.title}>{t('component.externalSwapBrideDappPopup.noQuotesForChain')}</Text>
        <Text style={styles.advice}>{t('component.externalSwapBrideDappPopup.thirdPartyDappToProceed')}</Text>
      </View>
    </View>
  )
}

/**
 * `flex: 1` gives the texts just the width that is left beside the icon, so a long translation
 * wraps inside the notice instead of running past its edge.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  notice: {flexDirection: 'row', gap: 8, padding: 12, borderRadius: 12, backgroundColor: colors2024['orange-light-4']},
  texts: {flex: 1, gap: 4},
  title: {...roundedFont(14, '700', 18), color: colors2024['neutral-title-1']},
  advice: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
}))

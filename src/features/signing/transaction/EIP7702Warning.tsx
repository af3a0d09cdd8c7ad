import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {Refusal} from '../refusal/refusals'

/** A transaction with an authorization list hands the whole account over to a contract. The wallet does not sign it. */
export function EIP7702Warning() {
  const {t} = useTranslation()
  const colors = useThemeColors()
  return (
    <View style={{flex: 1, backgroundColor: colors['neutral-bg-4']}}>
      <Refusal reason={t('page.eip7702.alert')} />
    </View>
  )
}

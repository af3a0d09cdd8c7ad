import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useBiometrics} from '@/features/auth/useBiometrics'
import {AppSwitch2024} from '@/ui/components/AppSwitch2024'
import {Text} from '@/ui/components/Text'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'

/** Offers biometrics along with the wallet's first password. A phone that has none says so. */
export function BiometricsRow({isOn, onChange}: {isOn: boolean; onChange: (isOn: boolean) => void}) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {computed, fetchBiometrics} = useBiometrics()
  const {defaultTypeLabel: bioType} = computed
  const label = t('page.createPassword.enable', {bioType})
  useWhileInFront(fetchBiometrics)

  function change(next: boolean) {
    if (computed.couldSetupBiometrics) onChange(next)
    else toast.show(t('page.createPassword.phoneNotSupport', {bioType}))
  }

  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <AppSwitch2024 aria-label={label} value={isOn} onValueChange={change} />
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 4},
  label: {...roundedFont(16, '400', 20), color: colors2024['neutral-title-1']},
}))

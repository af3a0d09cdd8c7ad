import {useQuery} from '@tanstack/react-query'
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {ScrollView} from 'react-native'
import {preferenceService} from '@/core/container'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {shouldAskSetPassword} from '@/core/lock/apisLock'
import {FooterButtonScreenContainer} from '@/ui/components/FooterButtonScreenContainer'
import {NextInput} from '@/ui/components/NextInput'
import {useFocusedFieldInView} from '@/ui/layout/useFocusedFieldInView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {BiometricsRow} from '../procedure/BiometricsRow'
import {NoNewAddressesModal} from './NoNewAddressesModal'
import {SyncExtensionHeader} from './SyncExtensionHeader'
import {useSyncExtensionForm} from './useSyncExtensionForm'

/** Follows the scan of the extension's code, and asks for the password that opens it. */
export function SyncExtensionPasswordScreen() {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const form = useSyncExtensionForm()
  const focusedFieldInView = useFocusedFieldInView()
  const {data: isNewUser = false} = useQuery({
    queryKey: ['shouldAskSetPassword'],
    queryFn: () => shouldAskSetPassword(),
    gcTime: 0,
  })
  useEffect(() => {
    preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.SCAN_SYNC_EXTENSION_SHOW_PASSWORD)
  }, [])

  return (
    <FooterButtonScreenContainer
      style={styles.screen}
      footerBottomOffset={56}
      buttonProps={{title: t('global.Confirm'), loading: form.isBusy, onPress: () => form.confirm()}}
    >
      <ScrollView {...focusedFieldInView} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <SyncExtensionHeader newUser={isNewUser} />
        <NextInput.Password
          fieldName={t('component.AuthenticationModal.passwordPlaceholder')}
          hasError={form.error !== ''}
          tipText={form.error}
          inputProps={{value: form.password, onChangeText: form.changePassword, onSubmitEditing: () => form.confirm()}}
        />
        {isNewUser && <BiometricsRow isOn={form.enableBiometrics} onChange={form.setEnableBiometrics} />}
      </ScrollView>
      <NoNewAddressesModal
        visible={form.hasNothingNew}
        onCancel={form.dismissNothingNew}
        onConfirm={form.dismissNothingNew}
      />
    </FooterButtonScreenContainer>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  screen: {backgroundColor: colors2024['neutral-bg-1']},
  content: {gap: 20, paddingHorizontal: 20, paddingBottom: 20},
}))

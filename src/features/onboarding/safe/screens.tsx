import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {FooterButton} from '@/ui/classic/FooterButton'
import {Button} from '@/ui/components/Button'
import {NextInput} from '@/ui/components/NextInput'
import {PasteButton} from '@/ui/import/PasteButton'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {WizardScreen} from '../create/WizardScreen'
import {ClassicAddressForm} from '../entry/ClassicAddressForm'
import {LookUpNote} from './LookUpNote'
import {useImportSafeAddress} from './useImportSafeAddress'

export function ImportSafeAddressScreen() {
  const {t} = useTranslation()
  const safe = useImportSafeAddress('classic')
  return (
    <ClassicAddressForm
      picture={<WalletIcon type={KEYRING_TYPE.GnosisKeyring} width={80} height={80} />}
      title={t('page.importSafe.title')}
      input={{placeholder: t('page.importSafe.placeholder'), value: safe.address, onChangeText: safe.setAddress}}
      hasError={Boolean(safe.error)}
      footer={<FooterButton title={t('global.next')} disabled={!safe.canConfirm} onPress={safe.confirm} />}
    >
      <LookUpNote safe={safe} isClassic />
    </ClassicAddressForm>
  )
}

export function ImportSafeAddressScreen2024() {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  const safe = useImportSafeAddress('2024')
  return (
    <WizardScreen footer={<Button title={t('global.Confirm')} disabled={!safe.canConfirm} onPress={safe.confirm} />}>
      <View style={styles.body}>
        <WalletIcon type={KEYRING_TYPE.GnosisKeyring} />
        <View style={styles.field}>
          <NextInput.TextArea
            hasError={Boolean(safe.error)}
            containerStyle={!safe.error && styles.borderless}
            inputProps={{
              'aria-label': t('page.importSafe.placeholder'),
              placeholder: t('page.importSafe.placeholder'),
              placeholderTextColor: colors2024['neutral-foot'],
              value: safe.address,
              onChangeText: safe.setAddress,
              returnKeyType: 'done',
              blurOnSubmit: true,
            }}
          />
          <LookUpNote safe={safe} />
        </View>
        <PasteButton onPaste={safe.setAddress} />
      </View>
    </WizardScreen>
  )
}

const styles = StyleSheet.create({
  body: {alignItems: 'center', gap: 20},
  field: {alignSelf: 'stretch'},
  borderless: {borderColor: 'transparent'},
})

import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {AddressEntryField} from '@/features/accounts/AddressEntryField'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {Button} from '@/ui/components/Button'
import {WizardScreen} from '../create/WizardScreen'
import {useImportWatchAddress} from './useImportWatchAddress'

export function ImportWatchAddressScreen2024() {
  const {t} = useTranslation()
  const {entry, canConfirm, isBusy, confirm} = useImportWatchAddress('2024')
  return (
    <WizardScreen
      footer={<Button title={t('global.Confirm')} disabled={!canConfirm} loading={isBusy} onPress={confirm} />}
    >
      <View style={styles.body}>
        <WalletIcon type={KEYRING_TYPE.WatchAddressKeyring} />
        <AddressEntryField entry={entry} placeholder={t('page.newAddress.addContacts.placeholder')} />
      </View>
    </WizardScreen>
  )
}

const styles = StyleSheet.create({body: {alignItems: 'center', gap: 20}})

import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard} from 'react-native'
import {readAddress} from '@/core/foundation/format/address'
import {AddressEntryNotes} from '@/features/accounts/AddressEntryField'
import {FooterButton} from '@/ui/classic/FooterButton'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconScannerCC, RcIconWatchAddress} from '@/ui/icons/addressIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {ClassicAddressForm} from '../entry/ClassicAddressForm'
import {CameraPopup} from './CameraPopup'
import {useImportWatchAddress} from './useImportWatchAddress'

export function ImportWatchAddressScreen() {
  const {colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const {entry, canConfirm, isBusy, confirm} = useImportWatchAddress('classic')
  return (
    <ClassicAddressForm
      picture={<RcIconWatchAddress width={80} height={80} color={colors['neutral-title-2']} />}
      title={t('page.newAddress.addContacts.title')}
      subTitle={t('page.newAddress.addContacts.description')}
      input={{
        placeholder: t('page.newAddress.addContacts.placeholder'),
        value: entry.text,
        onChangeText: entry.setText,
        onSubmitEditing: () => entry.takeOffered(),
      }}
      hasError={Boolean(entry.error)}
      footer={<FooterButton title={t('global.Confirm')} disabled={!canConfirm} loading={isBusy} onPress={confirm} />}
    >
      <AddressEntryNotes entry={entry} />
      <ScanButton onAddress={entry.setText} />
    </ClassicAddressForm>
  )
}

/** The camera stays open until it sees an address. */
function ScanButton({onAddress}: {onAddress: (address: string) => void}) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const [isScanning, setIsScanning] = useState(false)

  function open() {
    Keyboard.dismiss()
    setIsScanning(true)
  }

  function take(code = '') {
    if (!isScanning || !readAddress(code)) return
    setIsScanning(false)
    onAddress(code)
  }

  return (
    <>
      <TouchableView style={styles.scan} onPress={open}>
        <RcIconScannerCC width={20} height={20} color={colors['neutral-body']} />
        <Text style={styles.scanText}>{t('page.newAddress.addContacts.scan')}</Text>
      </TouchableView>
      <CameraPopup
        visible={isScanning}
        onClose={() => setIsScanning(false)}
        onCodeScanned={([first]) => take(first?.value)}
      />
    </>
  )
}

const getStyles = createGetStyles(colors => ({
  scan: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: colors['neutral-card-1'],
  },
  scanText: {fontSize: 15, lineHeight: 20, color: colors['neutral-title-1']},
}))

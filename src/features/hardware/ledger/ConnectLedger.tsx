import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {messageOf} from '@/core/foundation/errors'
import {openExternalUrl} from '@/core/foundation/navigation/openExternalUrl'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {LEDGER_SUPPORT_URL} from '@/core/hardware/ledger/checkEthApp'
import {LEDGER} from '@/core/hardware/ledger/ledgerKind'
import {useLedgerImport} from '@/core/hardware/ledger/useLedgerImport'
import {translateMessage} from '@/i18n'
import {toast} from '@/ui/toast/toast'
import {CommonSelectDeviceScreen} from '../steps/CommonSelectDeviceScreen'
import {
  CommonBluetoothPermissionScreen,
  CommonNotFoundDeviceScreen,
  CommonScanDeviceScreen,
} from '../steps/pictureScreens'
import {useLedgerPick} from './useLedgerPick'

type Step = 'ble' | 'scan' | 'select' | 'notFound' | 'openEthApp'

/** Leads from Bluetooth to a chosen Ledger. */
export function ConnectLedger(props: SheetProps['CONNECT_LEDGER']) {
  const {t} = useTranslation()
  const [isSearching, setIsSearching] = useState(false)
  const {devices, isOverdue} = useLedgerImport(isSearching, error => toast.error(translateMessage(messageOf(error))))
  const {pick, isBusy, isOpeningApp} = useLedgerPick(props)
  const {hdType, type} = LEDGER
  const texts = (step: Step) => ({
    titleText: t(`page.newAddress.ledger.${step}.title`),
    descriptionText: t(`page.newAddress.ledger.${step}.description`),
  })

  if (!isSearching) {
    return <CommonBluetoothPermissionScreen {...texts('ble')} hdType={hdType} onNext={() => setIsSearching(true)} />
  }
  if (isOpeningApp) return <CommonScanDeviceScreen {...texts('openEthApp')} hdType={hdType} />
  if (devices.length) {
    const list = {type, devices, isBusy, currentDeviceId: props.deviceId}
    return <CommonSelectDeviceScreen {...texts('select')} {...list} onSelect={pick} />
  }
  if (!isOverdue) return <CommonScanDeviceScreen {...texts('scan')} hdType={hdType} />
  const help = {
    title: t('page.newAddress.ledger.notFound.buttonText'),
    onPress: () => openExternalUrl(LEDGER_SUPPORT_URL),
  }
  return <CommonNotFoundDeviceScreen {...texts('notFound')} hdType={hdType} button={help} />
}

import {useTranslation} from 'react-i18next'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {ONEKEY} from '@/core/hardware/onekey/oneKeyKind'
import {useOneKeyImport} from '@/core/hardware/onekey/useOneKeyImport'
import {CommonSelectDeviceScreen} from '../steps/CommonSelectDeviceScreen'
import {
  CommonBluetoothPermissionScreen,
  CommonNotFoundDeviceScreen,
  CommonScanDeviceScreen,
} from '../steps/pictureScreens'
import {useOneKeyPick} from './useOneKeyPick'

/** Leads from Bluetooth to a chosen OneKey. Devices that are known already are offered at once. */
export function ConnectOneKey(props: SheetProps['CONNECT_ONEKEY']) {
  const {t} = useTranslation()
  const {devices, search, startScan} = useOneKeyImport()
  const {pick, isBusy} = useOneKeyPick(props)
  const {hdType, type} = ONEKEY
  const searchAgain = {title: t('page.newAddress.onekey.searchAgain'), onPress: startScan}
  const texts = (step: 'ble' | 'scan' | 'select' | 'notFound') => ({
    titleText: t(`page.newAddress.onekey.${step}.title`),
    descriptionText: t(`page.newAddress.onekey.${step}.description`),
  })

  if (search.status === 'searching') return <CommonScanDeviceScreen {...texts('scan')} hdType={hdType} />
  if (devices.length) {
    const list = {type, devices, isBusy, currentDeviceId: props.deviceId, button: {...searchAgain, disabled: isBusy}}
    return <CommonSelectDeviceScreen {...texts('select')} {...list} onSelect={pick} />
  }
  if (search.status === 'idle') {
    return <CommonBluetoothPermissionScreen {...texts('ble')} hdType={hdType} onNext={startScan} />
  }
  const reason = search.status === 'failed' && {descriptionText: search.reason}
  return <CommonNotFoundDeviceScreen {...texts('notFound')} {...reason} hdType={hdType} button={searchAgain} />
}

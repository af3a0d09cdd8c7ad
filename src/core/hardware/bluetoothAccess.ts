import {t} from '@/i18n'
import {showAlert} from '@/platform/alerts'
import {
  type BluetoothPermission,
  checkPermission,
  openAppSettings,
  openBluetoothSettings,
  type PermissionState,
  requestPermissions,
} from '@/platform/bluetooth'
import {reportError} from '@/platform/crashReports'

const PERMISSIONS: BluetoothPermission[] = ['BLUETOOTH_CONNECT', 'BLUETOOTH_SCAN', 'ACCESS_FINE_LOCATION']

const isMissing = (state: PermissionState | undefined) => state === 'denied' || state === 'blocked'

/** Asks for what is missing. True when the app may use Bluetooth on Android. */
export async function checkAndRequestAndroidBluetooth(): Promise<boolean> {
  const states = await Promise.all(PERMISSIONS.map(checkPermission))
  const missing = PERMISSIONS.filter((_, position) => isMissing(states[position]))
  if (!missing.length) return true
  const answers = await requestPermissions(missing)
  if (!answers.some(isMissing)) return true
  if (answers.length > 1 || answers[0] === 'denied') showBluetoothPermissionsAlert()
  return false
}

export function showBluetoothPoweredOffAlert() {
  offerSettings('powered_off_alert', openBluetoothSettings)
}

export function showBluetoothPermissionsAlert() {
  offerSettings('permissions_alert', openAppSettings)
}

function offerSettings(name: 'powered_off_alert' | 'permissions_alert', open: () => Promise<void>) {
  showAlert({
    title: t(`bluetooth.${name}.title`),
    message: t(`bluetooth.${name}.message`),
    confirm: t(`bluetooth.${name}.open_settings`),
    cancel: t(`bluetooth.${name}.cancel`),
  })
    .then(agreed => (agreed ? open() : undefined))
    .catch(reportError)
}

// biome-ignore lint/correctness/useReactNativePlatformComponents: only Android's callers ask for permissions
import {Linking, type PermissionStatus, PermissionsAndroid, Platform} from 'react-native'
import type {BluetoothPermission, PermissionState} from './Bluetooth'

export type {AdapterState, BluetoothPermission, NearbyDevice, PermissionState} from './Bluetooth'

const ANDROID_12 = 31
const STATES: Record<PermissionStatus, PermissionState> = {
  granted: 'granted',
  denied: 'denied',
  never_ask_again: 'blocked',
}

const fullName = (permission: BluetoothPermission) => `android.permission.${permission}` as const

export async function checkPermission(permission: BluetoothPermission): Promise<PermissionState> {
  if (permission !== 'ACCESS_FINE_LOCATION' && Number(Platform.Version) < ANDROID_12) return 'unavailable'
  return (await PermissionsAndroid.check(fullName(permission))) ? 'granted' : 'denied'
}

export async function requestPermissions(permissions: BluetoothPermission[]): Promise<PermissionState[]> {
  // Android 12 ignores a request for the fine location that comes without the coarse one.
  const coarse = permissions.includes('ACCESS_FINE_LOCATION')
    ? (['android.permission.ACCESS_COARSE_LOCATION'] as const)
    : []
  const answers = await PermissionsAndroid.requestMultiple([...permissions.map(fullName), ...coarse])
  return permissions.map(permission => STATES[answers[fullName(permission)]])
}

export async function openBluetoothSettings(): Promise<void> {
  if (Platform.OS === 'ios') await Linking.openURL('App-Prefs:Bluetooth')
  else await Linking.sendIntent('android.settings.BLUETOOTH_SETTINGS')
}

export function openAppSettings(): Promise<void> {
  return Linking.openSettings()
}

import type {BluetoothPermission, PermissionState} from './Bluetooth'

export type {AdapterState, BluetoothPermission, NearbyDevice, PermissionState} from './Bluetooth'

type Permissions = Partial<Record<BluetoothPermission, PermissionState>>

let states: Permissions = {}
let answers: Permissions = {}

/** Simulated devices need no permission, so off the phone all are granted unless a test says otherwise. */
export async function checkPermission(permission: BluetoothPermission): Promise<PermissionState> {
  return states[permission] ?? 'granted'
}

/** Asks the person for all of them at once. Gives the answers in the same order. */
export async function requestPermissions(permissions: BluetoothPermission[]): Promise<PermissionState[]> {
  states = {...states, ...answers}
  return Promise.all(permissions.map(checkPermission))
}

export async function openBluetoothSettings(): Promise<void> {
  throw new Error('Only a phone has Bluetooth settings')
}

/** The app's own page in the system's settings. */
export async function openAppSettings(): Promise<void> {
  throw new Error('Only a phone has settings for the app')
}

/** For tests: what the permissions are, and what they become when the person is asked. */
export function pretendPermissions(now: Permissions, onceAsked: Permissions = {}) {
  states = now
  answers = onceAsked
}

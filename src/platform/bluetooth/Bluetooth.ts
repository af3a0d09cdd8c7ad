/** Android's permissions for finding and reaching devices. */
export type BluetoothPermission = 'BLUETOOTH_CONNECT' | 'BLUETOOTH_SCAN' | 'ACCESS_FINE_LOCATION'

/** "blocked": the person said not to ask again. "unavailable": this version of Android has no such permission. */
export type PermissionState = 'granted' | 'denied' | 'blocked' | 'unavailable'

export type AdapterState = 'PoweredOn' | 'PoweredOff' | 'Unauthorized' | 'Unsupported' | 'Resetting' | 'Unknown'

/** A device that a search has found. */
export interface NearbyDevice {
  id: string
  name?: string | null
}

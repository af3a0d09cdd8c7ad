import {Camera} from 'expo-camera'
import {Linking} from 'react-native'
import type {CameraAccess} from './Camera'

export type {CameraAccess} from './Camera'
export {QrCamera} from './QrCamera'

/** A phone tells that it has no camera only when one is started. */
export async function requestCamera(): Promise<CameraAccess> {
  const known = await Camera.getCameraPermissionsAsync()
  const {granted} = known.granted || !known.canAskAgain ? known : await Camera.requestCameraPermissionsAsync()
  return granted ? 'granted' : 'denied'
}

export function openCameraSettings(): Promise<void> {
  return Linking.openSettings()
}

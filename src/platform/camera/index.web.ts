import {Asset} from 'expo-asset'
import type {CameraAccess} from './Camera'

export type {CameraAccess} from './Camera'
export {QrCamera} from './QrCamera'

export async function requestCamera(): Promise<CameraAccess> {
  const access = await tryCamera()
  if (access === 'granted') await loadDecoder()
  return access
}

export async function openCameraSettings(): Promise<void> {
  window.alert('A page cannot open the settings of the browser. Allow the camera beside the address bar.')
}

/** The library's own request reports a missing camera as a refusal. */
async function tryCamera(): Promise<CameraAccess> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({video: true})
    for (const track of stream.getTracks()) track.stop()
    return 'granted'
  } catch (error) {
    return error instanceof DOMException && error.name === 'NotAllowedError' ? 'denied' : 'missing'
  }
}

const overrides = {locateFile: () => Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm')).uri}

/** From the app's own files. Left to itself, the library would download the code that reads seed phrases. */
async function loadDecoder() {
  const {prepareZXingModule, purgeZXingModule} = await import('barcode-detector')
  try {
    await prepareZXingModule({overrides, fireImmediately: true})
  } catch (error) {
    // The library would keep the failure for every later attempt.
    purgeZXingModule()
    throw error
  }
}

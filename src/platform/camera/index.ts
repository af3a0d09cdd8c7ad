import type {ReactNode} from 'react'
import type {CameraAccess, QrCameraProps} from './Camera'

export type {CameraAccess} from './Camera'

/** Gets the camera ready. The system asks the person for permission where it still may. */
export async function requestCamera(): Promise<CameraAccess> {
  return 'missing'
}

/** Leads to the place where a refused permission can be given. */
export async function openCameraSettings(): Promise<void> {
  throw new Error('there are no camera settings in Node.js')
}

/** Fills its parent with the picture of the back camera and reads QR codes in it. Needs a granted `requestCamera`. */
export function QrCamera(_props: QrCameraProps): ReactNode {
  throw new Error('there is no camera in Node.js')
}

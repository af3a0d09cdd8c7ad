export type CameraAccess = 'granted' | 'denied' | 'missing'

export interface QrCameraProps {
  /** Comes again and again for as long as the code is in view. */
  onRead: (text: string) => void
  /** There is no camera that could be started. */
  onUnavailable: () => void
}

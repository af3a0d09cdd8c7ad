import {useSyncExternalStore} from 'react'
import {useHasPassed} from '@/core/foundation/useHasPassed'
import {appState, onAppState} from '@/platform/appState'
import {QrCamera} from '@/platform/camera'

/** Starting a camera would make the screen or sheet that is sliding in stutter. */
const START_DELAY_MS = 500

interface CameraViewProps {
  onRead: (text: string) => void
  onUnavailable: () => void
}

/** The camera's picture. The camera is off while the app is not in front. */
export function CameraView(props: CameraViewProps) {
  const isInFront = useSyncExternalStore(onAppState, appState) === 'active'
  const hasWaited = useHasPassed(START_DELAY_MS)
  return hasWaited && isInFront ? <QrCamera {...props} /> : null
}

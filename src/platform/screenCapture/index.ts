import type {ScreenCaptureEvent, Subscription} from './ScreenCapture'

export type {ScreenCaptureEvent, Subscription} from './ScreenCapture'

const captureListeners = new Set<(event: ScreenCaptureEvent) => void>()
const screenshotListeners = new Set<() => void>()
const now = {prevented: false, captured: false, hiddenFromRecording: false}

/** Forbids or allows screenshots and recordings of the app's window. */
export function togglePreventScreenshot(on: boolean): void {
  now.prevented = on
}

/** iOS: whether the screen is being recorded or mirrored. False on Android. */
export function iosIsBeingCaptured(): boolean {
  return now.captured
}

export function iosOnScreenCaptureChanged(listener: (event: ScreenCaptureEvent) => void): Subscription {
  captureListeners.add(listener)
  return {remove: () => void captureListeners.delete(listener)}
}

export function iosOnUserDidTakeScreenshot(listener: () => void): Subscription {
  screenshotListeners.add(listener)
  return {remove: () => void screenshotListeners.delete(listener)}
}

/** iOS: hides the app's content from a recording that already runs. */
export function iosProtectFromScreenRecording(): void {
  now.hiddenFromRecording = true
}

export function iosUnprotectFromScreenRecording(): void {
  now.hiddenFromRecording = false
}

/** For tests: what the app has asked for. */
export function screenProtection(): Readonly<typeof now> {
  return now
}

/** For tests: a recording starts or stops. */
export function pretendScreenCapture(isBeingCaptured: boolean) {
  now.captured = isBeingCaptured
  for (const listener of [...captureListeners]) listener({isBeingCaptured})
}

/** For tests: the person takes a screenshot. */
export function pretendScreenshot() {
  for (const listener of [...screenshotListeners]) listener()
}

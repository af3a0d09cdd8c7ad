import type {ScreenCaptureEvent, Subscription} from './ScreenCapture'

export type {ScreenCaptureEvent, Subscription} from './ScreenCapture'

/**
 * A page cannot forbid screenshots, nor does it learn of them. What the app asks for is written on the document, where
 * the phone frame shows it, and the frame (or a test) sends the events "simulate-capture" and "simulate-screenshot".
 */
const page = document.documentElement

export function togglePreventScreenshot(on: boolean): void {
  page.dataset.screenshots = on ? 'prevented' : 'allowed'
}

export function iosIsBeingCaptured(): boolean {
  return page.dataset.captured === 'true'
}

export function iosOnScreenCaptureChanged(listener: (event: ScreenCaptureEvent) => void): Subscription {
  return listen('simulate-capture', () => listener({isBeingCaptured: iosIsBeingCaptured()}))
}

export function iosOnUserDidTakeScreenshot(listener: () => void): Subscription {
  return listen('simulate-screenshot', listener)
}

export function iosProtectFromScreenRecording(): void {
  page.dataset.recordings = 'hidden'
}

export function iosUnprotectFromScreenRecording(): void {
  page.dataset.recordings = 'shown'
}

function listen(event: string, listener: () => void): Subscription {
  window.addEventListener(event, listener)
  return {remove: () => window.removeEventListener(event, listener)}
}

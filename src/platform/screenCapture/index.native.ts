/*
 * Passes the app's wishes about screenshots and recordings to the native helper, and the helper's
 * events to listeners. Both wishes live in one shared object, because the helper takes a single on
 * or off. A rejected call is reported, and the caller does not hear of it.
 */
import {reportError} from '../crashReports'
import {nativeHelper} from '../nativeHelper/nativeHelper'
import {osName} from '../os'
import type {ScreenCaptureEvent, Subscription} from './ScreenCapture'

export type {ScreenCaptureEvent, Subscription} from './ScreenCapture'

const wanted = {preventScreenshot: false, hideFromRecording: false}

export function togglePreventScreenshot(on: boolean): void {
  want({preventScreenshot: on})
}

export function iosIsBeingCaptured(): boolean {
  return osName() === 'ios' && nativeHelper.isBeingCaptured()
}

export function iosOnScreenCaptureChanged(listener: (event: ScreenCaptureEvent) => void): Subscription {
  return nativeHelper.addListener('onScreenCaptureChanged', listener)
}

export function iosOnUserDidTakeScreenshot(listener: () => void): Subscription {
  return nativeHelper.addListener('onScreenshot', listener)
}

export function iosProtectFromScreenRecording(): void {
  want({hideFromRecording: true})
}

export function iosUnprotectFromScreenRecording(): void {
  want({hideFromRecording: false})
}

/** One shield of the window serves both wishes: it is lowered when neither is left. */
function want(change: Partial<typeof wanted>) {
  // Merging keeps the other wish: while `preventScreenshot` is true, setting `hideFromRecording`
  // to false still sends true.
  Object.assign(wanted, change)
  nativeHelper.setScreenProtected(wanted.preventScreenshot || wanted.hideFromRecording).catch(reportError)
}

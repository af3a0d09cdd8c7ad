/*
 * Connects screens to the system's capture features: it blocks screenshots while a screen asks for
 * that, and on iOS it tells of running recordings and of screenshots just taken. Both iOS facts
 * live in shared atoms, so a component can read what another one's subscription wrote.
 */
import {atom, useAtomValue, useSetAtom} from 'jotai'
import {useEffect} from 'react'
import {osName} from '@/platform/os'
import {
  iosIsBeingCaptured,
  iosOnScreenCaptureChanged,
  iosOnUserDidTakeScreenshot,
  type ScreenCaptureEvent,
  togglePreventScreenshot,
} from '@/platform/screenCapture'

const isIos = () => osName() === 'ios'

/**
 * Asked once at load, so a recording that began earlier is known. Later changes arrive only
 * through a caller with isTop.
 */
const isBeingCapturedAtom = atom(isIos() && iosIsBeingCaptured())
/** A screenshot was taken where that is a risk, and nobody has read the warning yet. */
const isScreenshotJustNowAtom = atom(false)

export function usePreventScreenshot(enabled = true) {
  useEffect(() => {
    togglePreventScreenshot(enabled)
    // Lifts the block when the screen goes away or `enabled` changes.
    if (enabled) return () => togglePreventScreenshot(false)
  }, [enabled])
}

interface ScreenRecordingOptions {
  onIsBeingCapturedChanged?: (event: ScreenCaptureEvent) => void
  /** One caller, at the top of the app, keeps the state current for all. */
  isTop?: boolean
}

/**
 * Without isTop this only reads the shared value, and the callback is never called. A callback
 * that is new at each render renews the subscription each time, so pass a stable one.
 */
export function useIOSScreenRecording({onIsBeingCapturedChanged, isTop = false}: ScreenRecordingOptions = {}) {
  const setBeingCaptured = useSetAtom(isBeingCapturedAtom)
  useEffect(() => {
    if (!isTop || !isIos()) return
    const subscription = iosOnScreenCaptureChanged(event => {
      setBeingCaptured(event.isBeingCaptured)
      onIsBeingCapturedChanged?.(event)
    })
    return () => subscription.remove()
  }, [isTop, onIsBeingCapturedChanged, setBeingCaptured])
  return useIOSScreenIsBeingCaptured()
}

export function useIOSScreenIsBeingCaptured() {
  return {isBeingCaptured: useAtomValue(isBeingCapturedAtom)}
}

interface ScreenshotOptions {
  /** Decides whether the screenshot counts. */
  onIsScreenshottedJustNow?: (context: {setScreenshotted: (value: unknown) => void}) => void
  isTop?: boolean
}

/**
 * A screenshot changes nothing by itself: the callback has to call setScreenshotted. The mark then
 * stays for all readers until it is cleared or set to something falsy.
 */
export function useIOSScreenshotted({onIsScreenshottedJustNow}: ScreenshotOptions = {}) {
  const isScreenshotJustNow = useAtomValue(isScreenshotJustNowAtom)
  const setJustNow = useSetAtom(isScreenshotJustNowAtom)
  useEffect(() => {
    if (!isIos()) return
    const subscription = iosOnUserDidTakeScreenshot(() =>
      onIsScreenshottedJustNow?.({setScreenshotted: value => setJustNow(Boolean(value))}),
    )
    return () => subscription.remove()
  }, [onIsScreenshottedJustNow, setJustNow])
  return {isScreenshotJustNow, clearScreenshotJustNow: () => setJustNow(false)}
}

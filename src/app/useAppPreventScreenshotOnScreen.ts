/*
 * Blocks screenshots while a sensitive scene is on, and on iOS switches the protection from screen
 * recording on and off. The scene flag first passes through a hold that outlasts the scene by a
 * second, then the forced allowance can override it. The one result drives both the screenshot
 * block and the iOS effect.
 */
import {useEffect, useState} from 'react'
import {useIsForceAllowScreenshot} from '@/core/lock/hooks/captureSettings'
import {useIOSScreenRecording, usePreventScreenshot} from '@/core/lock/hooks/screenCapture'
import {ProtectType, useAtSensitiveScene} from '@/features/auth/sensitiveScene'
import {osName} from '@/platform/os'
import {iosProtectFromScreenRecording, iosUnprotectFromScreenRecording} from '@/platform/screenCapture'

/** Longer than any screen takes to slide away after it has been left. */
const SLIDE_MS = 1000

/** Screens and sheets with secrets cannot be captured. */
export function useAppPreventScreenshotOnScreen() {
  const {atSensitiveScene, $protectedConf} = useAtSensitiveScene()
  const {forceAllowScreenshot} = useIsForceAllowScreenshot()
  const prevent = useUntilGone(atSensitiveScene) && !forceAllowScreenshot
  usePreventScreenshot(prevent)

  const {isBeingCaptured} = useIOSScreenRecording({isTop: true})
  // Elsewhere the security tip covers the screen.
  const hidesContent = $protectedConf.iosBlurType !== ProtectType.SafeTipModal
  useEffect(() => {
    if (osName() !== 'ios' || !hidesContent) return
    if (isBeingCaptured && prevent) iosProtectFromScreenRecording()
    else iosUnprotectFromScreenRecording()
  }, [isBeingCaptured, prevent, hidesContent])
}

function useUntilGone(isThere: boolean): boolean {
  const [isInSight, setInSight] = useState(isThere)
  // Set during rendering, so React renders again with true before it commits; an effect would let
  // a first render without protection through.
  if (isThere && !isInSight) setInSight(true)
  useEffect(() => {
    if (isThere) return
    const timer = setTimeout(() => setInSight(false), SLIDE_MS)
    // Left at 0 ms, entered again at 600 and left at 900: the first timer would otherwise end the
    // hold at 1000, only 100 ms into the second slide.
    return () => clearTimeout(timer)
  }, [isThere])
  return isInSight
}

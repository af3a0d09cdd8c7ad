import {useEffect} from 'react'
import {useIOSScreenIsBeingCaptured, useIOSScreenshotted} from '@/core/lock/hooks/screenCapture'
import {ProtectType, useAtSensitiveScene} from '../sensitiveScene'

/** The alert while a secret screen is being captured; its OK leaves the screen. */
export function useGlobalSecurityTipForScreenCapture() {
  const {atSensitiveScene, $protectedConf} = useAtSensitiveScene()
  const {isBeingCaptured} = useIOSScreenIsBeingCaptured()
  const isTipped = $protectedConf.iosBlurType === ProtectType.SafeTipModal
  return {shouldShowSecurityTip: atSensitiveScene && isBeingCaptured && isTipped, onOk: $protectedConf.onOk}
}

/** The warning after a screenshot of a secret screen. It does not outlive the visit. */
export function useGlobalSecurityTipForScreenShot() {
  const {warningScreenshotBackup} = useAtSensitiveScene().$protectedConf
  const {isScreenshotJustNow, clearScreenshotJustNow} = useIOSScreenshotted({
    onIsScreenshottedJustNow: ({setScreenshotted}) => setScreenshotted(warningScreenshotBackup),
  })
  useEffect(() => {
    if (!warningScreenshotBackup) clearScreenshotJustNow()
  }, [warningScreenshotBackup, clearScreenshotJustNow])
  return {shouldShowBackupWarning: isScreenshotJustNow && warningScreenshotBackup, clearScreenshotJustNow}
}

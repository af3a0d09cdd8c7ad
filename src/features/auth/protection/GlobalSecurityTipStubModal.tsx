import {SecurityTipStubModal} from '../SecurityTipStubModal'
import {useGlobalSecurityTipForScreenCapture, useGlobalSecurityTipForScreenShot} from './useSecurityTips'

/** The alerts about captured secrets, one at a time: a running recording comes first. Mounted once at the root. */
export function GlobalSecurityTipStubModal() {
  const {shouldShowSecurityTip, onOk} = useGlobalSecurityTipForScreenCapture()
  const {shouldShowBackupWarning, clearScreenshotJustNow} = useGlobalSecurityTipForScreenShot()
  return (
    <>
      <SecurityTipStubModal visible={shouldShowSecurityTip} onOk={onOk} />
      <SecurityTipStubModal visible={shouldShowBackupWarning && !shouldShowSecurityTip} onOk={clearScreenshotJustNow} />
    </>
  )
}

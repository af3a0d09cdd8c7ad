/*
 * Two setting rows for developers, one for screen capture and one for the floating auto-lock
 * countdown. Both keep their state in shared hooks, and in both the row and its switch call the
 * same toggle, so a press on either has the same effect.
 */
import {useForceAllowScreenshot} from '@/core/lock/hooks/captureSettings'
import {useToggleShowAutoLockCountdown} from '@/core/lock/hooks/floatingView'
import {AutoLockCountDownLabel} from '@/features/auth/developerLabels'
import {showAlert} from '@/platform/alerts'
import {osName} from '@/platform/os'
import {AppSwitch} from '@/ui/classic/AppSwitch'
import type {SwitchProps} from '@/ui/components/SlidingSwitch'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {Block} from '../Block'
import {RcAutoLockTime, RcScreenRecord, RcScreenshot} from '../settingsIcons'

/** Lets screens with secrets be captured. */
export function SwitchAllowScreenshot() {
  const {forceAllowScreenshot, setAllowScreenshot} = useForceAllowScreenshot()
  const isIos = osName() === 'ios'

  function toggle() {
    // Stored before the alert appears, so the setting is changed whatever happens to the alert.
    // Android skips the alert.
    setAllowScreenshot(!forceAllowScreenshot)
    if (!isIos) return
    const message = 'Please restart the app for the changes to take effect'
    void showAlert({title: 'Restart required', message, confirm: 'OK'})
  }

  // The label names the state in force, not what a press would do: it reads "Force Allow Capture"
  // while capture is allowed.
  return (
    <Block.Item
      label={forceAllowScreenshot ? 'Force Allow Capture' : 'Disallow Capture Sensitive Scene'}
      icon={isIos ? RcScreenRecord : RcScreenshot}
      rightNode={<GreenSwitch aria-label="Allow capture" value={forceAllowScreenshot} onValueChange={toggle} />}
      onPress={toggle}
    />
  )
}

export function SwitchShowFloatingAutoLockCountdown() {
  const {showAutoLockCountdown, toggleShowAutoLockCountdown} = useToggleShowAutoLockCountdown()
  // The wrapper keeps the switch's new value and the press event from arriving as an argument of
  // the shared toggle.
  const toggle = () => toggleShowAutoLockCountdown()
  return (
    <Block.Item
      label={<AutoLockCountDownLabel />}
      icon={RcAutoLockTime}
      rightNode={<GreenSwitch aria-label="Floating countdown" value={showAutoLockCountdown} onValueChange={toggle} />}
      onPress={toggle}
    />
  )
}

/**
 * The props are spread last, so a caller can override the size or the colour.
 */
function GreenSwitch(props: SwitchProps) {
  return <AppSwitch circleSize={20} activeColor={useThemeColors()['green-default']} {...props} />
}

// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {afterAll, beforeAll, expect, it, vi} from 'vitest'
import {useSetCurrentRouteName} from '@/core/foundation/navigation/currentRouteName'
import {useIOSScreenRecording, usePreventScreenshot} from '@/core/lock/hooks/screenCapture'
import {pretendOs} from '@/platform/os'
import {pretendScreenCapture, pretendScreenshot, screenProtection} from '@/platform/screenCapture'
import {markAtSensitiveModal, removeAtSensitiveModal} from '@/ui/sheets/global/useSensitiveGlobalModalsOpened'
import {useAtSensitiveScene} from '../sensitiveScene'
import {useGlobalSecurityTipForScreenCapture, useGlobalSecurityTipForScreenShot} from './useSecurityTips'

// Both tests run as iOS, and the hook below switches to Android after the last one.
beforeAll(() => pretendOs('ios'))
afterAll(() => pretendOs('android'))

/**
 * Mounts the detectors, the protection and both alert hooks in one component, so that each test
 * drives them together through the route and the pretended platform events. `result` is handed out
 * whole because `result.current` is replaced on each render.
 */
function start() {
  const {result} = renderHook(() => {
    useIOSScreenRecording({isTop: true})
    const scene = useAtSensitiveScene()
    usePreventScreenshot(scene.atSensitiveScene)
    const capture = useGlobalSecurityTipForScreenCapture()
    const screenshot = useGlobalSecurityTipForScreenShot()
    return {...useSetCurrentRouteName(), ...scene, capture, screenshot}
  })
  return {
    goTo: (route: string) => act(() => result.current.setCurrentRouteName(route)),
    // The recording alert comes first in the pair, the screenshot warning second.
    shown: () => [result.current.capture.shouldShowSecurityTip, result.current.screenshot.shouldShowBackupWarning],
    result,
  }
}

it('warn of a recording and a screenshot on secret screens only', () => {
  const {goTo, shown, result} = start()
  goTo('Home')
  act(() => pretendScreenCapture(true))
  // On Home the protected conf has `warningScreenshotBackup` false, so the screenshot is heard but
  // sets no warning.
  act(pretendScreenshot)
  expect([shown(), screenProtection().prevented]).toEqual([[false, false], false])

  goTo('BackupMnemonic')
  expect([shown(), screenProtection().prevented]).toEqual([[true, false], true])
  act(pretendScreenshot)
  // The hooks don't know of each other, so both flags are true here. Giving the recording
  // precedence is left to `GlobalSecurityTipStubModal`.
  expect(shown()).toEqual([true, true])
  const navigation = {goBack: vi.fn()}
  result.current.capture.onOk({navigation})
  expect(navigation.goBack).toHaveBeenCalledTimes(1)

  // The screenshot is forgotten with the screen, the recording goes on.
  goTo('Home')
  // This is a secret screen too, so a screenshot flag that had survived the visit to Home would
  // show up here as [true, true].
  goTo('ImportPrivateKey2024')
  expect(shown()).toEqual([true, false])
  act(() => pretendScreenCapture(false))
  expect(shown()).toEqual([false, false])
})

it('protect a sensitive sheet without an alert', () => {
  const {goTo, shown, result} = start()
  goTo('Home')
  act(() => pretendScreenCapture(true))
  act(() => markAtSensitiveModal('sheet'))
  // A sheet raises `atSensitiveScene`, which prevents screenshots, but the alerts also look at the
  // conf of the route, and Home has none.
  expect([result.current.atSensitiveScene, screenProtection().prevented, shown()]).toEqual([true, true, [false, false]])
  act(() => removeAtSensitiveModal('sheet'))
  expect(screenProtection().prevented).toBe(false)
})

// @vitest-environment happy-dom
import {act, renderHook, waitFor} from '@testing-library/react'
import {beforeEach, expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {connectNavigator} from '@/core/foundation/navigation/navigationPort'
import {PRIVATE_KEY} from '@/core/keyring/testWallet'
import {pretendAppState} from '@/platform/appState'
import {pretendBiometry} from '@/platform/keychain'
import {pretendOs} from '@/platform/os'
import {autoLockEvent, getAutoLockTime, refreshAutolockTimeout, uiRefreshTimeout} from '../apisAutoLock'
import {setupWalletPassword, unlockWalletWithUpdateUnlockTime} from '../apisLock'
import {connectAutoLock} from '../autoLock/connectAutoLock'
import {PasswordStatus} from '../password/PasswordStatus'
import {usePasswordStatus} from './appLockState'
import {useAutoLockTime, useAutoLockTimeMs} from './autoLockState'
import {useIsOnBackground, useSecureOnBackground} from './backgroundState'
import {useBiometricsComputed} from './biometricsState'
import {useForceAllowScreenshot, useIsForceAllowScreenshot} from './captureSettings'
import {useFloatingView, useToggleShowAutoLockCountdown} from './floatingView'
import {useLoadLockInfo} from './useLoadLockInfo'
import {useSetPasswordFirst} from './useSetPasswordFirst'
import {useTryUnlockAppWithBuiltinOnTop} from './useTryUnlockAppWithBuiltinOnTop'
import {useWalletPasswordInfo} from './useWalletPasswordInfo'

/**
 * Tests move through the app by assigning this. The navigator reads it at each call, so the lock
 * code sees the new route at once.
 */
let route = 'Home'
const navigator = {
  isReady: () => true,
  currentRouteName: () => route,
  navigate: vi.fn(),
  push: vi.fn(),
  replace: vi.fn(),
  replaceToFirst: vi.fn(),
}

beforeEach(() => {
  vi.clearAllMocks()
  connectNavigator(navigator)
})

// The steps build on each other, because the wallet, the lock and the atoms live in shared
// modules. Their order matters.
it('follow a wallet from its first start to a lock by the timer', async () => {
  const {result: start} = renderHook(() => useTryUnlockAppWithBuiltinOnTop())
  // Comes first so that the wallet is open under the built-in password when the key is imported.
  await act(() => start.current.getTriedUnlock())
  await keyringService.importPrivateKey(PRIVATE_KEY)
  const {result} = renderHook(() => ({
    ...useLoadLockInfo(),
    ...usePasswordStatus(),
    ...useSetPasswordFirst(),
    ...useAutoLockTime(),
    ...useWalletPasswordInfo(),
  }))
  // Nothing is awaited after the render, and the read at mount ends later. The shared atom must
  // therefore know the password status already.
  expect(result.current.lockInfo).toEqual({appUnlocked: true, pwdStatus: PasswordStatus.UseBuiltIn})

  // Some actions need a password first.
  const before = (options: Parameters<typeof result.current.shouldRedirectToSetPasswordBefore>[0]) =>
    result.current.shouldRedirectToSetPasswordBefore(options)
  // Asking without a setting or a screen sends nobody away, so only the last two calls push a
  // route.
  expect([before({}), before({onSettingsAction: 'setBiometrics'}), before({screen: 'ImportMnemonic'})]).toEqual([
    false,
    true,
    true,
  ])
  // Keeps the stack and the params of the inner screen. A settings action carries its type along,
  // while a screen is named as the one to return to.
  expect(navigator.push.mock.calls.map(([stack, {params}]) => [stack, params])).toEqual([
    ['StackSettings', {actionAfterSetup: 'testkits:fromSettings', actionType: 'setBiometrics'}],
    ['StackSettings', {actionAfterSetup: 'backScreen', replaceStack: 'StackAddress', replaceScreen: 'ImportMnemonic'}],
  ])
  expect(await result.current.shouldRedirectToSetPasswordBefore2024({})).toBe(false)
  const before2024 = {backScreen: 'ImportMnemonic2024'} as const
  expect(await result.current.shouldRedirectToSetPasswordBefore2024(before2024)).toBe(true)
  // Whoever has left meanwhile is sent nowhere, and what they began does not go on.
  navigator.push.mockClear()
  // This signal is aborted from the start, like that of a visit that ended before the answer came.
  const visit = AbortSignal.abort()
  expect(await result.current.shouldRedirectToSetPasswordBefore2024({...before2024, visit})).toBe(true)
  expect(navigator.push).not.toHaveBeenCalled()

  // With the built-in password nothing locks.
  connectAutoLock()
  // Emits the event directly instead of waiting for the timer. The listener uses only delayLock,
  // so the other numbers do not matter.
  const timeout = () => autoLockEvent.emit('timeout', {unlockExpire: 1, diff: 0, delayLock: vi.fn()})
  timeout()
  await setupWalletPassword('my password')
  // The status arrives late: the keyring store reports a change, and only then is the lock info
  // read.
  await waitFor(() => expect(result.current.isUseCustomPwd).toBe(true))
  // The request to lock runs on without being awaited, so its lack of effect is checked here and
  // not right after the timeout.
  expect([result.current.lockInfo.appUnlocked, navigator.replaceToFirst.mock.calls]).toEqual([true, []])
  // With a password of the person's own, the same kinds of request go on without a detour.
  expect([
    before({screen: 'ImportMnemonic'}),
    await result.current.shouldRedirectToSetPasswordBefore2024({backScreen: 'CreateSelectMethod'}),
  ]).toEqual([false, false])
  // The refused change must leave the old password valid; the unlock further down depends on it.
  await expect(act(() => result.current.updatePassword('wrong', 'new'))).rejects.toThrow(
    'Current password is incorrect',
  )

  // A browser route makes the timeout lock instead of delay, and then also leads back to the main
  // stack. The mocked replaceToFirst does not change the route, so the later check still finds the
  // browser.
  route = 'BrowserScreen'
  act(timeout)
  // The route is replaced only after lockWallet has finished, so once this holds the wallet is
  // locked too.
  await waitFor(() => expect(navigator.replaceToFirst).toHaveBeenCalledWith('Unlock', {}))
  expect(navigator.navigate).toHaveBeenCalledWith('StackMain', undefined)
  // The keyring's lock event updates both values: one through the lock state, the other through
  // the stopped timer, which announces -1.
  expect([result.current.lockInfo.appUnlocked, result.current.autoLockTime]).toEqual([false, -1])

  // On the unlock screen a touch starts no timer, but the unlock does.
  route = 'Unlock'
  uiRefreshTimeout()
  // No wait is needed, because the first call of the throttled restart runs at once.
  expect(getAutoLockTime()).toBe(-1)
  // The unlock event starts the timer directly, without the check for the unlock screen that holds
  // back touches.
  await act(() => unlockWalletWithUpdateUnlockTime('my password'))
  expect(result.current.lockInfo.appUnlocked).toBe(true)
  expect(result.current.autoLockTime).toBeGreaterThan(Date.now())
  // Otherwise the countdown of a day would go on after the test.
  refreshAutolockTimeout('clear')
})

it('show the chosen auto-lock time at once', () => {
  const {result} = renderHook(() => useAutoLockTimeMs())
  // Nothing was chosen yet, so it is the default: 1,440 minutes of 60,000 ms.
  expect(result.current.autoLockMs).toBe(86_400_000)
  act(() => result.current.onAutoLockTimeMsChange(300_000))
  expect(result.current.autoLockMs).toBe(300_000)
  refreshAutolockTimeout('clear')
})

// Only Face ID is named by the sensor. Otherwise the system decides, so a device without a sensor
// still gets a label.
it.each([
  ['ios', 'FaceID', 'Face ID'],
  ['ios', 'TouchID', 'Touch ID'],
  ['android', 'Fingerprint', 'Fingerprint'],
  ['android', null, 'Fingerprint'],
] as const)('name the sensor of %s with %s', async (os, type, label) => {
  pretendOs(os)
  pretendBiometry({type})
  const {result} = renderHook(() => useBiometricsComputed())
  // The sensor is read asynchronously into a shared atom, which may still hold the value of the
  // row before.
  await waitFor(() => expect(result.current.supportedBiometryType).toBe(type))
  expect(result.current).toMatchObject({defaultTypeLabel: label, couldSetupBiometrics: type !== null})
  // The system is shared by the tests of this file, and the capture test below expects Android.
  pretendOs('android')
})

it('follow the app to the background, also when it went before they looked', () => {
  pretendOs('ios')
  // Set before the render, so no change is reported later: the hook has to read the state itself
  // when it mounts. "inactive" counts as background, like everything but "active".
  pretendAppState('inactive')
  const {result} = renderHook(() => {
    useSecureOnBackground()
    return useIsOnBackground()
  })
  expect(result.current.isOnBackground).toBe(true)
  act(() => pretendAppState('active'))
  expect(result.current.isOnBackground).toBe(false)
  pretendOs('android')
})

it('never allow captures in a public build', () => {
  const {result} = renderHook(() => ({stored: useForceAllowScreenshot(), used: useIsForceAllowScreenshot()}))
  act(() => result.current.stored.setAllowScreenshot(current => !current))
  // The switch flips only the flag of the current system, here Android, and leaves the iOS one
  // alone.
  expect(result.current.stored).toMatchObject({forceAllowScreenshot: true, iosForceAllowScreenRecord: false})
  expect(result.current.used.forceAllowScreenshot).toBe(false)
})

it('show the floating view while a part of it is on', () => {
  const {result} = renderHook(() => ({...useFloatingView(), ...useToggleShowAutoLockCountdown()}))
  // Reads result.current at each call, since a render replaces the object.
  const seen = () => [result.current.showAutoLockCountdown, result.current.shouldShow]
  act(() => result.current.toggleShowAutoLockCountdown())
  expect(seen()).toEqual([true, true])
  act(() => result.current.toggleShowAutoLockCountdown(false))
  // `collapsed` is still true, but without the "ui_" prefix it does not count as a visible part.
  expect(seen()).toEqual([false, false])
})

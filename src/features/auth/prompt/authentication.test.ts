// @vitest-environment happy-dom
import {act, renderHook, waitFor} from '@testing-library/react'
import {beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {PRIVATE_KEY} from '@/core/keyring/testWallet'
import type {AuthenticationResult, AuthType} from '@/core/lock/AuthenticationPrompt'
import * as apisKeychain from '@/core/lock/apisKeychain'
import {lockWallet, setupWalletPassword, tryAutoUnlockRavovOzevovWithUpdateUnlockTime} from '@/core/lock/apisLock'
import {switchBiometrics} from '@/core/lock/keychain/switchBiometrics'
import {deleteKeychainItem, pretendBiometry} from '@/platform/keychain'
import {filterAuthTypes} from '../authTypes'
import {useAuthenticationSheet} from './useAuthenticationSheet'

vi.mock('@react-navigation/native', () => import('@react-navigation/core'))
vi.mock('@/ui/toast/toast', () => ({toast: {}}))

const PASSWORD = 'correct horse'

it.each<[AuthType[], isUseCustomPwd: boolean, isBiometricsEnabled: boolean, AuthType[]]>([
  [['biometrics', 'password'], true, true, ['biometrics', 'password']],
  [['biometrics', 'password'], true, false, ['password']],
  [['biometrics', 'password'], false, true, ['none']],
  [['none'], true, true, ['none']],
  [['none', 'password'], true, true, ['password']],
  [['none', 'biometrics'], true, false, ['none']],
  [['biometrics'], true, false, ['password']],
])(
  'of %j, with a password: %s, with biometrics: %s, is left %j',
  (types, isUseCustomPwd, isBiometricsEnabled, left) => {
    const result = filterAuthTypes(types, {isUseCustomPwd, isBiometricsEnabled})
    expect(result).toEqual({availableAuthTypes: left, disableValidation: left[0] === 'none'})
  },
)

const onFinished = vi.fn<(result: AuthenticationResult) => void>()

beforeAll(async () => {
  apisKeychain.makeSecureKeyChainInstance({salt: 'salt'})
  await tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  await keyringService.importPrivateKey(PRIVATE_KEY)
  await setupWalletPassword(PASSWORD)
})
beforeEach(() => onFinished.mockClear())

it('waits until it is known whether there is a password', async () => {
  const {result} = renderHook(() => useAuthenticationSheet({onFinished}))
  expect([result.current.hasPasswordField, result.current.isWaiting]).toEqual([false, true])
  await act(() => result.current.confirm())
  expect(onFinished).not.toHaveBeenCalled()
  await waitFor(() => expect(result.current.hasPasswordField).toBe(true))
})

it('takes another secret than the password even where it would ask for nothing', async () => {
  const validationHandler = vi.fn()
  const prompt = {asksOtherSecret: true, authType: ['none'] as const, validationHandler, onFinished}
  const {result} = renderHook(() => useAuthenticationSheet(prompt))
  await waitFor(() => expect(result.current).toMatchObject({hasPasswordField: true, isWaiting: false}))
  act(() => result.current.changePassword('passphrase'))
  await act(() => result.current.confirm())
  expect(validationHandler).toHaveBeenCalledWith('passphrase')
  expect(onFinished.mock.lastCall?.[0].getValidatedPassword()).toBe('passphrase')
})

it('finishes once, with every statement ticked and the right password', async () => {
  const {result} = renderHook(() => useAuthenticationSheet({checklist: ['a', 'b'], onFinished}))
  const tick = (index: number) => act(() => result.current.checks[index]?.toggle())
  await waitFor(() => expect(result.current.hasPasswordField).toBe(true))
  tick(0)
  act(() => result.current.changePassword('wrong'))
  await act(() => result.current.confirm())
  expect([result.current.isConfirmDisabled, result.current.errorText]).toEqual([true, ''])
  tick(1)
  await act(() => result.current.confirm())
  expect(result.current.errorText).toBe('Incorrect password')

  act(() => result.current.changePassword(PASSWORD))
  expect(result.current.errorText).toBe('')
  await act(() => Promise.all([result.current.confirm(), result.current.confirm()]))
  await act(() => result.current.confirm())
  expect(
    onFinished.mock.calls.map(([{getValidatedPassword, ...rest}]) => ({...rest, text: getValidatedPassword()})),
  ).toEqual([{hasSetupCustomPassword: true, authType: 'password', text: PASSWORD}])
})

it('does not finish after it was closed', async () => {
  const {result, unmount} = renderHook(() => useAuthenticationSheet({onFinished}))
  await waitFor(() => expect(result.current.hasPasswordField).toBe(true))
  act(() => result.current.changePassword(PASSWORD))
  const confirmed = result.current.confirm()
  unmount()
  await confirmed
  expect(onFinished).not.toHaveBeenCalled()
})

it.each([
  ['biometrics are refused', () => pretendBiometry({answer: 'cancel'})],
  ['the keychain has lost its copy', () => deleteKeychainItem('app.ferno.password')],
])('asks for the password when %s', async (_, fail) => {
  pretendBiometry({answer: 'accept'})
  await switchBiometrics(apisKeychain, PASSWORD)
  const sheet = renderHook(() => useAuthenticationSheet({onFinished})).result
  await waitFor(() => expect(sheet.current).toMatchObject({currentAuthType: 'biometrics', isWaiting: false}))

  await fail()
  await act(() => sheet.current.confirm())
  expect([sheet.current.hasPasswordField, sheet.current.errorText, onFinished.mock.calls]).toEqual([true, '', []])
})

it('takes no guess over a locked wallet', async () => {
  const {result} = renderHook(() => useAuthenticationSheet({authType: ['password'], onFinished}))
  await waitFor(() => expect(result.current.hasPasswordField).toBe(true))
  await act(() => lockWallet())
  act(() => result.current.changePassword('wrong'))
  await act(() => result.current.confirm())
  expect(result.current.errorText).toBe('')
})

// @vitest-environment happy-dom
import {act, renderHook, waitFor} from '@testing-library/react'
import {beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import * as apisKeychain from '@/core/lock/apisKeychain'
import {lockWallet, setupWalletPassword, tryAutoUnlockRavovOzevovWithUpdateUnlockTime} from '@/core/lock/apisLock'
import {isConfirmedByBiometrics} from '@/core/lock/keychain/isConfirmedByBiometrics'
import {switchBiometrics} from '@/core/lock/keychain/switchBiometrics'
import {useBiometricsLost} from '@/features/auth/useBiometricsLost'
import {pretendAlertAnswer} from '@/platform/alerts'
import {deleteKeychainItem} from '@/platform/keychain'
import {toast} from '@/ui/toast/toast'
import {useUnlockByBiometrics} from './useUnlockByBiometrics'
import {useUnlockForm} from './useUnlockForm'

// toastUnlocking still has to return a function here, because both hooks under test call its
// result to take the toast down.
vi.mock('./unlockToasts', () => ({
  toastUnlocking: () => () => {},
  toastBiometricsFailed: () => {},
  hideUnlockFailure: () => {},
}))
vi.mock('@/ui/classic/toast', () => ({toast: {show: () => {}}}))
vi.mock('@/ui/toast/toast', () => ({toast: {show: () => {}, info: () => {}}}))
vi.mock('@react-navigation/native', () => import('@react-navigation/core'))

const PASSWORD = 'correct horse'

// The keychain instance comes first and the password last, since the tests need a wallet that has
// one. It is set once for the whole run; the lock before each test brings back the closed wallet
// that they start from.
beforeAll(async () => {
  apisKeychain.makeSecureKeyChainInstance({salt: 'salt'})
  pretendAlertAnswer(() => false)
  await tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  await setupWalletPassword(PASSWORD)
})
beforeEach(() => lockWallet())

it('leaves for a wallet that is open, also when something failed after it had opened', async () => {
  const navigation = {dispatch: vi.fn()}
  const {result} = renderHook(() => useUnlockForm(navigation))
  const submit = keyringService.submitPassword.bind(keyringService)
  vi.spyOn(keyringService, 'submitPassword').mockImplementationOnce(async password => {
    await submit(password)
    throw new Error('disk full')
  })
  // The value gets an act of its own, so that the handleSubmit read from result.current in the
  // next one belongs to a render that knows the password.
  act(() => result.current.form.setFieldValue('password', PASSWORD))
  await act(() => result.current.form.handleSubmit())
  // onSubmit catches the error and still calls checkUnlocked, which looks at the wallet itself and
  // not at the outcome of the submit.
  expect(navigation.dispatch).toHaveBeenCalledOnce()
})

it('shows the way by biometrics though the sensor answers after the first draw', async () => {
  await switchBiometrics(apisKeychain, PASSWORD)
  const {result} = renderHook(() => useUnlockByBiometrics(async () => {}))
  // The first render has no answer from the sensor yet. Had the hook taken that for a wish to use
  // the password, the wait below would never end.
  expect(result.current.showsBiometrics).toBe(false)
  await waitFor(() => expect(result.current.showsBiometrics).toBe(true))
})

// Each row has a name for the title and a function that comes upon the loss. The first one uses
// the tryBiometrics of the rendered hook, so it must be read from result.current at the time of
// the call.
it.each([
  ['the unlock', (tryBiometrics: () => Promise<unknown>) => tryBiometrics()],
  ['a confirmation in the open app', isConfirmedByBiometrics],
])(
  'once %s finds that the phone has given up its copy, the person is told, and biometrics offered anew',
  async (_, find) => {
    const ask = vi.fn(() => false)
    // Both rows spy on the same toast, so the calls of the first would be counted in the second
    // without mockClear.
    const tell = vi.spyOn(toast, 'info').mockClear()
    pretendAlertAnswer(ask)
    await switchBiometrics(apisKeychain, PASSWORD)
    const {result} = renderHook(() => {
      useBiometricsLost()
      return {...useUnlockByBiometrics(async () => {}), ...useUnlockForm({dispatch: vi.fn()})}
    })
    await waitFor(() => expect(result.current.showsBiometrics).toBe(true))
    // The item goes without the app being told: biometrics still count as enabled until something
    // asks for the password. That is why the wait for isBiometricsEnabled to turn false comes
    // after the call of find.
    await deleteKeychainItem('app.ferno.password')
    await act(() => find(result.current.tryBiometrics))
    await waitFor(() => expect(result.current.isBiometricsEnabled).toBe(false))
    expect(tell).toHaveBeenCalledOnce()

    act(() => result.current.form.setFieldValue('password', PASSWORD))
    await act(() => result.current.form.handleSubmit())
    // tipEnableBiometrics asks only while isOfferAnsweredAtom is false and biometrics are off, so
    // a question here shows that the loss has reset both, even if the person had answered before.
    expect(ask).toHaveBeenCalledOnce()
  },
)

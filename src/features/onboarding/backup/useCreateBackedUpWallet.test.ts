// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {connectNavigator} from '@/core/foundation/navigation/navigationPort'
import {generateMnemonic, getAddressFromMnemonic} from '@/core/keyring/apis/apiMnemonic'
import {tryAutoUnlockRavovOzevovWithUpdateUnlockTime} from '@/core/lock/apisLock'
import {useCreateAddressProc} from '../procedure/useCreateAddressProc'
import {useCreateBackedUpWallet} from './useCreateBackedUpWallet'

// Vitest lifts both mocks above the imports, so the hooks already load with the core navigation
// package and a silent toast.
vi.mock('@react-navigation/native', () => import('@react-navigation/core'))
vi.mock('@/ui/toast/toast', () => ({toast: {success: vi.fn()}, toastIndicator: vi.fn()}))

/**
 * One spy stands behind all four ways to navigate, so the count at the end holds whichever of them
 * opens the screen.
 */
const leadOn = vi.fn()

it.each([
  {left: 'only the sheet was closed', leavesWizard: false, success: 1},
  {left: 'the wizard was left', leavesWizard: true, success: 0},
])('opens the success screen $success times if $left while the wallet was being stored', async each => {
  const ways = {navigate: leadOn, push: leadOn, replace: leadOn, replaceToFirst: leadOn}
  connectNavigator({isReady: () => true, currentRouteName: () => undefined, ...ways})
  await tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  // The spy is shared by both cases, so calls from the first must not count in the second.
  leadOn.mockClear()
  const phrase = await generateMnemonic()
  const address = await getAddressFromMnemonic(phrase, 0)
  const {result: wizard} = renderHook(() => useCreateAddressProc())
  act(() => wizard.current.storeSeedPharse(phrase))
  act(() => wizard.current.storeAddressList([{address, index: 1, aliasName: ''}]))

  const sheet = renderHook(() => useCreateBackedUpWallet({onCreated: () => {}}))
  // Taken and bound before the spy replaces the method, so the mock can still store the wallet for
  // real.
  const store = keyringService.addSeedPhrase.bind(keyringService)
  // The sheet goes away in the middle of storing: after creation has begun, but before
  // `storeWallet` asks `isCreating` whether the wizard still holds this phrase.
  vi.spyOn(keyringService, 'addSeedPhrase').mockImplementationOnce(async keyring => {
    sheet.unmount()
    if (each.leavesWizard) wizard.current.resetCreateAddressProc()
    return store(keyring)
  })
  await act(() => sheet.result.current.createWallet())
  // The wallet is kept in both cases; leaving the wizard only holds back the success screen.
  expect(await keyringService.hasAddress(address)).toBe(true)
  expect(leadOn).toHaveBeenCalledTimes(each.success)
})

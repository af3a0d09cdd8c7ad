// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {beforeEach, expect, it, vi} from 'vitest'
import {addWatchAddress} from '@/core/accounts/apisAddress'
import {keyringService, preferenceService} from '@/core/container'
import {connectNavigator} from '@/core/foundation/navigation/navigationPort'
import {PHRASE_ADDRESSES, PRIVATE_KEY} from '@/core/keyring/testWallet'
import {Encryptor} from '@/core/keyring/vault/encryptor'
import {getFernoLockInfo, tryAutoUnlockRavovOzevovWithUpdateUnlockTime} from '@/core/lock/apisLock'
import {scannedTextAtom} from '@/features/scanner/useScanner'
import {toast} from '@/ui/toast/toast'
import {useImportPrivateKey} from './importSecret/useImportPrivateKey'
import {useSyncExtensionForm} from './sync/useSyncExtensionForm'

// Every secret import dismisses the keyboard first. Nothing else of react-native is provided to
// the tests.
vi.mock('react-native', () => ({Keyboard: {dismiss() {}}}))
vi.mock('@react-navigation/native', async () => ({
  ...(await import('@react-navigation/core')),
  // The hooks are rendered without a navigator, so focus is fixed.
  useIsFocused: () => true,
}))
vi.mock('@/ui/toast/toast', () => ({toast: {show: vi.fn(), success: vi.fn(), error: vi.fn()}}))

/**
 * One spy stands for all four ways to navigate, so a single expectation rules out each of them.
 */
const leadOn = vi.fn()

beforeEach(async () => {
  // Awaited first, because both tests store or read wallets and need an unlocked one.
  await tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  const ways = {navigate: leadOn, push: leadOn, replace: leadOn, replaceToFirst: leadOn}
  connectNavigator({isReady: () => true, currentRouteName: () => undefined, ...ways})
})

it('takes neither the wallets nor the password of an extension whose sync was left', async () => {
  const keyrings = [{type: 'Simple Key Pair', data: [PRIVATE_KEY]}]
  // Encrypted with the password entered below, so the sync could succeed if it were not left. One
  // round keeps the test quick.
  const vault = JSON.parse(await new Encryptor({rounds: 1}).encrypt('secret', keyrings))
  // Set before the hook is rendered, so the vault is there from the start.
  getDefaultStore().set(scannedTextAtom, JSON.stringify({vault}))
  const {result, unmount} = renderHook(() => useSyncExtensionForm())
  // Inside act the new password is rendered before confirm is read from the current result.
  act(() => result.current.changePassword('secret'))
  const done = result.current.confirm()
  // The confirmation is started but not awaited, so the screen goes away while it is under way.
  unmount()
  await done
  expect(await keyringService.getAllAddresses()).toEqual([])
  // Still the built-in password: the one of the extension was not taken over.
  expect((await getFernoLockInfo()).isUseBuiltInPwd).toBe(true)
  expect(leadOn).not.toHaveBeenCalled()
})

it('keeps what was stored already, tells of it, and leads nobody away', async () => {
  const [address = '', watched = ''] = PHRASE_ADDRESSES
  await addWatchAddress(watched)
  // The current account follows the new address with a delay. Without this wait, the last
  // comparison would not prove that the import left it alone.
  await vi.waitFor(() => expect(preferenceService.getCurrentAccount()).toMatchObject({address: watched}))
  // The classic design has no password step, so the import goes ahead by itself.
  const {result, unmount} = renderHook(() => useImportPrivateKey('classic'))
  act(() => result.current.setText(PRIVATE_KEY))
  const done = result.current.confirm()
  // The import comes after a short sleep, so it starts only when the screen is gone, and still
  // stores the key.
  unmount()
  await done
  expect(await keyringService.hasAddress(address)).toBe(true)
  // With no screen to lead to, a toast tells of the address, shortened to its first eight and last
  // six characters.
  expect(toast.success).toHaveBeenCalledExactlyOnceWith('Added: 0xf39fd6...b92266')
  expect(preferenceService.getCurrentAccount()).toMatchObject({address: watched})
  expect(leadOn).not.toHaveBeenCalled()
})

// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {getBackupsFromCloud} from '@/core/backup/cloudBackups'
import {PHRASE} from '@/core/keyring/testWallet'
import {resetPasswordOnUI, tryAutoUnlockRavovOzevovWithUpdateUnlockTime} from '@/core/lock/apisLock'
import {useBackupToCloud} from './useBackupToCloud'

vi.mock('@react-navigation/native', () => import('@react-navigation/core'))
vi.mock('@/ui/toast/toast', () => ({toast: {info: vi.fn()}}))

it('encrypts no backup with a password that the wallet is about to lose', async () => {
  await tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  // As after its last address was deleted: the next wallet brings a new password.
  await resetPasswordOnUI('old password')
  const createWallet = vi.fn(async () => {})
  const {result} = renderHook(() =>
    useBackupToCloud({
      mnemonic: PHRASE,
      isPendingPassword: text => text === 'new password',
      prepare: () => true,
      createWallet,
    }),
  )
  act(() => result.current.setPassword('old password'))
  await act(() => result.current.confirm())
  expect([result.current.error, await getBackupsFromCloud()]).toEqual(['Incorrect password', []])

  act(() => result.current.setPassword('new password'))
  await act(() => result.current.confirm())
  expect(createWallet).toHaveBeenCalledOnce()
})

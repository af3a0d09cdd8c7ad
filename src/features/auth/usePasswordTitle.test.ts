// @vitest-environment happy-dom
import {renderHook, waitFor} from '@testing-library/react'
import {expect, it} from 'vitest'
import {setupWalletPassword, tryAutoUnlockRavovOzevovWithUpdateUnlockTime} from '@/core/lock/apisLock'
import {usePasswordTitle} from './usePasswordTitle'

it('asks for a password only in a wallet that has one', async () => {
  // No password has been set at this point, so the title is the deed as given.
  await tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  const {result: title} = renderHook(() => usePasswordTitle('Confirm Address'))
  await waitFor(() => expect(title.current).toBe('Confirm Address'))
  // The test doesn't render the hook again itself: the new title shows that the mounted hook
  // follows the password status.
  await setupWalletPassword('correct horse')
  await waitFor(() => expect(title.current).toBe('Enter the Password to Confirm'))
})

// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {useSceneAccountInfo} from './useSceneAccountInfo'

it('tells accounts that could not be read from an empty wallet', async () => {
  // Both halves of hasFailed are set up here: the rejected read leaves the status at 'error' and
  // the account list empty.
  const read = vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockRejectedValue(new Error('unreadable'))
  const {result} = renderHook(() => useSceneAccountInfo({forScene: 'MakeTransactionAbout'}))
  await act(() => result.current.fetchAccounts())
  expect(result.current).toMatchObject({hasFailed: true, finalSceneCurrentAccount: null})

  // The same mounted hook has to recover on its next fetch. This test selects no account, so the
  // single one read becomes the scene's account.
  read.mockResolvedValue([{address: '0xa', type: 'HD Key Tree', brandName: 'HD Key Tree'}])
  await act(() => result.current.fetchAccounts())
  expect(result.current).toMatchObject({hasFailed: false, finalSceneCurrentAccount: {address: '0xa'}})
})

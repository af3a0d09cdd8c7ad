// @vitest-environment happy-dom
import {renderHook} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {expect, it, vi} from 'vitest'
import {AccountSwitcherInfos, sceneAccountInfoAtom} from '@/core/accounts/scenes/sceneAccounts'
import {useReceiver} from './useReceiver'

const account = (address: string, type: string) => ({address, type, brandName: type, aliasName: '', balance: 0})
/**
 * The current account of the scene in this test, as it was before the same address came with a
 * key.
 */
const watched = account('0xb', 'Watch Address')

// Always focused, so that isAsked being false cannot be put down to the screen being out of sight.
vi.mock('@react-navigation/native', () => ({useIsFocused: () => true}))
// 0xb is listed twice, first as watched and then with a key. 0xa comes first, so a wrong switch to
// another account would show up as 0xa.
vi.mock('@/core/accounts/list/useAccounts', () => ({
  useAccounts: () => ({accounts: [account('0xa', 'HD Key Tree'), watched, account('0xb', 'Simple Key Pair')]}),
}))

it('stays with the address that was only watched until its key came', () => {
  const MakeTransactionAbout = {...AccountSwitcherInfos.MakeTransactionAbout, currentAccount: watched}
  getDefaultStore().set(sceneAccountInfoAtom, {...AccountSwitcherInfos, MakeTransactionAbout})
  const {result} = renderHook(() => useReceiver(undefined))
  expect(result.current).toMatchObject({receiver: {address: '0xb'}, isAsked: false})
})

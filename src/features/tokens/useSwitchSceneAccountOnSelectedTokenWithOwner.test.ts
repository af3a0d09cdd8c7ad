// @vitest-environment happy-dom
import {renderHook} from '@testing-library/react'
import {expect, it} from 'vitest'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {alice} from '@/core/provider/testRequests'
import {useSwitchSceneAccountOnSelectedTokenWithOwner} from './useSwitchSceneAccountOnSelectedTokenWithOwner'

/**
 * Has the address of alice but another type and brand, so only a comparison by address takes the
 * two for the same.
 */
const onLedger = {...alice, type: KEYRING_TYPE.LedgerKeyring, brandName: 'Ledger'}
/**
 * Differs from alice in the address alone, which is 40 hex digits long like a real one.
 */
const bob = {...alice, address: `0x${'b'.repeat(40)}`}

it('keeps its account for a token of the same address, however else that is held', () => {
  const {result} = renderHook(() => useSwitchSceneAccountOnSelectedTokenWithOwner('MakeTransactionAbout'))
  const choose = (ownerAccount: typeof alice) =>
    result.current.switchAccountOnSelectedToken({token: {...tokenOf('eth'), ownerAccount}, currentAccount: alice})
  // Alice stays the current account in both calls: the first needs no switch, and the second
  // returns the owner itself.
  expect([choose(onLedger), choose(bob)]).toEqual([{accountSwitchTo: null}, {accountSwitchTo: bob}])
})

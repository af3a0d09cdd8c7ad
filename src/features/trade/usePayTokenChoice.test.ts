// @vitest-environment happy-dom
import {renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {alice} from '@/core/provider/testRequests'
import {usePayTokenChoice} from './usePayTokenChoice'

/**
 * Vitest moves vi.mock above the imports, so the function that its factory uses has to be hoisted
 * as well.
 */
const replace = vi.hoisted(() => vi.fn())
vi.mock('@/ui/navigation/useFernoAppNavigation', () => ({useFernoAppNavigation: () => ({replace})}))

it("opens the form anew for another account's token, but never on Ethereum for that of an unknown chain", () => {
  const setToken = vi.fn()
  const {result} = renderHook(() => usePayTokenChoice({account: alice, multiScreen: 'MultiSwap', setToken}))
  // Any address other than alice's will do: it makes the token one of another account.
  const ownerAccount = {...alice, address: `0x${'b'.repeat(40)}`}
  // No chain is found for this one, so the choice stops before the account is switched.
  const unknown = {...tokenOf('0xa', {chain: 'gone'}), ownerAccount}
  result.current(unknown)
  result.current({...tokenOf('0xa', {chain: 'bsc'}), ownerAccount})
  // Only the second token gets here. Its chain bsc is handed on as BSC, together with the token's
  // id.
  expect(replace.mock.calls).toEqual([['MultiSwap', {chainEnum: 'BSC', tokenId: '0xa'}]])
  // The unknown one is set in the open form. The other is not, as the new form receives it through
  // its route.
  expect(setToken.mock.calls).toEqual([[unknown]])
})

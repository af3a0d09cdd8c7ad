// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {gasAccountService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {setGasAccount} from '@/core/gasAccount/gasAccountSig'
import {alice} from '@/core/provider/testRequests'
import {useTokenNote} from './methodButtons'

// Vitest lifts this call above the imports, so the modules under test get the web version of React
// Native.
vi.mock('react-native', () => import('react-native-web'))

// The mocked account has no `has_iap_order`, so the note first speaks of withdrawing. Adding a
// purchase that is not yet credited must change it at once, without a new answer from the API.
it('promises no withdrawals once something was bought in the store, also while that is pending', async () => {
  vi.useFakeTimers()
  vi.spyOn(openapi, 'getGasAccountInfo').mockResolvedValue({account: {id: alice.address, balance: 100}})
  setGasAccount('signature', alice)
  const {result} = renderQuery(useTokenNote, undefined)
  await pass(1)
  expect(result.current).toMatch(/withdraw/i)
  act(() => gasAccountService.addUncreditedPurchase({id: '1', accountId: alice.address, amount: 5}))
  expect(result.current).not.toMatch(/withdraw/i)
})

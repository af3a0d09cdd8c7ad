import {afterEach, beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {notificationService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {canoicalizeDappUrl} from '@/core/foundation/format/safeParse'
import {alice, approvalOf, ask, connectSite, openWallet} from '../testRequests'
import {isLogin} from './loginText'

beforeAll(openWallet)
afterEach(() => notificationService.clear())
beforeEach(() => {
  const service = vi.spyOn(openapi, 'getGasAccountSignText').mockResolvedValue({text: 'Log in. Nonce: 81c4'})
  return () => service.mockRestore()
})

/** Each as long as a page's request may be. */
const TEXT = 'z'.repeat(290_000)
const TYPED_DATA = JSON.stringify({
  types: {
    Nothing: [],
    Item: Array.from({length: 3000}, (_, index) => ({name: `f${index}`, type: 'Nothing'})),
    Root: [{name: 'items', type: 'Item[]'}],
  },
  domain: {},
  primaryType: 'Root',
  message: {items: Array(12_000).fill(0)},
})

it.each([
  {method: 'personal_sign', params: [TEXT, alice.address], sheet: 'SignText'},
  {method: 'eth_signTypedData_v4', params: [alice.address, TYPED_DATA], sheet: 'SignTypedData'},
])('no page freezes the app by asking: $method', async ({method, params, sheet}) => {
  connectSite()
  const start = performance.now()
  ask(method, params).catch(() => {})
  await approvalOf(sheet)
  expect(performance.now() - start).toBeLessThan(3000)
})

it('no page freezes the app by leading to an endless host name', () => {
  const start = performance.now()
  canoicalizeDappUrl(`https://${'a'.repeat(300_000)}/`)
  expect(performance.now() - start).toBeLessThan(3000)
})

it('no page floods the service with what it asks to sign', async () => {
  const address = '0x0000000000000000000000000000000000000001'
  await Promise.all(['Log in. Nonce: 7d', 'Hello'].map(text => isLogin(text, address)))
  expect(openapi.getGasAccountSignText).toHaveBeenCalledTimes(1)
})

import {beforeEach, expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {canoicalizeDappUrl} from '@/core/foundation/format/safeParse'
import {isLogin} from './loginText'

const ALICE = `0x${'a'.repeat(40)}`
const BOB = `0x${'b'.repeat(40)}`
/** Whatever looks at it again for each of its letters takes longer than any test may. */
const WORD = 'z'.repeat(1_000_000)

beforeEach(() => {
  const service = vi.spyOn(openapi, 'getGasAccountSignText').mockResolvedValue({text: 'Log in. Nonce: 81c4'})
  return () => service.mockRestore()
})

it('no page freezes the app with an endless text to sign, or by leading to an endless host name', async () => {
  expect(await isLogin(WORD, ALICE)).toBe(false)
  expect(canoicalizeDappUrl(`https://${WORD}/`).secondaryDomain).toBe(WORD)
})

it('no page floods the service with what it asks to sign', async () => {
  await Promise.all(['Log in. Nonce: 7d', 'Hello'].map(text => isLogin(text, BOB)))
  expect(openapi.getGasAccountSignText).toHaveBeenCalledTimes(1)
})

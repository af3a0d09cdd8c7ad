// @vitest-environment happy-dom
import {beforeEach, expect, it, vi} from 'vitest'
import {customRPCService} from '@/core/container'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {requireOwnDecimals, useOwnDecimals} from './ownDecimals'

/**
 * The calls of all tests add up here, so a test compares counts instead of expecting a fixed one.
 */
const node = vi.spyOn(customRPCService, 'defaultRPCRequest')
const [SILENT, AWAKE] = ['https://silent.test', 'https://awake.test']
// The first node never answers in the first test, so that test passes only if the second is asked
// without waiting for it.
customRPCService.store.defaultRPC = {eth: {chainId: 'eth', rpcUrl: [SILENT, AWAKE], txPushToRPC: true}}
/**
 * A whole word in hex: 6 becomes `0x`, 63 zeros and a 6.
 */
const answerOf = (decimals: number) => `0x${decimals.toString(16).padStart(64, '0')}`

beforeEach(() => {
  vi.useFakeTimers()
  return () => vi.useRealTimers()
})

/** Whether a form refuses the token. Its record comes when the contract has been asked. */
async function refuses(id: string, decimals: number) {
  const props: {record?: {decimals: number}} = {}
  // The first render has no record, so the query for the contract starts before there is anything
  // to compare.
  const {result, rerender} = renderQuery(({record}) => useOwnDecimals('eth', id, record), props)
  await pass(1)
  rerender({record: {decimals}})
  return result.current.isMiscounted
}

it('asks the contract while the record is read, and never again once both have agreed', async () => {
  node.mockImplementation(url => (url === SILENT ? new Promise(() => {}) : Promise.resolve(answerOf(6))))
  expect(await refuses('0xA1', 8)).toBe(true)
  expect(await refuses('0xA1', 6)).toBe(false)
  // By now 8 was refused against 6 and not stored, while the agreement on 6 was. The other letter
  // case below must find that same entry, without another call.
  const asked = node.mock.calls.length

  expect(await refuses('0xa1', 8)).toBe(true)
  await expect(requireOwnDecimals('eth', '0xa1', {decimals: 8})).rejects.toThrow('wrongDecimals')
  expect(node).toHaveBeenCalledTimes(asked)
})

// The first two answers fail the pattern and count as null, the third is an error. An id of its
// own keeps the stored 6 out of these cases.
it.each([
  {obstacle: 'a contract without that function', answer: async () => '0x'},
  {obstacle: 'a contract that says something else', answer: async () => `0x${'f'.repeat(64)}`},
  {obstacle: 'a node that cannot be asked', answer: () => Promise.reject(new Error('down'))},
])('$obstacle stops nobody', async ({answer}) => {
  node.mockImplementation(answer)
  expect(await refuses('0xb2', 8)).toBe(false)
  await expect(requireOwnDecimals('eth', '0xb2', {decimals: 8})).resolves.toEqual({decimals: 8})
})

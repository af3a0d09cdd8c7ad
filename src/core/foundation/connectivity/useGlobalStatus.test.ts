// @vitest-environment happy-dom
import {cleanup, renderHook} from '@testing-library/react'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {pass} from '../query/renderQuery'
import {useGlobalStatus} from './useGlobalStatus'

const ping = vi.fn<() => Promise<Response>>()
const answerWith = (status: number) => ping.mockImplementation(async () => new Response('', {status}))

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', ping.mockReset())
})
afterEach(() => {
  // Unmounting comes first, while the fake clock that holds the loop's timer is still in place.
  cleanup()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

it('pings once for all readers, faster during an outage, and not after the last has gone', async () => {
  answerWith(200)
  const [first, second] = [renderHook(useGlobalStatus), renderHook(useGlobalStatus)]
  await pass(9999)
  expect([ping.mock.calls.length, first.result.current.isDisConnnect]).toEqual([1, false])

  answerWith(503)
  await pass(4001)
  // The pings at 10, 12 and 14 seconds join the first one.
  expect([ping.mock.calls.length, second.result.current.isDisConnnect]).toEqual([4, true])

  ping.mockImplementation(() => new Promise(() => {}))
  await pass(2000)
  // The fifth ping is still open here. When it is given up, the stopped loop plans no other.
  cleanup()
  await pass(120_000)
  expect(ping).toHaveBeenCalledTimes(5)
})

it('counts silence as an outage, and clears it also when the API came back while nobody looked', async () => {
  answerWith(200)
  const before = renderHook(useGlobalStatus)
  await pass(0)
  ping.mockImplementation(() => new Promise(() => {}))
  // The ping due at 10 seconds never settles, so the warning can come only from its being given
  // up.
  await pass(40_000)
  expect(before.result.current.isDisConnnect).toBe(true)
  before.unmount()

  answerWith(200)
  const after = renderHook(useGlobalStatus)
  await pass(0)
  // The flag was still true at mounting. The new loop starts from it, so its first good answer
  // counts as a change and is reported.
  expect(after.result.current.isDisConnnect).toBe(false)
})

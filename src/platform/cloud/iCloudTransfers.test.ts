import {afterEach, expect, it, vi} from 'vitest'
import {nameBehindPlaceholder, waitUntilReadable} from './iCloudTransfers'

afterEach(() => void vi.useRealTimers())

it('names the file behind a placeholder', () => {
  expect(['.0xab.icloud', '0xcd'].map(nameBehindPlaceholder)).toEqual(['0xab', '0xcd'])
})

it.each([
  {file: 'arrives after a while', starts: true, arrivesAfter: 10_000, isThere: true},
  {file: 'takes too long', starts: true, arrivesAfter: 60_000, isThere: false},
  {file: 'is on the phone and needs no download', starts: false, arrivesAfter: 0, isThere: true},
  {file: 'arrives though its download was refused', starts: false, arrivesAfter: 10_000, isThere: true},
])('tells whether a file is there that $file', async ({starts, arrivesAfter, isThere}) => {
  vi.useFakeTimers({now: 0})
  const only = (works: boolean) => (works ? Promise.resolve() : Promise.reject(new Error('Not now')))
  const answer = waitUntilReadable({start: () => only(starts), read: () => only(Date.now() >= arrivesAfter)})
  await vi.runAllTimersAsync()
  expect(await answer).toBe(isThere)
})

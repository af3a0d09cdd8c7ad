// @vitest-environment happy-dom
import {act, cleanup, renderHook} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {afterEach, expect, it, vi} from 'vitest'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {rateGuideLastExposureAtom, useExposureRateGuide, useIncreaseTxCountOnAppTop} from './rateGuide'

const store = getDefaultStore()

// Unmounting takes the listener off the event bus. A hook left mounted would also count the
// transactions of the next test.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

function renderGuide() {
  // An empty record: whatever is missing counts as its default.
  store.set(rateGuideLastExposureAtom, {})
  return renderHook(() => {
    useIncreaseTxCountOnAppTop({isTop: true})
    return useExposureRateGuide()
  }).result
}

function complete(...hashes: string[]) {
  act(() => {
    for (const hash of hashes) eventBus.emit(EVENTS.TX_COMPLETED, {address: '0xa', hash})
  })
}

it('invites with the third transaction, in the same millisecond', () => {
  // With the clock stopped, the stored time equals `Date.now()`, so the invitation shows only
  // because `userCouldRated` compares with `<=`.
  vi.useFakeTimers()
  const guide = renderGuide()
  // The repeated hash and the empty one do not count, which leaves 2, one short of the threshold.
  complete('0x1', '0x2', '0x2', '')
  expect(guide.current.shouldShowRateGuideOnHome).toBe(false)
  complete('0x3')
  expect(guide.current.shouldShowRateGuideOnHome).toBe(true)
})

it('never invites again once it was dismissed, and keeps ten hashes at most', () => {
  const guide = renderGuide()
  complete('0x1', '0x2', '0x3')
  act(() => guide.current.disableExposureRateGuide())
  // The dismissal emptied the list, so ten of these twelve are kept. The count is over the
  // threshold again, and `userViewedRate` alone holds the invitation back.
  complete(...Array.from({length: 12}, (_, index) => `0xa${index}`))
  expect(guide.current.shouldShowRateGuideOnHome).toBe(false)
  expect(store.get(rateGuideLastExposureAtom).txCount).toBe(10)
})

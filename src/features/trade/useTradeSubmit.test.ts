// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {atom} from 'jotai'
import {expect, it, vi} from 'vitest'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {userRejectedError} from '@/core/foundation/ProviderError'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {alice} from '@/core/provider/testRequests'
import {type SubmitOutcome, submitBatch} from '@/core/signing/submit/submitBatch'
import {useTradeRefresh} from '@/core/trade/form/useTradeRefresh'
import {useReturnHome} from '@/features/history/useReturnHome'
import {toast} from '@/ui/toast/toast'
import {useTradeSubmit} from './useTradeSubmit'

// As a spy the module keeps its real code, so wasShown still decides which failures get a toast.
// Only submitBatch is given another result below.
vi.mock('@/core/signing/submit/submitBatch', {spy: true})
vi.mock('@/features/history/useReturnHome', () => ({useReturnHome: vi.fn()}))
vi.mock('@/ui/toast/toast', () => ({toast: {info: vi.fn(), error: vi.fn()}}))

const input = 'quote'

// Each row pairs an outcome with the calls it must cause, in order. For example, unbuilt shows the
// fixed text that asks to retry, not its own error "no txs", and then asks for a new quote. A
// trade sent in full returns home before the form is emptied, and one that may be sent empties the
// form without leaving it.
it.each<[SubmitOutcome<unknown>, string[]]>([
  [{status: 'sent', way: 'direct', input, hash: '0x1'}, ['empty']],
  [{status: 'sent', way: 'full', input, hash: '0x1'}, ['home', 'empty']],
  [{status: 'maybeSent', way: 'full', input, hash: '0x1'}, ['empty']],
  [{status: 'unbuilt', error: new Error('no txs')}, ['please retry', 'quote again']],
  [{status: 'failed', way: 'full', error: userRejectedError()}, ['quote again']],
  [{status: 'failed', way: 'full', error: new Error('no such chain')}, ['no such chain', 'quote again']],
  [{status: 'failed', way: 'direct', error: 'shown in its sheet'}, ['quote again']],
  [{status: 'aborted'}, []],
])('the form is held until %o, and then: %o', async (outcome, expected) => {
  // Toasts, the way home, the emptied form and the new quote all write into this one list, so the
  // check covers their order as well as their number.
  const done: string[] = []
  const note = (text: unknown) => {
    done.push(String(text))
    return () => {}
  }
  vi.mocked(toast.info).mockImplementation(note)
  vi.mocked(toast.error).mockImplementation(note)
  vi.mocked(useReturnHome).mockReturnValue(() => note('home'))
  // Stands in until the promise below is made, which puts its own resolver here.
  let end = () => {}
  // The signing stays open until end is called, which leaves time for a second press.
  vi.mocked(submitBatch).mockReturnValue(
    new Promise(resolve => {
      end = () => resolve(outcome)
    }),
  )
  const counter = atom(0)
  const {result} = renderQuery(
    () =>
      useTradeSubmit({
        account: alice,
        chain: CHAINS.ETH,
        refresh: {...useTradeRefresh(counter, true), again: () => note('quote again')},
        builtFrom: input,
        build: async () => [],
        shownOf: () => ({}),
        sendInFull: async () => {},
        onSent: () => note('empty'),
      }),
    undefined,
  )

  // The first press is not awaited, as it cannot finish before end is called.
  act(() => void result.current.submit())
  // The second press does finish, while the first is still signing. It must neither lift the hold
  // nor conclude anything.
  await act(() => result.current.submit())
  // Were the hold released by the second press, the quote would be live here.
  expect(result.current.refresh.isLive).toBe(false)
  await act(async () => end())
  expect(result.current.refresh.isLive).toBe(true)
  // One press's worth of calls: the ignored press has added none.
  expect(done).toEqual(expected)
})

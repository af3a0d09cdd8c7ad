// @vitest-environment happy-dom
import {render} from '@testing-library/react'
import {expect, it, onTestFinished, vi} from 'vitest'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {FormScreen} from '@/ui/components/FormScreen'
import {TradeNotice} from './TradeNotice'

vi.mock('react-native', () => import('react-native-web'))
// Fixed insets, so the form can be rendered without a safe area provider.
vi.mock('react-native-safe-area-context', () => ({useSafeAreaInsets: () => ({top: 0, bottom: 0})}))
vi.mock('@/ui/components/NormalScreenContainer2024', () => ({NormalScreenContainer2024: 'main'}))

it('comes into sight each time that it appears, also for a second amount', () => {
  // Scrolling is the visible effect under test. The spy counts the calls on any element, so the
  // test need not know which one scrolls.
  const scroll = vi.spyOn(Element.prototype, 'scroll')
  const formWith = (noQuoteText?: string) => (
    <FormScreen>
      <TradeNotice hasFailedRead={false} error={null} isReading={false} onRetry={() => {}} noQuoteText={noQuoteText} />
    </FormScreen>
  )
  const {rerender} = render(formWith('No quote'))
  expect(scroll).toHaveBeenCalledOnce()
  // Without a text the notice is unmounted. The next render mounts a new one, which must scroll
  // again although its words are the same.
  rerender(formWith())
  rerender(formWith('No quote'))
  expect(scroll).toHaveBeenCalledTimes(2)
})

it('does not begin the quotes anew by itself while they are being asked', async () => {
  // `recovery` is shared by the whole module, so it is stopped again when the test ends.
  recovery.start()
  onTestFinished(() => recovery.stop())
  const retry = vi.fn()
  const noticeOf = (isReading: boolean) => (
    <TradeNotice hasFailedRead error={null} isReading={isReading} onRetry={retry} noQuoteText={undefined} />
  )
  // Plays a lost and regained connection: a watched request fails, its error is swallowed here,
  // and `resume` then sets off the retries.
  const answerAfterFailure = async () => {
    await recovery.watch('quotes', () => Promise.reject(new Error('down'))).catch(() => {})
    recovery.resume()
  }
  const {rerender} = render(noticeOf(true))
  await answerAfterFailure()
  expect(retry).not.toHaveBeenCalled()
  // The same notice stays mounted and only `isReading` changes. One call in total shows that the
  // first failure was not made up for later.
  rerender(noticeOf(false))
  await answerAfterFailure()
  expect(retry).toHaveBeenCalledOnce()
})

// @vitest-environment happy-dom
import {render} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {FormScreen} from '@/ui/components/FormScreen'
import {TradeNotice} from './TradeNotice'

vi.mock('react-native', () => import('react-native-web'))
vi.mock('react-native-safe-area-context', () => ({useSafeAreaInsets: () => ({top: 0, bottom: 0})}))
vi.mock('@/ui/components/NormalScreenContainer2024', () => ({NormalScreenContainer2024: 'main'}))

it('comes into sight each time that it appears, also for a second amount', () => {
  const scroll = vi.spyOn(Element.prototype, 'scroll')
  const formWith = (noQuoteText?: string) => (
    <FormScreen>
      <TradeNotice hasFailedRead={false} error={null} onRetry={() => {}} noQuoteText={noQuoteText} />
    </FormScreen>
  )
  const {rerender} = render(formWith('No quote'))
  expect(scroll).toHaveBeenCalledOnce()
  rerender(formWith())
  rerender(formWith('No quote'))
  expect(scroll).toHaveBeenCalledTimes(2)
})

// @vitest-environment happy-dom
import {render} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {useShowFormEnd} from '../layout/ShowFormEnd'
import {FormScreen} from './FormScreen'

vi.mock('react-native', () => import('react-native-web'))
vi.mock('react-native-safe-area-context', () => ({useSafeAreaInsets: () => ({top: 0, bottom: 0})}))
// A bare element is enough here, as only the scrolling matters.
vi.mock('./NormalScreenContainer2024', () => ({NormalScreenContainer2024: 'main'}))

/**
 * Stands for a form that asks for its end to be shown when a payment is sent.
 */
function Payment({hash, sentAt}: {hash: string; sentAt: number}) {
  useShowFormEnd(hash, sentAt)
  return null
}

it('opens at its beginning although an older payment is under way, and shows a new one at its end', () => {
  const scroll = vi.spyOn(Element.prototype, 'scroll')
  const openedAt = Date.now()
  const formWith = (hash: string, sentAt: number) => (
    <FormScreen>
      <Payment hash={hash} sentAt={sentAt} />
    </FormScreen>
  )
  // Sent a minute before the form opened, so it is no reason to scroll.
  const {rerender} = render(formWith('0xold', openedAt - 60_000))
  expect(scroll).not.toHaveBeenCalled()
  // The same mounted form keeps its opening time, and the new payment has both a new hash and a
  // later time.
  rerender(formWith('0xnew', Date.now()))
  expect(scroll).toHaveBeenCalledOnce()
})

// @vitest-environment happy-dom
import {render} from '@testing-library/react'
import {AccessibilityInfo} from 'react-native'
import {expect, it, vi} from 'vitest'
import {SpokenText} from './SpokenText'

vi.mock('react-native', () => import('react-native-web'))

it('is said when it appears or changes, and once also if it shows in two places', () => {
  vi.useFakeTimers()
  const said = vi.spyOn(AccessibilityInfo, 'announceForAccessibility')
  function draw(...texts: string[]) {
    view.rerender(texts.map((text, place) => <SpokenText key={String(place)}>{text}</SpokenText>))
    vi.runAllTimers()
  }
  const view = render(null)
  draw('Incorrect password', 'Incorrect password', '')
  draw('Incorrect password')
  draw('At least 8 characters', 'Copied')
  expect(said.mock.calls).toEqual([['Incorrect password'], ['At least 8 characters\nCopied']])
})

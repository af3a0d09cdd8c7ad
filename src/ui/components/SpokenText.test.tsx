// @vitest-environment happy-dom
import {render} from '@testing-library/react'
import {AccessibilityInfo} from 'react-native'
import {expect, it, vi} from 'vitest'
import {SpokenText} from './SpokenText'

vi.mock('react-native', () => import('react-native-web'))

const draw = (text: string) => <SpokenText>{text}</SpokenText>

it('is said once when it appears, and again when it changes', () => {
  const said = vi.spyOn(AccessibilityInfo, 'announceForAccessibility')
  const {rerender} = render(draw('Incorrect password'))
  rerender(draw('Incorrect password'))
  rerender(draw('Too many failed attempts'))
  expect(said.mock.calls).toEqual([['Incorrect password'], ['Too many failed attempts']])
})

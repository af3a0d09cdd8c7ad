import {expect, it} from 'vitest'
import {isolateDirection} from './isolateDirection'

it.each([
  {what: 'an ordinary name stays', name: 'USD Coin', shown: 'USD Coin'},
  {what: 'a name cannot pose as its mirror image', name: '\u202eCDSU', shown: 'CDSU'},
  {what: 'a name cannot end its own isolation', name: 'ש\u2069ם', shown: '\u200e\u2068שם\u2069'},
])('$what', ({name, shown}) => {
  expect(isolateDirection(name)).toBe(shown)
})

import {expect, it} from 'vitest'
import {hex2Text} from './hex2Text'

it.each([
  ['0x4869', 'Hi'],
  ['0x4A4b', 'JK'],
  ['0xE282ac', '€'],
  ['0x41a', 'Aa'],
  ['0x', ''],
  ['0xff', '0xff'],
  ['0X4869', '0X4869'],
  ['Hi 41', 'Hi 41'],
])('shows %j as %j', (message, text) => {
  expect(hex2Text(message)).toBe(text)
})

import {inflateSync} from 'node:zlib'
import {expect, it} from 'vitest'
import {chainInitials} from './chainInitials'
import {ellipsisOverflowedText} from './ellipsisOverflowedText'
import {encodePng} from './encodePng'
import {generateAddressAvatar} from './generateAddressAvatar'
import {walletBalanceText} from './walletBalanceText'

it.each([
  {balance: undefined, text: '$0.00'},
  {balance: 9.999, text: '$10.00'},
  {balance: 10, text: '$10.00'},
  {balance: 10.01, text: '$10'},
  {balance: 1_000_000.5, text: '$1,000,000'},
])('shows a balance of $balance as $text', ({balance, text}) => {
  expect(walletBalanceText(balance)).toBe(text)
})

it.each([
  {text: 'abcde', short: 'abcde'},
  {text: 'abcdef', short: 'abcde...'},
  {text: '1,234,567', maxLength: 6, dropsComma: true, short: '1,234...'},
  {text: '1,234,567', maxLength: 6, short: '1,234,...'},
])('shortens $text to $short', ({text, maxLength, dropsComma, short}) => {
  expect(ellipsisOverflowedText(text, maxLength, dropsComma)).toBe(short)
})

it('takes the first characters of a chain, never half of one', () => {
  expect(['Sepolia', 'A Beta', '🦊🦊🦊🦊', 'X'].map(chainInitials)).toEqual(['Sep', 'AB', '🦊🦊🦊', 'X'])
})

it('gives an address its own picture, always the same', () => {
  const [one, again, other] = ['0xAb', '0xaB', '0xac'].map(generateAddressAvatar)
  expect(one).toBe(again)
  expect(one).not.toBe(other)
})

it('writes a picture that others can read', () => {
  const png = Buffer.from(encodePng(2, Uint8Array.from([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12])))
  const start = png.indexOf('IDAT') + 4
  const data = png.subarray(start, start + png.readUInt32BE(start - 8))
  expect([...inflateSync(data)]).toEqual([0, 1, 2, 3, 4, 5, 6, 0, 7, 8, 9, 10, 11, 12])
  // The checksum of the closing chunk is the same in every such file.
  expect(png.subarray(-8).toString('hex')).toBe('49454e44ae426082')
})

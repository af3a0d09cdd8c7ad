/*
 * Pins down which links may load: http or https on the media domain or below it, with thumbnails
 * also needing a picture's suffix.
 */
import {expect, it} from 'vitest'
import {checkImageLink, getValidLink} from './mediaLinks'

const DOMAIN = 'maker.example'

it.each(['https://maker.example/1', 'http://static.maker.example:8080/1.webp'])('loads %s', link => {
  expect(getValidLink(link, DOMAIN)).toBe(link)
})

// The domain counts only as the end of the host, after a dot. Before an @ it is merely a user
// name.
it.each([
  '',
  'https://evil.example/maker.example/1.png',
  'https://evil.example/?from=.maker.example',
  'https://maker.example.evil.example/1.png',
  'https://notmaker.example/1.png',
  'https://maker.example@evil.example/1.png',
  'httpx://maker.example/1.png',
  'file://maker.example/1.png',
])('does not load "%s"', link => {
  expect(getValidLink(link, DOMAIN)).toBeUndefined()
})

it('hands on no backslash, behind which some loaders would find another host', () => {
  expect(getValidLink('https://maker.example\\@evil.example/1', DOMAIN)).toBe('https://maker.example/@evil.example/1')
})

// The suffix ignores case, and webp is not among those taken.
it.each([
  ['https://maker.example/1.PNG', true],
  ['https://maker.example/1.webp', false],
  ['https://evil.example/1.png', false],
])('takes %s as a thumbnail: %s', (link, isTaken) => {
  expect(checkImageLink(link, DOMAIN)).toBe(isTaken ? link : undefined)
})

/*
 * Checks how the browser reads addresses: which typed texts lead to a page, what the address bar
 * shows or offers for editing, which links count as web or store links, and what reaches the
 * system's browser tab. Except for the last test, these are plain calls on strings.
 */
import {expect, it} from 'vitest'
import {openBrowserTab, openedUrls} from '@/platform/links'
import {isOrHasWithAllowedProtocol, isValidAppStoreUrl} from './dappLinks'
import {openInAppBrowser} from './openInAppBrowser'
import {getAddressBarTitle, getEditableAddress} from './searchEngine'
import {isPossibleDomain, parsePossibleURL} from './typedAddress'

// The limits are tight: shop.t has one character after its dot where two are needed, and 64
// letters put the dot past position 63. shop.test:8080 fails earlier, because it parses with
// "shop.test:" as its protocol.
it.each([
  [' shop.test ', 'https://shop.test'],
  ['https://shop.test/a?b', 'https://shop.test/a?b'],
  ['http://shop.test', 'http://shop.test'],
  ['a.b.c', 'https://a.b.c'],
  ['shop.t', undefined],
  ['shop', undefined],
  ['best shop.test', undefined],
  [`${'a'.repeat(64)}.test`, undefined],
  ['shop.test:8080', undefined],
  ['javascript:window.close()', undefined],
  ['about:blank', undefined],
  [' ', undefined],
])('the typed text "%s" leads to %s', (text, url) => {
  expect(parsePossibleURL(text)).toBe(url)
})

it('judges a text that is made to keep a pattern busy for ever', () => {
  expect(isPossibleDomain(`${'a.'.repeat(100_000)} `)).toBe(false)
})

it.each([
  ['https://www.google.co.uk/search?q=two+words', 'two words'],
  ['https://www.google.com/search?q=bank.example', 'www.google.com'],
  ['https://www.google.com/maps?q=words', 'www.google.com'],
  ['https://www.google.com.evil.test/search?q=words', 'www.google.com.evil.test'],
  ['about://bank.example', 'about:blank'],
  ['blob:https://evil.test/1#bank.example', 'blob:'],
  ['no address', 'no address'],
])('the address bar calls %s "%s"', (url, title) => {
  expect(getAddressBarTitle(url)).toBe(title)
})

it('has the address of a page edited, unless the page has made it endless', () => {
  // The second address exceeds the 8192 characters that may be stored, so only its host is
  // offered.
  expect(['?id=1', `?${'z'.repeat(100_000)}`].map(rest => getEditableAddress(`https://shop.test/${rest}`))).toEqual([
    'https://shop.test/?id=1',
    'shop.test',
  ])
})

it('tells web pages and store links from what only looks like them', () => {
  expect(['https:', 'http://a.test', 'file:///a', 'a.test', ''].filter(isOrHasWithAllowedProtocol)).toEqual([
    'https:',
    'http://a.test',
  ])
  // Prefixes are compared with their letter case, and the slash after apple.com keeps longer hosts
  // out.
  const links = ['market://details', 'MARKET://details', 'https://apps.apple.com.evil.test/']
  expect(links.filter(isValidAppStoreUrl)).toEqual(['market://details'])
})

it('shows web pages only in the browser tab, with its query added to theirs', async () => {
  // The query is set through URL, which writes the space as a plus and keeps #top at the end.
  await openInAppBrowser('shop.test/?a=1#top', {b: 'x y'})
  await expect(openBrowserTab('tel:1')).rejects.toThrow('not a web page')
  expect(openedUrls()).toEqual(['https://shop.test/?a=1&b=x+y&inVelkorApp=true#top'])
})

/*
 * Runs the tab store against the real browser service, checking which addresses open a tab, which
 * tab comes to the front after a close, and what an update may overwrite.
 */
import {beforeEach, expect, it} from 'vitest'
import {emptyTab} from '../BrowserService'
import {closeAllTabs, closeTab, getBrowserTabs, openTab, switchToTab, updateTab} from './tabStore'

/**
 * Gives the id of the tab in front, which is the new one only if the address was accepted.
 */
function open(url: string): string {
  openTab(url)
  return getBrowserTabs().activeTabId
}

// The store lives as long as the module, so each test starts again from the start page alone.
beforeEach(closeAllTabs)

it.each([
  {url: undefined, result: undefined, staysOnPage: false},
  {url: 'ftp://files.test', result: undefined, staysOnPage: false},
  {url: 'https://', result: false, staysOnPage: true},
  {url: `https://a.test/${'x'.repeat(10_000)}`, result: false, staysOnPage: true},
])('adds no tab for $url', ({url, result, staysOnPage}) => {
  const id = open('https://a.test')
  expect(openTab(url)).toBe(result)
  // The two tabs are the start page and a.test. Refused web addresses leave a.test in front, while
  // anything else brings up the start page.
  expect(getBrowserTabs()).toMatchObject({activeTabId: staysOnPage ? id : emptyTab.id, tabs: {length: 2}})
})

it('hands a closed tab’s place to the next one, else to the one before, and wakes it', () => {
  const [a = '', b = '', c = '', d = ''] = ['a', 'b', 'c', 'd'].map(name => open(`https://${name}.test`))
  updateTab(c, {isTerminate: true})
  switchToTab(b)
  const closed = (id: string) => {
    closeTab(id)
    return getBrowserTabs().activeTabId
  }
  // Closing d, which is not in front, leaves b there. Closing b then hands its place to c, the
  // next in the row.
  expect([d, b].map(closed)).toEqual([b, c])
  expect(getBrowserTabs().tabs.at(-1)).toMatchObject({id: c, isTerminate: false})
  // c is now last, so a before it takes over, and after a only the start page is left.
  expect([c, a].map(closed)).toEqual([a, emptyTab.id])
})

it('keeps the last web page of a tab', () => {
  const id = open('https://a.test')
  updateTab(id, {url: 'about:blank', name: 'Blank'})
  // The blank address is dropped but the name in the same patch is kept. Index 0 is the start
  // page.
  expect(getBrowserTabs().tabs[1]).toMatchObject({url: 'https://a.test', name: 'Blank'})
})

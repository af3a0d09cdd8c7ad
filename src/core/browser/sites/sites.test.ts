// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it} from 'vitest'
import {dappService} from '@/core/container'
import {clearBrowserData} from '../clearBrowserData'
import {openTab, useBrowser} from '../tabs/tabStore'
import {toggleBookmark, useBrowserBookmark} from './bookmarks'
import {setBrowserHistory, useBrowserHistory} from './browserHistory'

const SITE = 'https://shop.test'

it('lists each visited page once, marks the bookmarked ones, and keeps only those when cleared', () => {
  // One hook result holds all three lists, so a single render shows how they affect each other.
  const {result} = renderHook(() => ({...useBrowserHistory(), ...useBrowserBookmark(), ...useBrowser()}))
  const visits = () => result.current.browserHistoryList.map(({name, isFavorite}) => [name, isFavorite])
  act(() => {
    dappService.addDapp({origin: SITE, name: 'Record', icon: 'logo.png', isFavorite: true})
    const pages = {First: `${SITE}/`, Cart: `${SITE}/cart`, Blank: 'about:blank', Again: `${SITE}/`}
    // The index serves as the time of the visit: First is 0 and Again is 3. Both have the same
    // address, so the later one replaces the earlier.
    Object.entries(pages).forEach(([name, url], createdAt) => void setBrowserHistory({url, name, createdAt}))
    // Far too long to be stored, so Flood must not show up below.
    setBrowserHistory({url: `${SITE}/#${'a'.repeat(100_000)}`, name: 'Flood', createdAt: 9})
    toggleBookmark({url: SITE, name: 'Root'})
  })
  // The root was bookmarked without its slash and visited with it, yet counts as bookmarked. Cart
  // is false although the site's record is a favourite: the star here comes from the bookmarks.
  expect(visits()).toEqual([
    ['Again', true],
    ['Cart', false],
  ])

  act(() => {
    // Takes away the bookmark made as the bare origin, which leaves Cart as the only one.
    toggleBookmark({url: `${SITE}/`, name: 'The same root'})
    toggleBookmark({url: `${SITE}/cart`, name: 'Cart'})
    openTab(SITE)
  })
  act(clearBrowserData)
  // The icon comes from the site's record, as the bookmark itself has none. The one tab left is
  // the start page.
  expect(result.current).toMatchObject({
    browserHistoryList: [],
    tabs: {length: 1},
    bookmarkList: [{url: `${SITE}/cart`, origin: SITE, icon: 'logo.png'}],
  })
})

it('forgets the oldest visits of a site that keeps moving, and none of another one', () => {
  const {result} = renderHook(useBrowserHistory)
  act(() => {
    setBrowserHistory({url: 'https://other.test/', name: 'Other', createdAt: 0})
    // One more than the 200 visits kept for a site, so page 1 has to go.
    for (let page = 1; page <= 201; page++)
      setBrowserHistory({url: `${SITE}/${page}`, name: `${page}`, createdAt: page})
  })
  const names = result.current.browserHistoryList.map(({name}) => name)
  // 200 pages of the site and one of the other make 201. The oldest page left is 2, and Other
  // stays although it is older still.
  expect([names.length, names[0], ...names.slice(-2)]).toEqual([201, '201', '2', 'Other'])
})

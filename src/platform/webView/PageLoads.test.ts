import {afterEach, expect, it} from 'vitest'
import {pretendOs} from '../os'
import {PageLoads} from './PageLoads'

afterEach(() => pretendOs('android'))

const SHOP = 'https://shop.test'

it('takes no change of address on Android for a load', () => {
  const loads = new PageLoads()
  const isNewPage = (url: string, loading: boolean) => loads.isNewPage({url, loading})
  expect(isNewPage(`${SHOP}/`, true)).toBe(true)
  // Routers write the address anew while the page still loads.
  expect(isNewPage(`${SHOP}/?from=start`, true)).toBe(false)
  loads.end({url: `${SHOP}/?from=start`})
  expect(isNewPage(`${SHOP}/cart`, false)).toBe(false)
  expect(isNewPage(`${SHOP}/cart`, true)).toBe(true)
  expect(isNewPage('https://shop.test.evil.test/', false)).toBe(true)
})

it('takes no jump within a page on iOS for a load', () => {
  pretendOs('ios')
  const loads = new PageLoads()
  const isNewPage = (url: string) => loads.isNewPage({url, loading: false})
  expect([`${SHOP}/`, `${SHOP}/#/swap`, `${SHOP}/#/send`].map(isNewPage)).toEqual([true, false, false])
  expect(isNewPage(`${SHOP}/#/send`)).toBe(true)
  loads.end({url: `${SHOP}/cart`})
  expect(isNewPage(`${SHOP}/cart#end`)).toBe(false)
  expect(isNewPage(`${SHOP}/`)).toBe(true)
})

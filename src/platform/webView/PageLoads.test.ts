import {expect, it} from 'vitest'
import {PageLoads} from './PageLoads'

const SHOP = 'https://shop.test'

it('takes no change of address on Android for a load', () => {
  const loads = new PageLoads()
  const isNewPage = (url: string, loading: boolean) => loads.isNewPage({url, loading})
  expect(isNewPage(`${SHOP}/`, true)).toBe(true)
  loads.commit({url: `${SHOP}/`})
  // Routers write the address anew while the page still loads.
  expect(isNewPage(`${SHOP}/?from=start`, true)).toBe(false)
  loads.end()
  expect(isNewPage(`${SHOP}/cart`, false)).toBe(false)
  expect(isNewPage(`${SHOP}/cart`, true)).toBe(true)
  expect(isNewPage('https://shop.test.evil.test/', false)).toBe(true)
})

it('names another site only once its document is on screen', () => {
  const loads = new PageLoads()
  const named = (url: string) => loads.follow({url}).url
  expect(named(`${SHOP}/`)).toBe('')
  loads.commit({url: `${SHOP}/`})
  expect(named(`${SHOP}/#/swap`)).toBe(`${SHOP}/#/swap`)
  expect(named('https://bank.test/')).toBe(`${SHOP}/#/swap`)
  loads.commit({url: 'https://bank.test/'})
  expect(named(`${SHOP}/late`)).toBe('https://bank.test/')
})

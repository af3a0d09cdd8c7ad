/*
 * Checks how the app starts in a browser: how much code the first screen needs, how the app ends,
 * and what a person sees when something is in the way. The failures are made from outside by
 * aborting requests, opening a second page, changing stored values or making database writes
 * throw. Such a change acts only on what is loaded or called after it, so most tests set it up
 * before they open or reload the page.
 */
import {gzipSync} from 'node:zlib'
import type {Page, Response} from '@playwright/test'
import {holdLongTimers} from './steps/holdLongTimers'
import {expect, test} from './test'

/**
 * Asks only for `getByText`, so the frame of the wide layout can be passed as well as a page.
 */
const firstButton = (page: Pick<Page, 'getByText'>) => page.getByText('Create New Wallet')

test('opens on the first steps with little code, and ends when back is pressed twice', async ({page}) => {
  const responses: Response[] = []
  const note = (response: Response) => void responses.push(response)
  page.on('response', note)
  // Comes before `goto` because it works through an init script. It also keeps the hint about the
  // second press from timing out before the test has read it.
  await holdLongTimers(page)
  await page.goto('/')
  // The page itself tells what it had by then: what the app fetches behind its first screen does not count.
  const shown = await page.waitForFunction(
    // biome-ignore lint/performance/useDomNodeTextContent: the screen is drawn hidden first
    () => document.body.innerText.includes('Create New Wallet') && performance.getEntries().map(({name}) => name),
  )
  // The wait goes on while the text is missing, because `&&` then gives false. Once the text is
  // there the result is the list of addresses loaded up to that moment.
  const fetched = (await shown.jsonValue()) || []
  page.off('response', note)
  // Responses that came in after the first screen was seen are not in `fetched` and drop out here.
  const bodies = await Promise.all(responses.filter(it => fetched.includes(it.url())).map(it => it.body()))
  // Each body is compressed on its own and the lengths are added, so the limit applies to
  // compressed bytes however the server sent them.
  const weight = bodies.reduce((sum, body) => sum + gzipSync(body).length, 0)
  // The live bundle holds everything at once.
  if (!process.env.FERNO_TEST_BUNDLER) expect(weight).toBeLessThan(1_200_000)

  // The second press counts only shortly after the first.
  await page.evaluate(() => {
    // With this clock stopped, both presses read the same time and lie 0 ms apart, however slow
    // the machine is.
    const now = performance.now()
    performance.now = () => now
  })
  await page.keyboard.press('Escape')
  await expect(page.getByText('Press back again to exit')).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(page).toHaveURL('about:blank')
})

test('offers to try again when the code behind the first screen does not arrive', async ({page}) => {
  test.skip(Boolean(process.env.FERNO_TEST_BUNDLER), 'the live bundle is one file')
  let isOffline = true
  await page.route('**/*.js', async route => {
    const response = await route.fetch()
    // The code is recognised by its content, so the answer must be fetched before the route can
    // decide. `isOffline` is read at that point too, which is why setting it to false lets the
    // next attempt through.
    const isLaterCode = (await response.text()).includes('TIP_TERM_OF_USE:()=>')
    await (isLaterCode && isOffline ? route.abort() : route.fulfill({response}))
  })
  await page.goto('/')
  await expect(page.getByRole('alert')).toContainText('Something went wrong')
  isOffline = false
  await page.getByText('Try Again').click()
  await firstButton(page).click()
  await expect(page.getByText('1. Confirm Your Wallet')).toBeVisible()
  // The app still fetches code. An answer that is being read when the page closes would fail the test.
  await page.unrouteAll({behavior: 'wait'})
})

test('says so when none of its code arrives', async ({page}) => {
  // Matches an ending as well as one followed by a query, so both `main.js` and `main.js?x=1`
  // count. The settings script is let through below.
  const scripts = /\.(js|bundle)(\?|$)/
  await page.route(scripts, route =>
    route.request().url().includes('/settings.js') ? route.continue() : route.abort(),
  )
  await page.goto('/')
  await expect(page.getByRole('alert')).toContainText('could not be loaded')
  await page.unroute(scripts)
  await page.reload()
  await expect(firstButton(page)).toBeVisible()
})

test('says why when it cannot start', async ({page, context}) => {
  await page.goto('/')
  await expect(firstButton(page)).toBeVisible()
  // A page of the same context shares its storage with the first one, which stays open meanwhile,
  // as two tabs of one browser would.
  const second = await context.newPage()
  await second.goto('/')
  await expect(second.getByRole('alert')).toContainText('open in another tab')
})

test('leaves a damaged vault as it is and says so', async ({page}) => {
  await page.goto('/')
  await expect(firstButton(page)).toBeVisible()
  // Sorted, because the order of the stored keys is not guaranteed and the two readings are
  // compared as one string.
  const readVault = () => page.evaluate(() => JSON.stringify(Object.entries(localStorage).sort()))
  await page.evaluate(() => {
    const names = Object.keys(localStorage).filter(name => name.startsWith('ferno.file.'))
    // Overwrites the first four characters and keeps the rest: `wxyz1234` becomes `AAAA1234`.
    for (const name of names) localStorage.setItem(name, `AAAA${localStorage.getItem(name)?.slice(4)}`)
  })
  const damaged = await readVault()
  await page.reload()
  await expect(page.getByRole('alert')).toContainText(/damaged|cannot be read/)
  expect(await readVault()).toBe(damaged)
})

test.describe('with a full storage', () => {
  test.beforeEach(async ({page}) => {
    await page.addInitScript(() => {
      // Replaced before the app's own scripts run, so its first write to the database already
      // fails.
      IDBObjectStore.prototype.put = () => {
        throw new DOMException('full', 'QuotaExceededError')
      }
    })
    await holdLongTimers(page)
    await page.goto('/')
  })

  test('says so once, and goes on', async ({page}) => {
    await firstButton(page).click()
    await expect(page.getByText('1. Confirm Your Wallet')).toBeVisible()
    await expect(page.getByText('Could not save your changes')).toHaveCount(1)
  })

  test.describe('in German', () => {
    // The locale belongs to the browser context, so the page that the outer hook opens is German
    // from the start.
    test.use({locale: 'de-DE'})
    test('says so in German', async ({page}) => {
      await expect(page.getByText('Ihre Änderungen konnten nicht')).toBeVisible()
    })
  })
})

test('a wide window shows the app in a phone with its buttons', async ({page}) => {
  await page.setViewportSize({width: 1280, height: 900})
  await page.goto('/')
  const phone = page.frameLocator('iframe')
  await expect(firstButton(phone)).toBeVisible()
  await page.getByRole('button', {name: 'iOS rules'}).click()
  await expect(firstButton(phone)).toBeVisible()
  expect(await page.evaluate(() => localStorage.getItem('ferno.simulation.os'))).toBe('ios')

  // Once narrow, the app must be in the page itself: `getByText` on a page does not look inside
  // frames.
  await page.setViewportSize({width: 390, height: 844})
  await expect(firstButton(page)).toBeVisible()
})

import {gzipSync} from 'node:zlib'
import type {Page, Response} from '@playwright/test'
import {expect, test} from './test'

const firstButton = (page: Pick<Page, 'getByText'>) => page.getByText('Create New Wallet')

test('opens on the first steps with little code, and ends when back is pressed twice', async ({page}) => {
  const responses: Response[] = []
  const note = (response: Response) => void responses.push(response)
  page.on('response', note)
  await page.goto('/')
  // At once: what the app fetches behind its first screen does not count.
  // biome-ignore lint/performance/useDomNodeTextContent: the screen is drawn hidden first
  await page.waitForFunction(() => document.body.innerText.includes('Create New Wallet'))
  page.off('response', note)
  const bodies = await Promise.all(responses.map(response => response.body()))
  expect(bodies.reduce((sum, body) => sum + gzipSync(body).length, 0)).toBeLessThan(1_200_000)

  await page.keyboard.press('Escape')
  await expect(page.getByText('Press back again to exit')).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(page).toHaveURL('about:blank')
})

test('says why when it cannot start', async ({page, context}) => {
  await page.goto('/')
  await expect(firstButton(page)).toBeVisible()
  const second = await context.newPage()
  await second.goto('/')
  await expect(second.getByRole('alert')).toContainText('open in another tab')
})

test('leaves a damaged vault as it is and says so', async ({page}) => {
  await page.goto('/')
  await expect(firstButton(page)).toBeVisible()
  const readVault = () => page.evaluate(() => JSON.stringify(Object.entries(localStorage).sort()))
  await page.evaluate(() => {
    const names = Object.keys(localStorage).filter(name => name.startsWith('ferno.file.'))
    for (const name of names) localStorage.setItem(name, `AAAA${localStorage.getItem(name)?.slice(4)}`)
  })
  const damaged = await readVault()
  await page.reload()
  await expect(page.getByRole('alert')).toContainText(/damaged|cannot be read/)
  expect(await readVault()).toBe(damaged)
})

test('a wide window shows the app in a phone with its buttons', async ({page}) => {
  await page.setViewportSize({width: 1280, height: 900})
  await page.goto('/')
  const phone = page.frameLocator('iframe')
  await expect(firstButton(phone)).toBeVisible()
  await page.getByRole('button', {name: 'iOS rules'}).click()
  await expect(firstButton(phone)).toBeVisible()
  expect(await page.evaluate(() => localStorage.getItem('ferno.simulation.os'))).toBe('ios')
})

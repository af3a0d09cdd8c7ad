import {expect, test} from './test'

test('says why when it cannot start', async ({page, context}) => {
  await page.goto('/')
  await expect(page.locator('#root')).toContainText(/\w/)
  const second = await context.newPage()
  await second.goto('/')
  await expect(second.getByRole('alert')).toContainText('open in another tab')
})

test('a wide window shows the app in a phone with its buttons', async ({page}) => {
  await page.setViewportSize({width: 1280, height: 900})
  await page.goto('/')
  const app = page.frameLocator('iframe').locator('#root')
  await expect(app).toContainText(/\w/)
  await page.getByRole('button', {name: 'iOS rules'}).click()
  await expect(app).toContainText(/\w/)
  expect(await page.evaluate(() => localStorage.getItem('ferno.simulation.os'))).toBe('ios')
})

test('tells the person when the browser keeps nothing any more', async ({page}) => {
  await page.addInitScript(() => {
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('full', 'QuotaExceededError')
    }
  })
  await page.goto('/')
  await expect(page.getByText('Could not save: ')).toBeVisible()
})

import type {Page} from '@playwright/test'
import {expect, test} from '../rootTest'
import {holdLongTimers} from '../steps/holdLongTimers'

test.use({root: 'gallery'})
test.beforeEach(async ({page}) => {
  await holdLongTimers(page)
  await page.goto('/')
})

const LIGHT = 'rgb(25, 41, 69)'
const DARK = 'rgb(247, 250, 252)'

test('the theme is light until it is changed, survives a reload and can follow the device', async ({page}) => {
  const text = page.getByText('Tip above', {exact: true})
  await page.emulateMedia({colorScheme: 'dark'})
  await expect(text).toHaveCSS('color', LIGHT)
  await page.getByRole('tab', {name: 'dark'}).click()
  await expect(text).toHaveCSS('color', DARK)
  await page.reload()
  await expect(text).toHaveCSS('color', DARK)

  await page.getByRole('tab', {name: 'system'}).click()
  await page.emulateMedia({colorScheme: 'light'})
  await expect(text).toHaveCSS('color', LIGHT)
})

test('a disabled button leaves the touch to its tip, a loading one keeps it', async ({page}) => {
  await touch(page, 'Loading, with a tip')
  await touch(page, 'Disabled, with a tip')
  await expect(page.getByRole('tooltip')).toHaveText('There is not enough ETH for gas.')
  await page.mouse.click(10, 10)
  await expect(page.getByRole('tooltip')).toBeHidden()
})

test('a field can be emptied, and a password shown', async ({page}) => {
  const address = page.getByRole('textbox', {name: 'Address', exact: true})
  const clear = page.getByRole('button', {name: 'Clear', exact: true}).last()
  await expect(address).not.toHaveValue('')
  await clear.click()
  await expect(address).toHaveValue('')
  await address.fill('0x')
  await clear.click()
  await expect(address).toHaveValue('')

  const password = page.getByLabel('Password', {exact: true}).first()
  await expect(password).toHaveAttribute('type', 'password')
  await page.getByRole('switch', {name: 'Show password'}).click()
  await expect(password).not.toHaveAttribute('type', 'password')
})

test('a press hides a toast, but not one that waits for something', async ({page}) => {
  const toasts = page.getByTestId('Toasts')
  const press = (name: string) => toasts.getByRole('button', {name, exact: true}).click()
  await press('Indicator')
  await press('Error')
  const waiting = page.getByRole('alert').filter({hasText: 'Connecting'})
  const failed = page.getByRole('alert').filter({hasText: 'does not answer'})
  await waiting.click()
  await failed.click()
  await expect(failed).toBeHidden()
  await expect(waiting).toBeVisible()
})

test('Space toggles a switch, a checkbox and a radio button', async ({page}) => {
  const toggle = page.getByRole('switch', {name: 'Switch', exact: true})
  await toggle.press('Space')
  await expect(toggle).not.toBeChecked()
  await page.getByRole('checkbox', {name: 'I will do it later'}).press('Space')
  await expect(toggle).toBeChecked()
  await page.getByRole('radio', {name: 'Default'}).press('Space')
  await expect(toggle).not.toBeChecked()
})

test('a small control takes a press just beside it, as on a phone', async ({page}) => {
  const toggle = page.getByRole('switch', {name: 'Switch', exact: true})
  await toggle.click({position: {x: 20, y: -8}})
  await expect(toggle).not.toBeChecked()
})

/** At its place on the screen, whatever lies there. */
async function touch(page: Page, name: string) {
  const button = page.getByRole('button', {name, exact: true})
  await button.scrollIntoViewIfNeeded()
  const box = await button.boundingBox()
  if (!box) throw new Error(`${name} is not on the screen`)
  await page.mouse.click(box.x + box.width / 2, box.y + box.height / 2)
}

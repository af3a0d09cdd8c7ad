import type {Page} from '@playwright/test'
import {button} from '../steps/buttons'
import {ADDRESSES, expect, test} from '../walletTest'

const PASSWORD = 'correct horse'

const card = (page: Page, name: string) => page.getByTestId('Cards').getByRole('button', {name}).first()

/** The button stays down until the menu is there, however slow the machine. */
async function chooseInMenu(page: Page, name: string, entry: string) {
  await card(page, name).hover()
  await page.mouse.down()
  await expect(page.getByRole('menu')).toBeVisible()
  await page.mouse.up()
  await page.getByRole('menuitem', {name: entry}).click()
}

test.use({walletOptions: {password: PASSWORD}})
test.beforeEach(({page, wallet: _}) => page.evaluate(() => ferno.showGallerySection('Accounts')))

test('the selector marks one of two accounts with the same address, and follows a rename', async ({page}) => {
  await page.evaluate(address => ferno.apisAddress.addWatchAddress(address), ADDRESSES.seed)
  await chooseInMenu(page, 'Main', 'Edit Name')
  await expect(page.getByRole('textbox', {name: 'Edit Name'})).toBeFocused()
  await page.keyboard.type('Rent')
  await button(page, 'Done').click()

  const selector = page.getByTestId('Selector').getByRole('button')
  const rows = page.getByRole('radio', {name: 'Rent'})
  await selector.click()
  await expect(rows).toHaveCount(1)
  await button(page, 'Watch-Only Wallets').click()
  await expect(rows).toHaveCount(2)
  await rows.last().click()
  await expect(rows).toHaveCount(0)
  await expect(selector).toHaveText('Rent')

  await selector.click()
  await expect(rows).toHaveCount(2)
  await expect(rows.first()).not.toBeChecked()
  await expect(rows.last()).toBeChecked()
  await rows.first().click()
  await expect(rows).toHaveCount(0)

  await chooseInMenu(page, 'Rent', 'Edit Name')
  await page.getByRole('textbox', {name: 'Edit Name'}).fill('Food')
  await button(page, 'Done').click()
  await expect(selector).toHaveText('Food')
})

test('the last address of a seed phrase goes only with both ticks and the password', async ({page}) => {
  const isHeld = (address: string) => page.evaluate(it => ferno.services.keyringService.hasAddress(it), address)
  await chooseInMenu(page, 'Main', 'Delete')
  await button(page, 'Confirm').click()
  await expect(card(page, 'Main')).toBeHidden()
  await expect(page.getByTestId('sheet')).toBeHidden()

  await chooseInMenu(page, ADDRESSES.seed2.slice(0, 8), 'Delete')
  await expect(page.getByText('Delete Wallet and Seed Phrase')).toBeVisible()
  await page.getByRole('checkbox').first().click()
  await expect(button(page, 'Confirm')).toBeDisabled()
  await page.getByRole('checkbox').last().click()
  await page.getByRole('textbox').fill('wrong')
  await button(page, 'Confirm').click()
  await expect(page.getByText('Incorrect password')).toBeVisible()
  expect(await isHeld(ADDRESSES.seed2)).toBe(true)

  await page.getByRole('textbox').fill(PASSWORD)
  await button(page, 'Confirm').click()
  await expect.poll(() => isHeld(ADDRESSES.seed2)).toBe(false)
})

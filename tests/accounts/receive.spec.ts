import type {Page} from '@playwright/test'
import {button} from '../steps/buttons'
import {holdLongTimers} from '../steps/holdLongTimers'
import {readQrCode} from '../steps/readQrCode'
import {ADDRESSES, expect, test} from '../walletTest'

const code = (page: Page) => page.getByRole('img', {name: 'QR Code'})

test.beforeEach(({page}) => holdLongTimers(page))
test.beforeEach(({wallet}) => wallet.open('ReceiveAddressList'))

test('the code and the copied text are the bare address, whichever chain is named', async ({page, context}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.getByRole('button', {name: 'Main'}).click()
  await button(page, 'All EVM Chain').click()
  await page.getByRole('radio', {name: 'BNB Chain'}).click()
  await expect(page.getByTestId('sheet')).toBeHidden()
  await expect(button(page, 'BNB Chain')).toBeVisible()
  expect(await readQrCode(code(page))).toBe(ADDRESSES.seed)

  await page.getByRole('switch', {name: 'Hide wallet name'}).click()
  await expect(page.getByText('******')).toBeVisible()
  await button(page, 'Copy Address').click()
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toBe(ADDRESSES.seed)
})

test('a copy that the clipboard refused is not called a success', async ({page}) => {
  await page.evaluate(() => {
    navigator.clipboard.writeText = () => Promise.reject(new Error('The clipboard is not allowed'))
  })
  await page.getByRole('button', {name: 'Main'}).click()
  await button(page, 'Copy Address').click()
  await expect(page.getByText('The clipboard is not allowed')).toBeVisible()
  await expect(page.getByText('Copied successfully')).toHaveCount(0)
})

test('a watched address has no code until the warning is confirmed', async ({page}) => {
  const row = page.getByRole('button', {name: ADDRESSES.watched.slice(0, 8)})
  await button(page, 'Watch-Only Wallets').click()
  await row.click()
  await expect(page.getByText('This is a watch-only address')).toBeVisible()
  await expect(page.locator('[role=img][aria-label="QR Code"]')).toHaveCount(0)
  await button(page, 'Cancel').click()
  await expect.poll(() => page.evaluate(() => ferno.currentRoute())).toBe('ReceiveAddressList')

  await row.click()
  await button(page, 'Confirm').click()
  await expect(page.getByText('This is a watch-only address')).toBeHidden()
  expect(await readQrCode(code(page))).toBe(ADDRESSES.watched)
})

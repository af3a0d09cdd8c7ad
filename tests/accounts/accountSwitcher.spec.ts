import type {Page} from '@playwright/test'
import {ADDRESSES, expect, test} from '../walletTest'

const WATCHED = ADDRESSES.watched.slice(0, 8)

const header = (page: Page, title: string) => page.getByTestId('Switchers').getByRole('button', {name: title})
const showSwitchers = (page: Page) => page.evaluate(() => ferno.showGallerySection('AccountSwitchers'))

async function choose(page: Page, name: string) {
  await page.getByRole('radio', {name}).click()
  await expect(page.getByTestId('sheet')).toBeHidden()
}

test.use({walletOptions: {seedAddresses: 13}})
test.beforeEach(({page, wallet: _}) => showSwitchers(page))

test('an account at the end of the list stays chosen and in view, also after a restart', async ({page, wallet}) => {
  await header(page, 'Swap').click()
  await page.getByRole('button', {name: 'Watch-Only Wallets'}).click()
  await expect(page.getByRole('radio', {name: WATCHED})).toBeInViewport()
  await choose(page, WATCHED)

  await wallet.reload()
  await showSwitchers(page)
  await header(page, `Swap ${WATCHED}`).click()
  await expect(page.getByRole('radio', {checked: true})).toContainText(WATCHED)
  await expect(page.getByRole('radio', {checked: true})).toBeInViewport()
})

test('the history starts on the ten leading accounts, and offers the others apart', async ({page}) => {
  await header(page, 'Transactions All 10 wallets').click()
  await expect(page.getByRole('radio', {checked: true})).toHaveText('All 10 Wallets')
  await expect(page.getByRole('radio')).toHaveCount(11)
  await page.getByRole('button', {name: 'More wallets'}).click()
  await expect(page.getByRole('radio')).toHaveCount(16)
  await choose(page, WATCHED)

  await header(page, `Transactions ${WATCHED}`).click()
  await expect(page.getByRole('radio', {checked: true})).toBeInViewport()
  await choose(page, 'All 10 Wallets')
  await expect(header(page, 'Transactions')).toContainText('All 10 wallets')
})

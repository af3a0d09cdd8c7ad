import type {Page} from '@playwright/test'
import {breakStorageAfterPassword} from '../steps/breakStorage'
import {expect, test} from '../test'
import {PRIVATE_KEY, SEED_PHRASE} from '../wallet/contents'

const PASSWORD = 'correct horse'

test.use({contextOptions: {reducedMotion: 'reduce'}})

test('a first seed phrase is imported only once there is a password', async ({page}) => {
  await enterSecret(page, 'Seed Phrase', SEED_PHRASE)
  await expect(page.getByLabel('New Password', {exact: true})).toBeVisible()
  // The first screen would go on to the home of a wallet that had an address.
  await enterSecret(page, 'Seed Phrase', SEED_PHRASE)
  await choosePassword(page)
  await expect(page.getByText('0xf39fd6...b92266').first()).toBeVisible()
  await press(page, 'Done')
  await page.reload()
  await expect(page.getByRole('button', {name: 'Unlock', exact: true})).toBeVisible()
})

test('a first private key that could not be stored says so, and can be stored later', async ({page}) => {
  await enterSecret(page, 'Private Key', PRIVATE_KEY)
  const repairStorage = await breakStorageAfterPassword(page)
  await choosePassword(page)
  await expect(page.getByLabel('New Password', {exact: true})).toBeHidden()
  await expect(
    page
      .getByRole('alert')
      .getByText(/disk full|Could not save/)
      .first(),
  ).toBeVisible()

  await repairStorage()
  await press(page, 'Confirm')
  await choosePassword(page)
  await expect(page.getByText('0x19e7e3...daff2a').first()).toBeVisible()
})

async function enterSecret(page: Page, kind: string, secret: string) {
  await page.goto('/')
  await page.getByRole('button', {name: /already have/i}).click()
  await press(page, kind)
  await page.getByRole('textbox').fill(secret)
  await press(page, 'Confirm')
}

async function choosePassword(page: Page) {
  await page.getByLabel('New Password', {exact: true}).fill(PASSWORD)
  await page.getByLabel('Confirm Password', {exact: true}).fill(PASSWORD)
  await press(page, 'Continue')
}

function press(page: Page, name: string) {
  return page.getByRole('button', {name, exact: true}).click()
}

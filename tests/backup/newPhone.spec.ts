import type {Page} from '@playwright/test'
import {expectToast} from '../steps/expectToast'
import {holdNextHash} from '../steps/holdNextHash'
import {outlastDoubleTap} from '../steps/outlastDoubleTap'
import {pressBackdrop} from '../steps/pressBackdrop'
import {expect, test} from '../test'
import {SEED_PHRASE} from '../wallet/contents'
import {answerCloud, breakCloud, confirmPassword, press} from './cloudSteps'

const PASSWORD = 'correct horse'
const CLOUDS = {android: 'Google Drive', ios: 'iCloud'}

// A sheet on its way up runs away from the mouse.
test.use({contextOptions: {reducedMotion: 'reduce'}})

for (const [os, cloud] of Object.entries(CLOUDS)) {
  test(`a wallet of two phrases comes back on a new phone, from ${cloud} and from paper`, async ({page}) => {
    const signIn = async () => os === 'android' && answerCloud(page, 'Sign in')
    await page.addInitScript(os => localStorage.setItem('ferno.simulation.os', os), os)
    await page.goto('/')
    await press(page, 'Create New Wallet')
    const address = await page.getByText(/^0x\w+\.\.\.\w+$/).innerText()
    await press(page, 'Continue')
    await choosePassword(page, PASSWORD)
    await press(page, `${cloud} Backup`)

    await confirmPassword(page, 'not the chosen one')
    await expect(page.getByText(/incorrect password/i)).toBeVisible()
    await confirmPassword(page, PASSWORD)
    await signIn()
    await expectToast(page, /Backup failed/, () => answerCloud(page, 'Damage'))
    await press(page, 'Confirm')
    await expectToast(page, /Backup Successful/, () => answerCloud(page, 'Upload'))
    await expectWallet(page, address)

    await wipePhone(page)
    await breakCloud(page, os === 'android' ? 'refuses tokens' : 'fails downloads')
    await page.getByRole('button', {name: /already have/i}).click()
    await press(page, `Restore from ${cloud}`)
    if (os === 'android') await answerCloud(page, 'Other account')
    await expect(page.getByText('Your backups could not be read')).toBeVisible()
    await breakCloud(page, os === 'android' ? 'none' : 'lists late')
    await press(page, 'Try Again')
    await expect(page.getByText('No backup found')).toBeVisible()
    await expect(page.getByText(os === 'android' ? 'anna.work@example.com' : /may need a few minutes/)).toBeVisible()
    await expect(page.getByText(os === 'android' ? /made on iPhone/ : /made on Android/)).toBeVisible()
    await breakCloud(page, 'none')
    await press(page, os === 'android' ? 'Use another account' : 'Try Again')
    await signIn()
    await expect(page.getByRole('checkbox', {name: address})).toBeChecked()
    await outlastDoubleTap(page.getByRole('checkbox', {name: address}))
    await press(page, 'Confirm')
    await confirmPassword(page, 'not that of the backup')
    await expect(page.getByText(/incorrect password/i)).toBeVisible()
    await confirmPassword(page, PASSWORD)
    await expect(page.getByText(/cloud backup keeps its own/)).toBeVisible()
    await choosePassword(page, 'battery staple')
    await expectWallet(page, address)

    await page.getByRole('button', {name: 'Add Wallet', exact: true}).last().click()
    await press(page, 'Import Existing Wallet')
    await press(page, 'Seed Phrase')
    await page.getByRole('textbox').fill(SEED_PHRASE)
    await press(page, 'Confirm')
    await press(page, 'Done')
    await page.getByRole('img', {name: 'Wallets (2)'}).click()
    for (const name of [address, '0xf39fd6...b92266']) {
      await expect(page.getByRole('button', {name: `${name} $57,000`})).toBeVisible()
    }
  })
}

test('a restore that is given up does not take the place of the phrase that was typed', async ({page}) => {
  await page.addInitScript(() => localStorage.setItem('ferno.simulation.os', 'ios'))
  await page.goto('/')
  await press(page, 'Create New Wallet')
  await press(page, 'Continue')
  await choosePassword(page, PASSWORD)
  await press(page, 'iCloud Backup')
  await confirmPassword(page, PASSWORD)
  await answerCloud(page, 'Upload')
  await press(page, 'Done')

  await wipePhone(page)
  await page.getByRole('button', {name: /already have/i}).click()
  await press(page, 'Restore from iCloud')
  await outlastDoubleTap(page.getByRole('checkbox', {checked: true}))
  await press(page, 'Confirm')
  const finishHash = await holdNextHash(page)
  await confirmPassword(page, PASSWORD)
  await pressBackdrop(page)
  await press(page, 'Seed Phrase')
  await page.getByRole('textbox').fill(SEED_PHRASE)
  await press(page, 'Confirm')
  await expect(page.getByLabel('New Password', {exact: true})).toBeVisible()
  await finishHash()
  // A restore shows for half a second that its password was right.
  await page.waitForTimeout(1000)
  await choosePassword(page, 'battery staple')
  await expectWallet(page, '0xf39fd6...b92266')
})

/** Nothing is left but the cloud's files. */
async function wipePhone(page: Page) {
  const kept = await page.evaluate(() =>
    Object.entries(localStorage).filter(([key]) => key.startsWith('ferno.simulation.cloud.')),
  )
  const {origin} = new URL(page.url())
  await page.goto('about:blank')
  const browser = await page.context().newCDPSession(page)
  await browser.send('Storage.clearDataForOrigin', {origin, storageTypes: 'all'})
  await page.goto('/')
  await page.evaluate(entries => {
    for (const [key, value] of entries) localStorage.setItem(key, value)
  }, kept)
}

async function choosePassword(page: Page, password: string) {
  await page.getByLabel('New Password', {exact: true}).fill(password)
  await page.getByLabel('Confirm Password', {exact: true}).fill(password)
  await press(page, 'Continue')
}

async function expectWallet(page: Page, address: string) {
  await press(page, 'Done')
  await page.getByRole('img', {name: 'Wallet (1)'}).click()
  await expect(page.getByRole('button', {name: `${address} $57,000`})).toBeVisible()
}

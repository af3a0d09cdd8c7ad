import type {Locator, Page} from '@playwright/test'
import {answerCloud, confirmPassword} from '../backup/cloudSteps'
import {breakStorageAfterPassword} from '../steps/breakStorage'
import {expectToast} from '../steps/expectToast'
import {holdLongTimers} from '../steps/holdLongTimers'
import {holdNextHash} from '../steps/holdNextHash'
import {pressBackdrop} from '../steps/pressBackdrop'
import {showApp} from '../steps/showApp'
import {expect, test} from '../test'

const PASSWORD = 'correct horse'

// A sheet on its way up runs away from the mouse.
test.use({contextOptions: {reducedMotion: 'reduce'}})

test('a first wallet is created, backed up by hand, and found again after a restart', async ({page, world}) => {
  await page.goto('/')
  const {address, words} = await createUpToCheck(page)

  await chooseWords(page, words.toReversed())
  await expectToast(page, /Wrong words selected/, () => press(page, 'Verify'))
  await expect(page.getByRole('checkbox', {checked: true})).toHaveCount(0)
  await chooseWords(page, words)
  await press(page, 'Verify')

  await expect(page.getByRole('heading', {name: '1 Wallet Created successfully!'})).toBeVisible()
  await press(page, 'Done')
  await expectWallet(page, address)

  const api = `${world.apiUrl}/**`
  await page.route(api, route => route.abort())
  await page.reload()
  await unlock(page)
  await expectWallet(page, address)
  const warning = page.getByRole('alert').filter({hasText: 'your funds remain safe'})
  await expect(warning).toBeVisible()
  await page.unroute(api)
  await expect(warning).toBeHidden()
})

test('a creation that is left or closed before its words were checked leaves nothing behind', async ({page}) => {
  await holdLongTimers(page)
  await page.goto('/')
  const first = await createUpToCheck(page)
  await chooseWords(page, first.words.toReversed())
  await press(page, 'Verify')
  const refusal = await page.getByRole('alert').filter({hasText: 'Wrong words selected'}).boundingBox()
  const lastWord = await page.getByRole('checkbox').last().boundingBox()
  expect(refusal?.y, 'the refusal covers what is asked next').toBeGreaterThan(lastWord?.y ?? Number.NaN)
  await pressBackdrop(page)
  await press(page, 'Back')
  const second = await createUpToCheck(page)
  expect(second.address).not.toBe(first.address)
  await page.reload()
  await expect(page.getByRole('button', {name: 'Create New Wallet'})).toBeEnabled()
})

/** Closes the sheet while the backup is being encrypted. Gives what lets that go on. */
async function leaveSlowBackup(page: Page, password: string) {
  await press(page, 'Google Drive Backup')
  await confirmPassword(page, password)
  const dialog = page.getByRole('alertdialog')
  await dialog.waitFor()
  const finishHash = await holdNextHash(page)
  await answerCloud(page, 'Sign in')
  await expect(dialog).toBeHidden()
  await pressBackdrop(page)
  return finishHash
}

test('a backup that is given up makes no wallet, whatever is created by then', async ({page}) => {
  await page.goto('/')
  await createUpToBackup(page, 'another password')
  const finishHash = await leaveSlowBackup(page, 'another password')
  await press(page, 'Back')

  const {address, words} = await createUpToCheck(page)
  await finishHash()
  await expectToast(page, /saved to Google Drive/, () => answerCloud(page, 'Upload'))
  await chooseWords(page, words)
  await press(page, 'Verify')
  await press(page, 'Done')
  await expectWallet(page, address)
  await page.reload()
  await unlock(page)
  await expectWallet(page, address)
})

test('a backup that is opened again waits for the upload that was left', async ({page}) => {
  await page.goto('/')
  const address = await createUpToBackup(page)
  const finishHash = await leaveSlowBackup(page, PASSWORD)
  await press(page, 'Google Drive Backup')
  await expect(page.getByRole('dialog').locator('[aria-busy=true]')).toHaveAccessibleName('Confirm')

  await finishHash()
  await expectToast(page, /^Backed up to Google Drive/, () => answerCloud(page, 'Upload'))
  await confirmPassword(page, PASSWORD)
  await press(page, 'Done')
  await expectWallet(page, address)
})

test('a wallet that could not be stored can be stored later', async ({page}) => {
  await page.goto('/')
  const {address, words} = await createUpToCheck(page)
  await chooseWords(page, words)
  const repairStorage = await breakStorageAfterPassword(page)
  await expectToast(page, /Could not save/, () => press(page, 'Verify'))
  await repairStorage()
  await press(page, 'Verify')
  await press(page, 'Done')
  await expectWallet(page, address)
})

test('closed with only its password stored, there is no wallet, and a new one can be made', async ({page}) => {
  await page.goto('/')
  const {words} = await createUpToCheck(page)
  await chooseWords(page, words)
  await breakStorageAfterPassword(page)
  await expectToast(page, /Could not save/, () => press(page, 'Verify'))

  await page.reload()
  await unlock(page)
  const next = await createUpToCheck(page)
  await chooseWords(page, next.words)
  await press(page, 'Verify')
  await press(page, 'Done')
  await expectWallet(page, next.address)
})

test('iOS shows the new words to nobody in its list of open apps', async ({page}) => {
  await page.addInitScript(() => localStorage.setItem('ferno.simulation.os', 'ios'))
  await page.goto('/')
  await createUpToBackup(page)
  await press(page, 'Manual Backup')
  await press(page, 'Confirm')
  await page.getByText('Tap to reveal your seed phrase').click()
  const word = page.getByText('1.', {exact: true}).locator('xpath=following-sibling::*')
  await expect.poll(() => contrastOf(word)).toBeGreaterThan(150)
  await showApp(page, 'hidden')
  await expect.poll(() => contrastOf(word)).toBeLessThan(30)
  await showApp(page, 'visible')
  await expect.poll(() => contrastOf(word)).toBeGreaterThan(150)
})

test('the password step serves fingers, keyboards and screen readers', async ({page}) => {
  await page.goto('/')
  await press(page, 'Create New Wallet')
  await press(page, 'Continue')
  await expect(page.getByRole('switch', {name: /Fingerprint/})).toBeVisible()

  const password = page.getByLabel('New Password', {exact: true})
  await password.click()
  await page.keyboard.type(PASSWORD)
  await expect(password).toHaveValue(PASSWORD)
  await page.getByText('Your password unlocks your wallet').click()
  await expect(password).not.toBeFocused()

  const back = page.getByRole('button', {name: 'Back', exact: true})
  expect(await back.boundingBox()).toMatchObject({x: 0, width: 44, height: 44})
  expect(await back.locator('svg').boundingBox()).toMatchObject({x: 16})

  const terms = page.getByRole('checkbox', {name: /Privacy Policy/})
  await expect(terms.getByRole('link')).toHaveCount(0)
  await terms.press('Space')
  await expect(terms).not.toBeChecked()
  await page.getByRole('link', {name: 'Privacy Policy'}).press('Enter')
  await expect(page.getByRole('dialog')).toBeVisible()
})

/** Ends where the way to back it up is chosen. */
async function createUpToBackup(page: Page, password = PASSWORD) {
  await press(page, 'Create New Wallet')
  const address = await page.getByText(/^0x\w+\.\.\.\w+$/).innerText()
  await press(page, 'Continue')
  await page.getByLabel('New Password', {exact: true}).fill(password)
  await page.getByLabel('Confirm Password', {exact: true}).fill(password)
  await press(page, 'Continue')
  return address
}

/** Ends where three of the words are asked for. */
async function createUpToCheck(page: Page) {
  const address = await createUpToBackup(page)
  await press(page, 'Manual Backup')
  await press(page, 'Confirm')
  await expect(page.getByText(/^\d+\.$/)).toHaveCount(0)
  await page.getByText('Tap to reveal your seed phrase').click()
  await expect(page.getByText('Tap to reveal your seed phrase')).toBeHidden()
  const words = await page
    .getByText(/^\d+\.$/)
    .locator('xpath=following-sibling::*')
    .allInnerTexts()
  expect(words).toHaveLength(12)
  await press(page, "I've Saved the Phrase")
  return {address, words}
}

/** Between the darkest and the brightest spot of what can be seen where the text is: 255 is black on white. */
async function contrastOf(text: Locator) {
  const clip = await text.boundingBox()
  const picture = await text.page().screenshot(clip ? {clip} : {})
  return text.page().evaluate(
    async bytes => {
      const bitmap = await createImageBitmap(new Blob([Uint8Array.from(bytes)]))
      const canvas = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d')
      canvas?.drawImage(bitmap, 0, 0)
      const colours = canvas?.getImageData(0, 0, bitmap.width, bitmap.height).data ?? []
      const greens = [...colours].filter((_, index) => index % 4 === 1)
      return Math.max(...greens) - Math.min(...greens)
    },
    [...picture],
  )
}

async function chooseWords(page: Page, words: string[]) {
  const asked = await page.getByText(/^#\d+, #\d+, and #\d+$/).innerText()
  for (const [position] of asked.matchAll(/\d+/g)) {
    const word = words[Number(position) - 1] ?? ''
    await page.getByRole('checkbox', {name: word, exact: true, checked: false}).first().click()
  }
}

async function unlock(page: Page) {
  await page.getByRole('textbox').fill(PASSWORD)
  await press(page, 'Unlock')
  await press(page, 'Not Now')
}

/** The local network gives every new address play money. */
async function expectWallet(page: Page, address: string) {
  await expect(page.getByTestId('home-total')).toHaveText('$57,000')
  await page.getByRole('img', {name: 'Wallet (1)'}).click()
  await expect(page.getByRole('button', {name: `${address} $57,000`})).toBeVisible()
}

function press(page: Page, name: string) {
  return page.getByRole('button', {name, exact: true}).click()
}

import type {Page} from '@playwright/test'
import {expect, test} from '../rootTest'
import {expectToast} from '../steps/expectToast'
import {holdLongTimers} from '../steps/holdLongTimers'

const PASSWORD = 'correct horse'

test.use({root: 'lock'})

test('a wallet with a password stays closed after a reload, and freezes after six wrong guesses', async ({page}) => {
  await page.clock.install()
  await startWithPassword(page)
  await page.reload()
  const now = Date.now()
  await page.clock.setFixedTime(now)
  for (let failures = 1; failures <= 6; failures++) {
    await guess(page, `wrong guess ${failures}`)
    if (failures === 1) await dialog(page).getByText('Not Now').click()
    await expect(page.locator('[aria-busy=true]')).toHaveCount(0)
  }
  await expectToast(page, /Too many failed attempts, please try again after 1min/, () => guess(page, PASSWORD))

  await page.reload()
  await expectToast(page, /Too many failed attempts/, () => guess(page, PASSWORD))
  await page.clock.setSystemTime(now + 66_000)
  await press(page, 'Unlock')
  await expect(page.getByText('Password: Custom')).toBeVisible()
})

test('Enter unlocks, and a wrong guess is not told of any more once the wallet is open', async ({page}) => {
  await holdLongTimers(page)
  await startWithPassword(page)
  await press(page, 'Lock')
  const field = page.getByLabel('Enter Your Password')
  await field.fill('wrong guess')
  await field.press('Enter')
  await dialog(page).getByText('Not Now').click()
  const failure = page.getByRole('alert').filter({hasText: 'Incorrect password'})
  await expect(failure.first()).toBeVisible()
  await field.fill(PASSWORD)
  await field.press('Enter')
  await expect(page.getByText('Password: Custom')).toBeVisible()
  await expect(failure).toHaveCount(0)
})

test('a wallet that was left alone locks, and takes an open sheet with it', async ({page}) => {
  await page.clock.install()
  await startWithPassword(page)
  await press(page, 'Lock soon')
  await press(page, 'Confirm deletion')
  await expect(page.getByText('Delete address')).toBeVisible()
  await page.clock.fastForward(6000)
  await expect(page.getByLabel('Enter Your Password')).toBeVisible()
  await expect(page.getByText('Delete address')).toBeHidden()
})

test('biometrics unlock and confirm; when they fail, the password does', async ({page}) => {
  await holdLongTimers(page)
  await startWithPassword(page)
  await press(page, 'Lock')
  // The offer counts only once the password has proved right.
  await guess(page, 'wrong guess')
  await dialog(page).getByText('Enable', {exact: true}).click()
  await expect(page.getByText('Incorrect password').first()).toBeVisible()
  await guess(page, PASSWORD)
  await dialog(page).getByText('Enable', {exact: true}).click()
  await sensor(page, 'Accept')
  await expect(page.getByText('Password: Custom')).toBeVisible()

  await press(page, 'Lock')
  await sensor(page, 'Accept')
  await press(page, 'Confirm plainly')
  await press(page, 'Confirm')
  await sensor(page, 'Accept')
  await expect(page.getByText(`Outcomes: biometrics true ${PASSWORD}`)).toBeVisible()
  await press(page, 'Send')
  await sensor(page, 'Cancel')
  await page.getByLabel('Enter the Password to Confirm').fill(PASSWORD)
  await press(page, 'Confirm')
  await expect(page.getByText(/Outcomes: .*, sent$/)).toBeVisible()

  await press(page, 'Lock')
  await sensor(page, 'Cancel')
  await expect(page.getByText('Biometrics failed. Please use your password.')).toBeVisible()
  // A phone forgets the copy when another finger is enrolled.
  await page.evaluate(() => localStorage.removeItem('ferno.keychain.app.ferno.password'))
  await page.getByText('Unlock with Fingerprint').click()
  await press(page, 'Unlock')
  await expect(page.getByText('so biometrics was turned off.')).toBeVisible()
  await guess(page, PASSWORD)
  await dialog(page).getByText('Enable', {exact: true}).click()
  await sensor(page, 'Accept')
  await expect(page.getByText('Password: Custom')).toBeVisible()
  await press(page, 'Lock')
  await sensor(page, 'Accept')
  await expect(page.getByText('Password: Custom')).toBeVisible()
})

test('the password can be taken away, and everything with it', async ({page}) => {
  await holdLongTimers(page)
  await startWithPassword(page)
  await press(page, 'Clear password')
  const field = page.getByLabel('Current Password')
  await field.fill('wrong guess')
  await press(page, 'Confirm')
  await page.getByText('Current password is incorrect').click()
  await field.fill(PASSWORD)
  await press(page, 'Confirm')
  await expect(page.getByText('Password: UseBuiltIn')).toBeVisible()
  await expect(field).toBeHidden()
  await page.getByText('Clear Password Successfully').click()

  await setPassword(page)
  await press(page, 'Reset wallet')
  await field.fill(PASSWORD)
  await press(page, 'Confirm')
  await expect(page.getByText('Reset Successfully')).toBeVisible()
  await expect(page.getByText('Password: UseBuiltIn')).toBeVisible()
})

test('iOS covers a secret that is being recorded', async ({page}) => {
  await page.addInitScript(() => localStorage.setItem('ferno.simulation.os', 'ios'))
  await page.goto('/')
  await press(page, 'Look at a secret')
  await page.evaluate(() => {
    document.documentElement.dataset.captured = 'true'
    window.dispatchEvent(new Event('simulate-capture'))
  })
  await expect(page.getByText('Safety alert')).toBeVisible()
  await press(page, 'OK')
  await expect(page.getByText('Safety alert')).toBeHidden()
  await expect(page.getByText('Outcomes: none')).toBeVisible()
})

async function startWithPassword(page: Page) {
  await page.goto('/')
  await press(page, 'Add a key')
  await expect(page.getByText('Outcomes: added')).toBeVisible()
  await setPassword(page)
}

async function setPassword(page: Page) {
  await press(page, 'Set password')
  await page.getByLabel('At least 8 characters').fill(PASSWORD)
  await page.getByLabel('Confirm password', {exact: true}).fill(PASSWORD)
  await press(page, 'Next')
  await press(page, 'Confirm')
  await expect(page.getByText('Password: Custom')).toBeVisible()
}

async function guess(page: Page, password: string) {
  await page.getByLabel('Enter Your Password').fill(password)
  await press(page, 'Unlock')
}

/** The last of several is the one on top. */
function press(page: Page, name: string) {
  return page.getByRole('button', {name, exact: true}).last().click()
}

function dialog(page: Page) {
  return page.getByRole('alertdialog')
}

function sensor(page: Page, answer: 'Accept' | 'Cancel') {
  return dialog(page).getByText(answer, {exact: true}).click()
}

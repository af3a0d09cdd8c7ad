import type {Page} from '@playwright/test'
import {expectToast} from '../steps/expectToast'
import {SEED_PHRASE} from '../wallet/contents'
import {expect, test} from '../walletTest'
import {answerCloud, breakCloud, confirmPassword, press} from './cloudSteps'

const PASSWORD = 'correct horse'
const OTHER_PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const THIRD_PHRASE = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'

test.use({walletOptions: {password: PASSWORD}, contextOptions: {reducedMotion: 'reduce'}})

test('the classic creation makes no wallet until its backup has arrived whole', async ({page, wallet}) => {
  const before = await addresses(page)
  await wallet.open('PreCreateMnemonic')
  await press(page, 'Google Drive Backup')
  await confirmPassword(page, PASSWORD)
  await answerCloud(page, 'Cancel')
  await press(page, 'Try Again')
  await answerCloud(page, 'Sign in')
  await answerCloud(page, 'Damage')
  await expect(page.getByText('Backup failed')).toBeVisible()
  expect(await addresses(page)).toEqual(before)

  await press(page, 'Try Again')
  await answerCloud(page, 'Upload')
  await expect.poll(() => page.evaluate(() => ferno.currentRoute())).toBe('ImportSuccess')
  const [backup] = await page.evaluate(() => ferno.cloudBackups.getBackupsFromCloud())
  expect((await addresses(page)).filter(address => !before.includes(address))).toEqual([backup?.address])
})

test('the classic restore marks what the wallet has, and says what it could not restore', async ({page, wallet}) => {
  const before = await addresses(page)
  await page.evaluate(() => localStorage.setItem('ferno.simulation.os', 'ios'))
  await backUp(page, SEED_PHRASE, PASSWORD)
  const wanted = await backUp(page, OTHER_PHRASE, 'short')
  await backUp(page, THIRD_PHRASE, PASSWORD)

  await wallet.open('ImportMnemonic')
  await breakCloud(page, 'unavailable')
  await press(page, 'Restore from iCloud')
  await press(page, 'OK')
  await breakCloud(page, 'none')
  await press(page, 'Restore from iCloud')
  await expect(page.getByRole('checkbox', {name: /Seed Phrase 1.*Imported/})).toBeDisabled()
  await page.getByRole('checkbox', {name: 'Seed Phrase 3'}).click()
  await expect(page.getByRole('button', {name: 'Restore (1)'})).toBeVisible()
  await page.getByRole('checkbox', {name: 'Seed Phrase 3'}).click()
  await press(page, 'Restore (2)')

  const vault = await page.evaluateHandle(() => ferno.services.keyringService)
  await vault.evaluate(service => {
    service.addSeedPhrase = () => Promise.reject(new Error('disk full'))
  })
  await expectToast(page, /Restore failed: disk full/, () => confirmPassword(page, 'short'))
  await vault.evaluate(service => Reflect.deleteProperty(service, 'addSeedPhrase'))
  await expectToast(page, /Backups not restored: 1/, () => press(page, 'Try Again'))
  expect((await addresses(page)).filter(address => !before.includes(address))).toEqual([wanted])
})

async function backUp(page: Page, mnemonic: string, password: string) {
  const saved = page.evaluate(backup => ferno.cloudBackups.saveMnemonicToCloud(backup), {mnemonic, password})
  await answerCloud(page, 'Upload')
  return saved
}

async function addresses(page: Page) {
  const accounts = await page.evaluate(() => ferno.services.keyringService.getAllVisibleAccountsArray())
  return accounts.map(({address}) => address)
}

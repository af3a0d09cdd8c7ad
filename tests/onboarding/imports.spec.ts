import type {Page} from '@playwright/test'
import {mnemonicToAccount} from 'viem/accounts'
import {NAMES} from '../../local-network/chain/parties'
import vectors from '../../src/core/keyring/seed/slip39/vectors.json' with {type: 'json'}
import {button} from '../steps/buttons'
import {showToCamera, withFakeCamera} from '../steps/fakeCamera'
import {outlastDoubleTap} from '../steps/outlastDoubleTap'
import {PRIVATE_KEY, SEED_PHRASE} from '../wallet/contents'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'

const OTHER_PHRASE = `${'abandon '.repeat(11)}about`
const OTHER_PHRASE_ADDRESS = '0x9858effd232b4033e47d90003d41ec34ecaeda94'
const OTHER_KEY = `0x${'22'.repeat(32)}`
const OTHER_KEY_ADDRESS = '0x1563915e194d8cfba1943570603f7606a3115508'

test.use({...withFakeCamera, walletOptions: {password: 'correct horse'}})

test('a seed phrase is checked, imported, and gives the addresses that were ticked', async ({page, wallet}) => {
  await wallet.open('ImportMethods', {isNotNewUserProc: true})
  await press(page, 'Seed Phrase')
  await submit(page, OTHER_PHRASE.replace('about', 'abuot'))
  await expect(page.getByText('1 incorrect word: abuot')).toBeVisible()
  await expect(button(page, 'Confirm')).toBeDisabled()
  await submit(page, OTHER_PHRASE.replaceAll(' ', ',\n'))
  await press(page, /more wallets/i)
  await expect(tick(page, OTHER_PHRASE_ADDRESS)).toBeChecked()
  await tick(page, addressOf(OTHER_PHRASE, "m/44'/60'/0'/0/2")).click()

  await outlastDoubleTap(button(page, 'Custom Address HD Path'))
  await press(page, 'Custom Address HD Path')
  await page.getByRole('radio', {name: /^Ledger Live/}).click()
  await page.getByLabel('Start the list at address number').fill('2')
  await button(page, 'Confirm').last().click()
  const ticked = addressOf(OTHER_PHRASE, "m/44'/60'/1'/0/0")
  await tick(page, ticked).click()
  await expect(page.getByRole('radio')).toHaveCount(0)
  await press(page, 'Confirm')
  await expect.poll(() => addedAddresses(page)).toEqual([OTHER_PHRASE_ADDRESS, ticked])
  expect(await page.evaluate(() => JSON.stringify([history.state, location.href]))).not.toContain('abandon')
})

test('the classic screen names wrong words, takes shares, and offers more of a known phrase', async ({
  page,
  wallet,
}) => {
  await wallet.open('ImportNewAddress')
  await press(page, 'Import Seed Phrase')
  await submit(page, SEED_PHRASE.replace('test test', 'tset tets'))
  await expect(page.getByText('invalid words found: tset, tets')).toBeVisible()

  await submit(page, SEED_PHRASE)
  const third = addressOf(SEED_PHRASE, "m/44'/60'/0'/0/2")
  await tick(page, third).click()
  await press(page, 'Confirm (1)')
  await press(page, 'Done')
  expect(await addedAddresses(page)).toEqual([third])

  await wallet.open('ImportMnemonic')
  await submit(page, [vectors[3]?.[1]].flat().join('\n'))
  await press(page, 'Done')
  expect(await addedAddresses(page)).toHaveLength(2)
})

test('a private key is checked as a whole, found again, or imported', async ({page, wallet}) => {
  await wallet.open('ImportPrivateKey2024')
  await submit(page, `${OTHER_KEY}zz`)
  await expect(page.getByText('The private key is invalid')).toBeVisible()

  await submit(page, PRIVATE_KEY)
  const dialog = page.getByRole('dialog', {name: /already added/})
  await expect(dialog.getByText(short(ADDRESSES.key))).toBeVisible()
  await dialog.getByRole('button', {name: 'Cancel'}).click()

  showToCamera(OTHER_KEY)
  await press(page, 'Scan')
  await expect(page.getByRole('textbox')).toHaveValue(OTHER_KEY)
  await press(page, 'Confirm')
  await press(page, 'Done')
  expect(await addedAddresses(page)).toEqual([OTHER_KEY_ADDRESS])
})

test('Paste rests while an import runs: the clipboard may hold the only copy', async ({page, context, wallet}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await wallet.open('ImportPrivateKey2024')
  await page.evaluate(() => {
    ferno.services.keyringService.importPrivateKey = () => new Promise(() => {})
  })
  await submit(page, OTHER_KEY)
  await expect(button(page, 'Paste')).toBeDisabled()
  await page.evaluate(() => navigator.clipboard.writeText('the only copy'))
  await button(page, 'Paste').dispatchEvent('click')
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('the only copy')
})

test('an address is watched by its name or its code, and a known one leads to its home', async ({page, wallet}) => {
  await wallet.open('ImportWatchAddress2024')
  await page.getByRole('textbox').fill('alice.eth')
  await expect(button(page, String(NAMES['alice.eth']))).toBeVisible()
  await press(page, 'Confirm')
  await press(page, 'Done')

  await wallet.open('ImportWatchAddress')
  showToCamera('not an address', `ethereum:${FRIEND}`)
  await press(page, 'Scan via camera')
  await expect(page.getByRole('textbox')).toHaveValue(FRIEND)
  await press(page, 'Confirm')
  await press(page, 'Done')
  expect(await addedAddresses(page)).toEqual([NAMES['alice.eth'], FRIEND])

  await wallet.open('ImportWatchAddress')
  await submit(page, ADDRESSES.watched)
  const dialog = page.getByRole('dialog', {name: /already added/})
  await expect(dialog.getByText(short(ADDRESSES.watched)).first()).toBeVisible()
  await dialog.getByRole('button', {name: 'Confirm'}).click()
  await expect.poll(() => page.evaluate(() => ferno.currentRoute())).toBe('SingleAddressHome')
})

test('a phrase with a passphrase asks for it before it gives its next address', async ({page, wallet}) => {
  await page.evaluate(
    phrase => ferno.apiMnemonic.addKeyringAndactiveAndPersistAccounts(phrase, 'extra', [{address: '', index: 1}]),
    OTHER_PHRASE,
  )
  await wallet.reload()
  await wallet.open('CreateSelectOnCurrentSeed')
  await button(page, 'Add Wallet').last().click()
  await page.getByPlaceholder('Enter the passphrase').fill('extra')
  await press(page, 'Confirm')
  const next = mnemonicToAccount(OTHER_PHRASE, {passphrase: 'extra', addressIndex: 1}).address
  await expect(page.getByText(new RegExp(`^${next.slice(0, 8)}`, 'i'))).toBeVisible()
})

test('a seed phrase is created the classic way, and then offers more addresses', async ({page, wallet}) => {
  await wallet.open('ImportNewAddress')
  await press(page, 'Create New Seed Phrase')
  await press(page, 'Manual Backup')
  await expect(button(page, 'Show Seed Phrase')).toBeDisabled()
  for (const risk of await page.getByRole('checkbox').all()) await risk.click()
  await press(page, 'Show Seed Phrase')
  const shown = page.getByText(/^\d+\.$/).locator('xpath=following-sibling::*')
  await expect(shown).toHaveCount(12)
  const words = await shown.allInnerTexts()
  await press(page, "I've saved the phrase")

  await answerCheck(page, words, {inOrder: false})
  await press(page, 'Try again')
  await answerCheck(page, words, {inOrder: true})
  await press(page, 'Done')
  const first = addressOf(words.join(' '), "m/44'/60'/0'/0/0")
  expect(await addedAddresses(page)).toEqual([first])

  await wallet.open('AddMnemonic')
  await expect(page.getByRole('heading', {name: 'Seed Phrase 2'})).toBeVisible()
  await page
    .getByRole('button', {name: /^Add (address|wallet)/i})
    .last()
    .click()
  await expect(tick(page, first)).toBeChecked()
})

async function answerCheck(page: Page, words: string[], {inOrder}: {inOrder: boolean}) {
  const asked = await page.getByText(/^#\d+, #\d+, #\d+$/).innerText()
  const right = [...asked.matchAll(/\d+/g)].map(([position]) => words[Number(position) - 1])
  for (const name of inOrder ? right : [...right.slice(1), right[0]]) {
    await page.getByRole('checkbox', {name, exact: true, checked: false}).first().click()
  }
  await press(page, 'Next')
}

/** Beyond those that the wallet started with. */
async function addedAddresses(page: Page): Promise<string[]> {
  const accounts = await page.evaluate(() => ferno.apisAddress.getAllAccounts())
  const known: string[] = Object.values(ADDRESSES)
  return accounts.map(({address}) => address.toLowerCase()).filter(address => !known.includes(address))
}

const addressOf = (phrase: string, path: `m/44'/60'/${string}`) =>
  mnemonicToAccount(phrase, {path}).address.toLowerCase()
const short = (address: string) => `${address.slice(0, 8)}...${address.slice(-6)}`
const tick = (page: Page, address: string) => page.getByRole('checkbox', {name: short(address)})
const press = (page: Page, name: string | RegExp) => button(page, name).click()

async function submit(page: Page, text: string) {
  await page.getByRole('textbox').fill(text)
  await press(page, 'Confirm')
}

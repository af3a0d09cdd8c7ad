import type {Page} from '@playwright/test'
import {expect, test} from './test'

const PASSWORD = 'correct horse'

for (let n = 0; n < 6; n++) test('count' + n, async ({page}) => {
  page.on('console', m => m.text().startsWith('S ') && console.log(n, m.text()))
  await page.goto('/')
  await page.evaluate(() => document.addEventListener('scroll', e => console.log('S scroll', (e.target as Element).className, (e.target as Element).scrollTop, performance.now(), document.activeElement?.textContent), true))
  await createUpToCheck(page)
})

/** The vault is written twice: with the password, then with the wallet. */
async function breakStorageAfterPassword(page: Page) {
  const original = await page.evaluateHandle(() => {
    const {setItem} = Storage.prototype
    let isPasswordStored = false
    Storage.prototype.setItem = function (...entry) {
      if (isPasswordStored) throw new Error('disk full')
      isPasswordStored = true
      setItem.apply(this, entry)
    }
    return setItem
  })
  return () =>
    original.evaluate(setItem => {
      Storage.prototype.setItem = setItem
    })
}

/** Ends where three of the words are asked for. */
async function createUpToCheck(page: Page) {
  await press(page, 'Create New Wallet')
  const address = await page.getByText(/^0x\w+\.\.\.\w+$/).innerText()
  await press(page, 'Continue')
  await page.getByLabel('New Password', {exact: true}).fill(PASSWORD)
  await page.getByLabel('Confirm Password', {exact: true}).fill(PASSWORD)
  await press(page, 'Continue')
  await press(page, 'Manual Backup')
  await press(page, 'Confirm')
  await press(page, 'Tap to reveal your seed phrase')
  const words = await page
    .getByText(/^\d+\.$/)
    .locator('xpath=following-sibling::*')
    .allInnerTexts()
  expect(words).toHaveLength(12)
  await press(page, "I've Saved the Phrase")
  return {address, words}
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
  await expect(page.getByRole('heading', {name: 'Wallets (1)'})).toBeVisible()
  await expect(page.getByText(address).first()).toBeVisible()
  await expect(page.getByText('$51,000')).toBeVisible()
}

async function press(page: Page, name: string) {
  const button = page.getByRole('button', {name, exact: true})
  // A sheet that is still on its way up would be scrolled instead.
  await expect(button).toBeInViewport({ratio: 1})
  await page.evaluate(n => console.log('S before', n, performance.now()), name)
  await button.click()
  await page.evaluate(n => console.log('S after', n, performance.now()), name).catch(() => {})
}

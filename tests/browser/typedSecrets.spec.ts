/*
 * Types secrets into fields that look texts up and checks that no recognisable part of them gets
 * out. Each entry of `FIELDS` opens one field, and each of `WRITINGS` is then entered there.
 * Requests, console output, the page address and the browser's storage all collect in `told`,
 * which is searched once at the end.
 */
import type {Page} from '@playwright/test'
import {button} from '../steps/buttons'
import type {WalletDriver} from '../wallet/WalletDriver'
import {expect, test} from '../walletTest'

const WORDS = 'legal winner thank year wave sausage worth useful legal winner thank yellow'.split(' ')
const KEY = '4c0883a69102937d6231471b5dbb6204fe5129617082792ae468d01a3f362318'
/**
 * Fragments are enough for a match, so a secret that was cut up or sent word by word is found too.
 */
const PART_OF_SECRET = /winner|thank|4c0883a6/i

/**
 * The fifth form is a phrase still being typed: five words less two letters give `legal winner
 * thank year wa`.
 */
const WRITINGS = [
  WORDS.join(' '),
  WORDS.join(','),
  WORDS.join('.'),
  WORDS.map((word, index) => `${index + 1}. ${word}`).join('\n'),
  WORDS.slice(0, 5).join(' ').slice(0, -2),
  `0x${KEY}`,
]

/** Each opens a field that looks texts up. */
const FIELDS: Record<string, (page: Page, wallet: WalletDriver) => Promise<unknown>> = {
  'the address bar': async (page, wallet) => {
    await wallet.open('BrowserScreen')
    await page.getByTestId('address').click()
  },
  'the directory of dapps': (_, wallet) => wallet.open('Dapps'),
  'the search for tokens': (_, wallet) => wallet.open('Search'),
  'the choice of a token': async page => {
    await page.evaluate(() => ferno.showGallerySection('TokenSelectors'))
    await page.getByTestId('token-swapTo').click()
  },
  'the list of networks': async (page, wallet) => {
    await wallet.open('CustomTestnet')
    await button(page, 'Add Custom Network').click()
    await button(page, 'Quick Add from Chainlist').click()
  },
  'the address to watch': (_, wallet) => wallet.open('ImportWatchAddress2024'),
  'the address to pay': (_, wallet) => wallet.open('SendInput'),
}

test('a seed phrase or private key stays in the field that it was entered into by mistake', async ({page, wallet}) => {
  const told: string[] = []
  page.on('request', request => told.push(`${request.url()} ${request.postData()}`))
  page.on('console', message => told.push(message.text()))

  for (const [name, open] of Object.entries(FIELDS)) {
    await test.step(name, async () => {
      await open(page, wallet)
      const field = page.getByRole('textbox').last()
      for (const writing of WRITINGS) {
        await field.fill(writing)
        // Timers end in their order: every look-up that waits for a pause in the typing has begun after this.
        await page.evaluate(() => new Promise(resolve => setTimeout(resolve, 600)))
        await field.press('Enter')
        await expect(page.getByText(/may be a seed phrase|address you're/)).toBeVisible()
      }
      // Storage is read while the last writing is still in the field, so a draft saved during
      // typing would be caught.
      told.push(page.url(), JSON.stringify(await page.context().storageState({indexedDB: true})))
      await field.fill('')
      await page.evaluate(() => ferno.backToHome())
    })
  }
  expect(told.filter(text => PART_OF_SECRET.test(text))).toEqual([])
})

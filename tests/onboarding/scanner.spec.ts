import type {Page} from '@playwright/test'
import {EXTENSION_ADDRESSES, EXTENSION_PASSWORD} from '../../local-network/extension/extensionWallet'
import {makeSyncCode} from '../../local-network/extension/syncCode'
import {showToCamera, withFakeCamera} from '../steps/fakeCamera'
import {showApp} from '../steps/showApp'
import {test as firstStartTest} from '../test'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'

test.use(withFakeCamera)

const press = (page: Page, name: string) => page.getByRole('button', {name, exact: true}).click()
const currentRoute = (page: Page) => page.evaluate(() => ferno.currentRoute())

async function confirmWith(page: Page, password: string) {
  await page.getByLabel('Enter the Password to Confirm').fill(password)
  await press(page, 'Confirm')
}

/** The rows of a long list are used again, so their order on the screen is not that of the document. */
function syncedCards(page: Page) {
  return page
    .getByTestId('synced-account')
    .evaluateAll(cards =>
      cards.sort((a, b) => a.getBoundingClientRect().y - b.getBoundingClientRect().y).map(card => card.textContent),
    )
}

test('a code is read with nothing from other servers, and reaches the screen that asked', async ({page, wallet}) => {
  await page.route(
    url => url.protocol === 'https:',
    route => route.abort(),
  )
  showToCamera(FRIEND)
  await wallet.open('ImportWatchAddress2024')
  await press(page, 'Scan')
  await expect(page.getByRole('textbox')).toHaveValue(FRIEND)
  expect(await currentRoute(page)).toBe('ImportWatchAddress2024')
})

test('a refused camera says so, and works once the person has allowed it', async ({page, context, wallet}) => {
  await context.clearPermissions()
  showToCamera(...(await makeSyncCode()).slice(0, 1))
  await wallet.open('Scanner', {syncExtension: true})
  await expect(page.getByText('Camera permission is not granted')).toBeVisible()

  await context.grantPermissions(['camera'])
  await showApp(page, 'hidden')
  await showApp(page, 'visible')
  await expect(page.getByText(/^Scanning \(\d+%\)$/)).toBeVisible()
})

firstStartTest("a sync from empty storage makes the extension's password the wallet's", async ({page}) => {
  showToCamera(...(await makeSyncCode()))
  await page.goto('/')
  await press(page, 'Scan to Sync Ferno Extension Wallet')
  await expect(page.getByText(/It will also become your password/)).toBeVisible()
  await expect(page.getByRole('switch', {name: 'Enable Fingerprint'})).toBeVisible()

  await confirmWith(page, 'a wrong password')
  await expect(page.getByText('Incorrect password')).toBeVisible()
  await confirmWith(page, EXTENSION_PASSWORD)
  await expect(page.getByTestId('synced-account')).toHaveCount(4)
  await press(page, 'Done')
  await expect(page.getByTestId('home-total')).toBeVisible()

  await page.reload()
  await page.getByRole('textbox').fill(EXTENSION_PASSWORD)
  await press(page, 'Unlock')
  await press(page, 'Not Now')
  await expect(page.getByRole('img', {name: 'Wallets (3)'})).toBeVisible()
})

test.describe('with a password of its own', () => {
  test.use({walletOptions: {password: 'correct horse'}})

  test('a wallet takes only what is new, keeps its password, and finds nothing new again', async ({page, wallet}) => {
    const {savings} = EXTENSION_ADDRESSES
    await page.evaluate(address => ferno.services.contactService.updateAlias({address, name: 'My own'}), savings)
    showToCamera(...(await makeSyncCode()))
    async function sync() {
      await wallet.open('Scanner', {syncExtension: true})
      await expect(page.getByText(/Enter the Ferno Extension password/)).toBeVisible()
      await confirmWith(page, EXTENSION_PASSWORD)
    }

    await sync()
    const card = (name: string) => expect.stringMatching(new RegExp(`^${name}\\$[1-9]`))
    await expect.poll(() => syncedCards(page)).toEqual([card('Trading'), card('.+'), card('.+')])
    expect(await syncedCards(page)).toContainEqual(card('Savings'))
    await press(page, 'Done')

    await wallet.reload()
    // The watched address was here before, so the extension's name and trust for it do not count.
    const {whitelist, watchedName} = await page.evaluate(
      watched => ({
        whitelist: [...ferno.services.whitelistService.getWhitelist()],
        watchedName: ferno.services.contactService.getAliasByAddress(watched)?.alias,
      }),
      ADDRESSES.watched,
    )
    expect(whitelist).toEqual([savings.toLowerCase()])
    expect(watchedName).not.toBe('Neighbour')

    await sync()
    await expect(page.getByText('No new wallets to import')).toBeVisible()
    await press(page, 'OK')
    await press(page, 'Back')
    await expect.poll(() => currentRoute(page)).toBe('Home')

    // Leaving has dropped the scanned vault.
    await wallet.open('SyncExtensionPassword')
    showToCamera(FRIEND)
    await confirmWith(page, EXTENSION_PASSWORD)
    await expect(page.getByText('Scan the QR code to start syncing')).toBeVisible()
  })
})

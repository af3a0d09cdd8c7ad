/*
 * Drives the recipient screen of the wallet and its whitelist in a browser, from typing, scanning
 * or picking an address to the MultiSend form. The small locators look things up afresh on the
 * page at the time of use, while route and whitelist ask the running app itself. Confirmation is
 * built in layers: confirmRisks checks that Confirm is blocked, ticks the box, then goes through
 * confirmAddress and givePassword. expectForm closes a flow by checking both the route and the
 * address that was handed over.
 */
import type {Page} from '@playwright/test'
import {NAMES, PARTIES} from '../../local-network/chain/parties'
import {shownButton} from '../steps/buttons'
import {showToCamera, withFakeCamera} from '../steps/fakeCamera'
import {holdRecipientCheck} from '../steps/holdRecipientCheck'
import {outlastDoubleTap} from '../steps/outlastDoubleTap'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'

const PASSWORD = 'correct horse'
const ALICE = NAMES['alice.eth'] ?? ''

test.use({...withFakeCamera, walletOptions: {password: PASSWORD}})

/**
 * Sheets can lie on top of one another, so the last dialog in the document is taken.
 */
const sheet = (page: Page) => page.getByRole('dialog').last()
const inSheet = (page: Page, name: string) => sheet(page).getByRole('button', {name, exact: true})
const field = (page: Page) => page.getByRole('textbox', {name: /^Enter Address/}).visible()
/**
 * Rows show a shortened address: the first 8 characters, so 0x and six digits, then dots, then the
 * last 6. Case is ignored because the spellings may differ in capitals.
 */
const row = (page: Page, address: string) =>
  shownButton(page, new RegExp(`${address.slice(0, 8)}\\.+${address.slice(-6)}`, 'i'))
const route = (page: Page) => page.evaluate(() => ferno.currentRoute())
const whitelist = (page: Page) => page.evaluate(() => ferno.services.whitelistService.getWhitelist())

async function givePassword(page: Page) {
  await page.locator('input[type=password]').fill(PASSWORD)
  await inSheet(page, 'Confirm').click()
}

async function confirmAddress(page: Page) {
  await outlastDoubleTap(inSheet(page, 'Confirm'))
  await inSheet(page, 'Confirm').click()
}

/**
 * Needs a sheet with exactly one checkbox, since a click on several matches fails. The disabled
 * check comes first: it proves that the tick is what unlocks Confirm.
 */
async function confirmRisks(page: Page) {
  await expect(inSheet(page, 'Confirm')).toBeDisabled()
  await sheet(page).getByRole('checkbox').click()
  await confirmAddress(page)
  await givePassword(page)
}

async function expectForm(page: Page, address: string) {
  // The route changes some time after the press, so it is polled. The parameters are read once,
  // when the route is already right.
  await expect.poll(() => route(page)).toBe('MultiSend')
  const toAddress = expect.stringMatching(new RegExp(`^${address}$`, 'i'))
  expect(await page.evaluate(() => ferno.currentParams())).toMatchObject({toAddress})
}

test('a new recipient is confirmed and trusted from then on; own addresses need no confirmation', async ({
  page,
  wallet,
}) => {
  await holdRecipientCheck(page)
  await wallet.reload()
  await wallet.open('SendTo')
  await shownButton(page, 'Enter Address').click()
  await field(page).fill('alice.eth')
  await expect(shownButton(page, ALICE)).toBeVisible()
  await shownButton(page, 'Confirm').click()
  await expect(sheet(page).getByText('No transfers to this address in 180 days')).toBeVisible()
  // Switched on before confirming. After the reload below, the same address is a row that leads
  // straight to the form, with no tick and no password.
  await sheet(page).getByRole('switch').click()
  await confirmRisks(page)
  await expectForm(page, ALICE)

  await wallet.reload()
  await wallet.open('SendTo')
  await row(page, ALICE).click()
  await expectForm(page, ALICE)

  await wallet.reload()
  await wallet.open('SendTo')
  await shownButton(page, 'Send to My Imported Wallets').click()
  await shownButton(page, 'Send to Watch-Only Wallets').click()
  await row(page, ADDRESSES.watched).click()
  // The watch-only address still brings up a sheet, which is cancelled here, whereas the address
  // of the imported key goes directly to the form.
  await inSheet(page, 'Cancel').click()
  await shownButton(page, 'Back').click()
  await row(page, ADDRESSES.key).click()
  await expectForm(page, ADDRESSES.key)
})

test('a scam warning that arrives during the password still needs its tick', async ({page, wallet}) => {
  let describe = () => {}
  // The executor runs at once, so describe is already the resolver when the route is set. Until it
  // is called, requests for the address description wait.
  const described = new Promise<void>(resolve => {
    describe = resolve
  })
  await page.route('**/v1/engine/addr/desc*', request => described.then(() => request.continue()))
  await wallet.open('SendTo')
  showToCamera(PARTIES.scammer)
  await shownButton(page, 'Scan').click()
  await expect(field(page)).toHaveValue(PARTIES.scammer)
  await shownButton(page, 'Confirm').click()
  await confirmAddress(page)

  // The password field must be there before the answer is let go, or the warning would arrive a
  // step too early.
  await expect(page.locator('input[type=password]')).toBeVisible()
  describe()
  await expect(page.getByText('Scam address flagged by Ferno')).toBeAttached()
  await givePassword(page)
  // The right password closes its own sheet but does not lead on: one dialog is left, and
  // confirmRisks finds its Confirm disabled until the tick.
  await expect(page.getByRole('dialog')).toHaveCount(1)
  expect(await route(page)).toBe('SendTo')

  await confirmRisks(page)
  await expectForm(page, PARTIES.scammer)
})

test('the whitelist takes a named deposit address and a recent recipient, and lets them go', async ({page, wallet}) => {
  await holdRecipientCheck(page)
  await wallet.reload()
  // Not awaited here, because the request stays open until Sign and Confirm are pressed below. The
  // value is 10^15 wei, or 0.001 ether.
  const payment = page.evaluate(async to => {
    const account = await ferno.account('seed')
    const params = [{chainId: 1, from: account.address, to, value: '0x38d7ea4c68000'}]
    const data = {method: 'eth_sendTransaction', params, $ctx: {ga: {source: 'sendToken'}}}
    await ferno.sendRequest({data, session: ferno.INTERNAL_REQUEST_SESSION, account})
  }, FRIEND)
  await inSheet(page, 'Sign').click()
  await inSheet(page, 'Confirm').click()
  await payment
  // Runs inside the page, so it can't use variables of the test and gets the address as an
  // argument.
  const pending = (address: string) => ferno.services.transactionHistoryService.getList(address).pendings.length
  await expect.poll(() => page.evaluate(pending, ADDRESSES.seed.toLowerCase())).toBe(0)

  await wallet.open('SendTo')
  await expect(row(page, FRIEND)).toContainText('Sent 1min ago')
  await shownButton(page, 'Add now').click()
  await field(page).fill(PARTIES.exchangeDeposit)
  await expect(shownButton(page, 'select exchange: Binance')).toBeVisible()
  await shownButton(page, /^Name Your Address/).click()
  await page.getByRole('dialog').getByRole('textbox').fill('My exchange')
  await shownButton(page, 'Done').click()
  await shownButton(page, 'Confirm').click()
  await expect(sheet(page).getByText('Binance Deposit Address')).toBeVisible()
  await confirmRisks(page)
  await expect(row(page, PARTIES.exchangeDeposit)).toContainText('My exchange')

  await shownButton(page, 'Add to Whitelist').click()
  await field(page).fill(PARTIES.exchangeDeposit)
  await expect(page.getByText('Already in your whitelist')).toBeVisible()
  await shownButton(page, 'OK').click()
  await shownButton(page, 'Select From History').click()
  await sheet(page).getByText('Sent', {exact: true}).click()
  await shownButton(page, 'Add to Whitelist').click()
  await expect(field(page)).toHaveValue(new RegExp(FRIEND, 'i'))
  await shownButton(page, 'Confirm').click()
  await confirmAddress(page)
  await givePassword(page)
  // One row is the recent recipient, the other the new whitelist entry.
  await expect(row(page, FRIEND)).toHaveCount(2)

  // The button is held down until the menu shows, which a plain click would not do.
  await row(page, PARTIES.exchangeDeposit).hover()
  await page.mouse.down()
  await expect(page.getByRole('menu')).toBeVisible()
  await page.mouse.up()
  await page.getByRole('menuitem', {name: 'Remove'}).click()
  await expect.poll(() => whitelist(page)).toEqual([FRIEND.toLowerCase()])
})

/*
 * Walks through the settings screen and what follows from it: locking, biometrics, theme,
 * language, version check, clearing of data and the rating card. The tests press what a user would
 * press, and reach into the app through page.evaluate for state or events that the screen does not
 * offer. Outside conditions are set on purpose, by a fake clock, a held hash, a simulated system
 * or answers given through world.control. Reloads separate what is stored from what merely stands
 * on the screen.
 */
import type {Page} from '@playwright/test'
import {button} from '../steps/buttons'
import {expectToast} from '../steps/expectToast'
import {holdNextHash} from '../steps/holdNextHash'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'

const PASSWORD = 'correct horse'
const STORE = '/static/stores/details'

/**
 * Matches the beginning of the name, because a row can go on with its current value, as Auto-Lock
 * Time does with 5 mins. The label becomes part of a pattern, so special characters in it would
 * count as such.
 */
const row = (page: Page, label: string) => page.getByRole('button', {name: new RegExp(`^${label}`)})
/**
 * Alerts have a role of their own, apart from the sheets. The exact name keeps Clear from also
 * matching Clear and Quit.
 */
const inAlert = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', {name, exact: true})
const route = (page: Page) => page.evaluate(() => ferno.currentRoute())

/**
 * Waits for the sheet to go, so that the next press does not land on it.
 */
async function choose(page: Page, name: string) {
  await page.getByRole('radio', {name}).click()
  await expect(page.getByRole('dialog')).toBeHidden()
}

test('the auto-lock row leads to a password, and then the wallet locks; biometrics follow the keychain', async ({
  page,
  wallet,
}) => {
  // Installed before the reload, so that the timers of the freshly loaded page run on the fake
  // clock and can be moved forward later.
  await page.clock.install()
  await wallet.reload()
  await button(page, 'Settings').click()
  await row(page, 'Auto-Lock Time').click()
  await page.getByLabel('At least 8 characters').fill(PASSWORD)
  await page.getByLabel('Confirm password', {exact: true}).fill(PASSWORD)
  await button(page, 'Next').click()
  await button(page, 'Confirm').click()
  await choose(page, '5 mins')
  await expect(row(page, 'Auto-Lock Time')).toContainText('5 mins')

  const biometrics = page.getByRole('switch', {name: 'Fingerprint'})
  // Switches biometrics on with the password, then answers the simulated sensor with the given
  // button.
  async function enable(sensor: 'Accept' | 'Reject') {
    await biometrics.click()
    await page.getByRole('dialog').getByRole('textbox').fill(PASSWORD)
    await button(page, 'Confirm').click()
    await inAlert(page, sensor).click()
  }
  // After a rejection the switch has to be off again, or the next call would turn it off instead
  // of on.
  await expectToast(page, /Too many attempts/, () => enable('Reject'))
  await expect(biometrics).not.toBeChecked()
  await enable('Accept')
  await expect(biometrics).toBeChecked()
  await row(page, 'Fingerprint').click()
  await button(page, 'Confirm').click()
  await expect(biometrics).not.toBeChecked()

  // The lock takes an open sheet with it for good.
  await row(page, 'Theme').click()
  // The sheet has to be fully in view before time moves on, so this covers a lock with a sheet
  // that has finished rising.
  await expect(page.getByRole('radio', {name: 'Dark'})).toBeInViewport({ratio: 1})
  // Five minutes and ten seconds, just past the 5 mins chosen above.
  await page.clock.fastForward('05:10')
  await page.getByLabel('Enter Your Password').fill(PASSWORD)
  await button(page, 'Unlock').click()
  await inAlert(page, 'Not Now').click()
  await button(page, 'Settings').click()
  await row(page, 'Add Custom Network').click()
  await expect.poll(() => route(page)).toBe('CustomTestnet')
  // Another row has been opened since the unlock, and the theme sheet must not have come back with
  // it.
  await expect(page.getByRole('dialog')).toBeHidden()
})

test('a password that is set after its screen was left leads nobody out of another form', async ({page, wallet}) => {
  await wallet.open('SetPassword')
  await page.getByLabel('At least 8 characters').fill(PASSWORD)
  await page.getByLabel('Confirm password', {exact: true}).fill(PASSWORD)
  await button(page, 'Next').click()
  // Taken after Next and before Confirm, so that the hash held back is the one that Confirm
  // starts.
  const finishHash = await holdNextHash(page)
  await button(page, 'Confirm').click()
  await wallet.open('Send', {toAddress: FRIEND})
  // The hash ends when the user is already on the Send form. The toast proves that the password
  // was set, and the route read after it proves that the late ending did not navigate.
  await expectToast(page, /Password set/, finishHash)
  expect(await route(page)).toBe('Send')
})

test.describe('with a password', () => {
  test.use({walletOptions: {password: PASSWORD}})

  test('the lock also takes away a sheet that has not begun to rise', async ({page, wallet}) => {
    await wallet.open('Settings')
    await page.evaluate(() => {
      // The callback runs right after the change to the document and before the next paint, so the
      // lock is requested while the sheet is only just inserted. Disconnecting first keeps it to a
      // single request.
      const watcher = new MutationObserver(() => {
        if (!document.querySelector('[role=dialog]')) return
        watcher.disconnect()
        void ferno.requestLockWalletAndBackToUnlockScreen()
      })
      watcher.observe(document.body, {childList: true, subtree: true})
    })
    await row(page, 'Theme').click()
    // Unlock is awaited first, because a count of zero would also hold before the sheet had
    // appeared.
    await expect(button(page, 'Unlock')).toBeVisible()
    await expect(page.getByRole('dialog')).toHaveCount(0)
  })
})

test('theme and language last, and a newer version comes with its notes', async ({page, wallet, world}) => {
  const DARK_TITLE = 'rgb(247, 250, 252)'
  await button(page, 'Settings').click()
  await row(page, 'Theme').click()
  await choose(page, 'Dark')
  await expect(page.getByRole('heading', {name: 'Settings', level: 1}).first()).toHaveCSS('color', DARK_TITLE)
  await expectToast(page, /You are using the latest version/, () => row(page, 'Current Version').click())
  // From here on the store page answers with an error, until the next answer for the same path
  // replaces it.
  await world.control.answer({path: STORE, status: 500})
  await expectToast(page, /Check version failed/, () => row(page, 'Current Version').click())

  // Set before the reload, since the Settings button must announce the new version without a press
  // on the version row.
  await world.control.answer({path: STORE, body: '[[["99.1.0"]]]'})
  await wallet.reload()
  await expect(page.getByRole('heading', {name: 'Total Balance'})).toHaveCSS('color', DARK_TITLE)
  await button(page, 'Settings (New version)').click()
  await expect(row(page, 'Current Version')).toContainText('(New version)')
  await row(page, 'Current Version').click()
  await expect(page.getByRole('dialog').frameLocator('iframe').getByText('What’s new in 99.1.0')).toBeVisible()
  // The wait for the new page is started before the click, otherwise the event could pass
  // unnoticed.
  const [store] = await Promise.all([page.context().waitForEvent('page'), button(page, 'Update').click()])
  await expect(store).toHaveURL(new RegExp(`${STORE}\\?id=`))

  await wallet.reload()
  await wallet.open('Settings')
  await page.getByText('English').click()
  // A computer need not have a font for these signs.
  await Promise.all([page.waitForResponse(it => it.ok() && it.url().includes('noto-sans-jp')), choose(page, '日本語')])
  await expect(page.getByRole('heading', {name: '設定', level: 1}).first()).toBeVisible()
  await wallet.open('Home')
  await expect(button(page, '送信')).toBeVisible()
  // The language must come from storage this time, not from the choice just made.
  await wallet.reload()
  await expect(button(page, '送信')).toBeVisible()
})

test('what is stuck can be cleared, and the home fills again', async ({page, wallet}) => {
  // The home can show before the cache has its tables, and a poll would end at the first error.
  const expectCachedTokens = () =>
    expect(async () => expect(await page.evaluate(() => ferno.TokenItemEntity.count())).toBeGreaterThan(0)).toPass()
  const pendings = (address: string) =>
    page.evaluate(address => ferno.services.transactionHistoryService.getList(address).pendings.length, address)
  // The simulated system is read from storage, so the reload has to follow.
  await page.evaluate(() => localStorage.setItem('ferno.simulation.os', 'ios'))
  await wallet.reload()
  await expectCachedTokens()
  await page.evaluate(
    addresses => {
      for (const address of addresses) {
        // The nonce 0x63 is 99, the same number as in the record below.
        const rawTx = {from: address, to: address, chainId: 1, nonce: '0x63', value: '0x0', gasPrice: '0x1'}
        // An address has 42 characters, so 24 sevens fill it up to 66, the length of a transaction
        // hash. The two hashes differ because the addresses do.
        const sent = {address, nonce: 99, chainId: 1, rawTx, createdAt: Date.now(), hash: address.padEnd(66, '7')}
        ferno.services.transactionHistoryService.addTx({...sent, isPending: true})
      }
    },
    [ADDRESSES.key, ADDRESSES.watched],
  )

  await button(page, 'Settings').click()
  await row(page, 'Clear Pending Locally').click()
  await expectToast(page, /Pending transactions cleared/, () => button(page, 'Confirm').click())
  // One of the two lists is emptied, while the pending transaction of the watch-only address
  // stays.
  expect([await pendings(ADDRESSES.key), await pendings(ADDRESSES.watched)]).toEqual([0, 1])

  await row(page, 'Clear Browser Data').click()
  await expectToast(page, /^Cleared/, () => inAlert(page, 'Clear').click())

  await row(page, 'Clear App Cache').click()
  await inAlert(page, 'Clear').click()
  await inAlert(page, 'OK').click()
  await button(page, 'Back').click()
  await expectCachedTokens()
  await row(page, 'Transactions').click()
  await expect(page.getByText('Approved PUSD')).toBeVisible()

  // Android tells the size, and ends the app.
  await page.evaluate(() => localStorage.removeItem('ferno.simulation.os'))
  await wallet.reload()
  // Clear and Quit ends on a blank page, so the address is kept for the way back.
  const app = page.url()
  await button(page, 'Settings').click()
  // Expects a size with two decimals, such as 1.25 MB.
  await expect(row(page, 'Clear App Cache')).toContainText(/\d\.\d\d [KM]B/)
  await row(page, 'Clear App Cache').click()
  await inAlert(page, 'Clear and Quit').click()
  await page.waitForURL('about:blank')
  await page.goto(app)
  await row(page, 'Transactions').click()
  await expect(page.getByText('Approved PUSD')).toBeVisible()
})

test('the third transaction brings the rating card, and feedback that was lost can be sent again', async ({
  page,
  wallet,
  world,
}) => {
  const card = page.getByText('How do you like Ferno?')
  // Reports a completed transaction on the app's own event bus, without sending one. The three
  // calls differ in their hash.
  const complete = (hash: string) =>
    page.evaluate(tx => ferno.eventBus.emit('TX_COMPLETED', tx), {address: FRIEND, hash})
  await complete('0x1')
  await complete('0x2')
  // Waiting for a balance gives the home time to load, so that the hidden card after two
  // transactions means something.
  await expect(page.getByText(/^\$[\d,]+/).first()).toBeVisible()
  await expect(card).toBeHidden()
  await complete('0x3')
  await button(page, '2 of 5 stars').click()

  const field = page.getByRole('textbox', {name: 'What can we do better?'})
  await expect(button(page, 'Submit')).toBeDisabled()
  // Eleven times test and then junk make twelve words, the length of a seed phrase. It must be
  // noticed even in the middle of a sentence.
  await field.fill(`My wallet is gone: ${'test '.repeat(11)}junk`)
  await expect(page.getByRole('alert')).toContainText('Never share your seed phrase')
  await expect(button(page, 'Submit')).toBeDisabled()
  await field.fill(' Too slow ')
  // Enter must not change the text: the field is later expected to hold just what was filled in,
  // without a line break.
  await field.press('Enter')
  // Fails a single time, so the second Submit gets through with the text that was kept.
  await world.control.answer({path: '/v1/feedback', status: 500, times: 1})
  await expectToast(page, /Your feedback could not be sent/, () => button(page, 'Submit').click())
  await expect(field).toHaveValue(' Too slow ')

  // Started after the failed attempt and before the next press, so it catches the second request.
  const sent = page.waitForRequest('**/v1/feedback')
  await expectToast(page, /Thank you for your feedback/, () => button(page, 'Submit').click())
  // The comment arrives without its outer spaces, and two stars give two filled signs and the
  // number 2.
  expect((await sent).postDataJSON()).toEqual({
    usage: 'rating',
    text: expect.stringMatching(
      /^Comment: Too slow\nRate: ★★☆☆☆ \(2\)\nTotal Balance: \$[\d,.]+\nApp Version: .+\n {2}$/,
    ),
  })
  await expect(card).toBeHidden()
  await wallet.reload()
  // The loaded home is awaited first, since a card that has not been drawn yet would also count as
  // hidden.
  await expect(page.getByRole('heading', {name: 'Total Balance'})).toBeVisible()
  await expect(card).toBeHidden()
})

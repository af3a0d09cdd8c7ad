/*
 * Drives the developer rows of the settings screen in a browser and checks their effect in the
 * app's own stores, in the cloud, on the test chain or in a downloaded file. Each test starts as
 * an internal build, and some go on as a public build over the same stored data to show that the
 * developer features are gone. The usual path is to open the settings, choose a row and then a row
 * of its sheet, and wait until no sheet is left. That wait matters, because the next press would
 * otherwise meet a sheet that is still closing.
 */
import {readFileSync} from 'node:fs'
import type {Page} from '@playwright/test'
import {createPublicClient, http} from 'viem'
import {answerCloud} from '../backup/cloudSteps'
import {grantEachKind} from '../revoke/grants'
import {button, sheetButton} from '../steps/buttons'
import {expectToast} from '../steps/expectToast'
import {pressBackdrop} from '../steps/pressBackdrop'
import {SEED_PHRASE} from '../wallet/contents'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'
import {buildAs, INTERNAL_BUILD, PUBLIC_BUILD} from './buildAs'

const inAlert = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', {name, exact: true})
/**
 * The expectation retries, so this waits for the closing of a sheet and does not only look once.
 */
const sheetsGone = (page: Page) => expect(page.getByRole('dialog')).toHaveCount(0)

/** Opens a sheet by its row in the settings, and presses one of the sheet's rows. */
async function choose(page: Page, row: string, sheetRow: string) {
  // Only with the previous sheet gone is it certain that the sheet row pressed below belongs to
  // the sheet opened here.
  await sheetsGone(page)
  await button(page, row).click()
  await sheetButton(page, sheetRow).click()
}

/** The showcases have no header. Escape plays Android's back button. */
async function backToSettings(page: Page) {
  await sheetsGone(page)
  await page.keyboard.press('Escape')
  // Waits for the route itself, because the callers go on to press a row of the settings at once.
  await page.waitForFunction(() => ferno.currentRoute() === 'Settings')
}

async function closeSheet(page: Page) {
  await pressBackdrop(page)
  await sheetsGone(page)
}

// The flags act from the next load of the settings script on, so they are set before a test body
// opens or reloads the app.
test.beforeEach(({page}) => buildAs(page, INTERNAL_BUILD))

test('the playgrounds lead to every showcase, and the rows act on the cache and the cloud', async ({page, wallet}) => {
  test.slow()
  await wallet.open('Settings')
  await button(page, /^Build Info/).click()
  await expect(page.getByRole('alertdialog')).toContainText('Commit Hash:')
  await inAlert(page, 'OK').click()
  await choose(page, 'UI Playground', 'New Get Started 2024')
  await expect(page.getByRole('alertdialog')).toContainText('You have 4 accounts')
  await inAlert(page, 'OK').click()
  await sheetButton(page, 'Dapps').click()
  await button(page, 'open app.uniswap.org').click()
  await button(page, 'open pancakeswap.finance').click()
  // A list of one text demands exactly one such element. With two dapps opened, only the later one
  // may have its line in the page.
  await expect(page.getByText(/^Open ID\/Origin/)).toHaveText(['Open ID/Origin: https://pancakeswap.finance'])

  for (const [row, text] of [
    ['Text & Colors', '2024 Dark'],
    ['Account, Brand & Address', 'KEYRING_TYPE.LedgerKeyring'],
    ['Form', 'NextInput.TextArea'],
    ['Screen Container', 'Switch To NormalScreenContainer'],
  ] as const) {
    // Each round leaves the showcase of the round before. The last one, Screen Container, stays
    // open, because the next loop works in it.
    await backToSettings(page)
    await choose(page, 'UI Playground', row)
    await expect(page.getByText(text, {exact: true})).toBeVisible()
  }
  for (const container of ['FooterButtonScreenContainer(2024)', 'FooterButtonScreenContainer']) {
    await button(page, `Switch To ${container}`).click()
    // The switch of the container in use is disabled. Waiting for that makes sure that the footer
    // button pressed next belongs to the new container.
    await expect(button(page, `Switch To ${container}`)).toBeDisabled()
    await button(page, 'I am footer button').click()
    await inAlert(page, 'OK').click()
  }

  await backToSettings(page)
  await choose(page, 'Data Playground', 'SQLite')
  await expect(page.getByText(/^version: 3\.\d+/)).toBeVisible()
  await button(page, 'Sync Tokens').click()
  // Nothing here tells when the sync has ended, so fetching and reading are repeated until the
  // count starts with a digit other than 0. The short timeout of one second lets a round that came
  // too early give way to the next.
  await expect(async () => {
    await button(page, 'Fetch Assets Info').click()
    await expect(page.getByText(/^Total records: [1-9]/)).toBeVisible({timeout: 1000})
  }).toPass()

  // Counts what the cloud holds, whatever the screen says about it.
  const backups = () => page.evaluate(async () => (await ferno.cloudBackups.getBackupsFromCloud()).length)
  await backToSettings(page)
  await choose(page, '[Cloud] Test Memonics Backup', 'Sign google drive')
  await answerCloud(page, 'Sign in')
  await page.getByLabel('Test seed phrase').fill(SEED_PHRASE)
  await page.getByLabel('Backup password').fill('any')
  await sheetButton(page, 'Confirm').click()
  await answerCloud(page, 'Upload')
  await choose(page, '[Cloud] Test Memonics Backup', 'Clear Cloud Backup')
  await inAlert(page, 'Cancel').click()
  // Cancel must leave the one backup in place. It also gives the second attempt something to
  // clear, so that the 0 below proves a deletion.
  expect(await backups()).toBe(1)
  await choose(page, '[Cloud] Test Memonics Backup', 'Clear Cloud Backup')
  await expectToast(page, /Cleared/, () => inAlert(page, 'Clear').click())
  expect(await backups()).toBe(0)
  await choose(page, '[Cloud] Test Memonics Backup', 'Signout google drive')

  await choose(page, '[Security] Wallet Lock & Password', 'Set Up Password')
  await expect(page.getByLabel('Confirm password', {exact: true})).toBeVisible()
})

test('preview data lasts, and the database can be handed out and emptied', async ({page, wallet}) => {
  test.slow()
  await wallet.open('Settings')
  // Reads the accounts from the app's core and keeps the brands of the WalletConnect ones, in the
  // order of the accounts.
  const brands = () =>
    page.evaluate(async () => {
      const accounts = await ferno.apisAddress.getAllAccounts()
      return accounts.filter(({type}) => type === 'WalletConnect').map(({brandName}) => brandName)
    })
  await choose(page, '[UI] Wip Helpers', '[Data] Add WalletConnect addresses')
  await expect(page.getByText('Mobile wallet addresses are no longer supported')).toBeVisible()
  // The four accounts still exist while the notice is open and go only after it is confirmed, so
  // this has to be read before the press. The removal takes a moment, hence the poll after it.
  expect(await brands()).toEqual(['MetaMask', 'Bitget', 'TP', 'Rainbow'])
  await sheetButton(page, 'Got it').click()
  await expect.poll(brands).toEqual([])
  await choose(page, '[UI] Wip Helpers', '[Switch] Dapp WebView Expire 5mins')
  await choose(page, '[UI] Wip Helpers', '[Switch] Dapp WebView Expire 3days')
  await choose(page, '[UI] Wip Helpers', '[Data] mock assets data <= 0.5.4')
  await inAlert(page, 'OK').click()
  await choose(page, '[UI] Wip Helpers', '[Data] Exposure Rate Guide on Home')
  await sheetsGone(page)

  // Written before the reload, so that the app starts with it. The same reload shows that the
  // preview data chosen above was stored and not just held in memory.
  await page.evaluate(() => localStorage.setItem('ferno.simulation.os', 'ios'))
  await wallet.reload()
  await expect(page.getByText('How do you like Ferno?')).toBeVisible()
  const pinned = await page.evaluate(() => ferno.services.preferenceService.store.pinedQueue)
  expect(pinned?.map(({tokenId}) => tokenId)).toEqual(['eth', 'bsc', 'op'])

  const historyRows = () => page.evaluate(() => ferno.HistoryItemEntity.count())
  await wallet.open('MultiAddressHistory')
  // Each address has a history of its own, and the friend is in this one.
  const ofFirst = (address: string) => ferno.HistoryItemEntity.getAllHistoryItemSortedByTime([address])
  // The function runs in the page and cannot see variables of the test, so the address is handed
  // over as its argument. Polling gives the history time to be fetched and stored; without rows
  // the download below could not contain the friend's address.
  await expect.poll(() => page.evaluate(ofFirst, ADDRESSES.seed)).not.toEqual([])
  await wallet.open('Settings')
  // The wait starts before the press and is awaited after it, because an event that fires before
  // anyone listens is missed.
  const download = page.waitForEvent('download')
  await choose(page, 'Data Playground', 'Download DB file')
  // Latin-1 turns each byte into one character, so a binary file can be searched for text without
  // decoding errors.
  const file = readFileSync(await (await download).path(), 'latin1')
  expect(file).toMatch(/^SQLite format 3/)
  expect(file).toContain(FRIEND)
  await choose(page, 'Data Playground', 'Clear history DB data')
  // Counts the rows of all addresses, where the check before the download asked for those of one.
  await expect.poll(historyRows).toBe(0)

  await page.getByRole('switch', {name: 'Allow capture'}).click()
  await expect(page.getByRole('alertdialog')).toContainText('Restart required')
  await inAlert(page, 'OK').click()
  await expect(button(page, 'Force Allow Capture')).toBeVisible()
  await button(page, /Floating View/).click()
  await expect(button(page, 'Auto-lock countdown')).toBeVisible()
  await choose(page, 'Data Playground', 'Clear All SQLite and quit')
  await inAlert(page, 'Clear').click()
  // The app leaves its page here, so nothing that needs the app can follow in this test.
  await page.waitForURL('about:blank')
})

test('a forced version and another API act, and a public build has none of it', async ({page, wallet, world}) => {
  test.slow()
  await wallet.open('Settings')
  await button(page, /^Force local version/).click()
  // With 99.99.99 as its own version the app finds nothing newer and says so. With 0.1.0 below,
  // the version on offer is newer, and the sheet with the news opens instead.
  await expectToast(page, /latest version/, () => page.getByRole('radio', {name: '99.99.99'}).click())
  await sheetsGone(page)
  await button(page, /Runtime: 99\.99\.99/).click()
  await page.getByRole('radio', {name: '0.1.0'}).click()
  await expect(page.getByRole('dialog').frameLocator('iframe').getByText('What’s new in')).toBeVisible()
  await closeSheet(page)

  const otherApi = `${world.apiUrl}/elsewhere`
  const field = page.getByRole('textbox', {name: 'Backend Service URL'})
  await button(page, 'Backend Service URL').click()
  // An address in capitals is refused and the sheet stays open, so the same field can be used for
  // the next steps. Restoring only fills the field with the initial address, and the one with
  // spaces around it is then accepted and used without them.
  await field.fill(otherApi.toUpperCase())
  await expectToast(page, /Please input invalid url/, () => sheetButton(page, 'Confirm').click())
  await sheetButton(page, 'Restore initial setting').click()
  await expect(field).toHaveValue(world.apiUrl)
  await field.fill(` ${otherApi} `)
  await sheetButton(page, 'Confirm').click()
  await sheetsGone(page)

  // Tells which server the app really asks, by the address of its next balance request. The wait
  // is set up before the call. A failing call becomes a text, because only the request counts and
  // a rejection would end the test.
  async function askedAddress() {
    const request = page.waitForRequest(/total_balance/)
    await page.evaluate(address => ferno.openapi.getTotalBalance(address).catch(String), FRIEND)
    return (await request).url()
  }
  expect(await askedAddress()).toContain(`${otherApi}/v`)
  // The same answer after a reload shows that the address was stored.
  await wallet.reload()
  expect(await askedAddress()).toContain(`${otherApi}/v`)

  // The other address is still stored at this point. The public build has to ignore it and go back
  // to the initial server, which the request below proves.
  await buildAs(page, PUBLIC_BUILD)
  // Goes straight to the path of a developer screen, as a full page load, which also makes the new
  // flags act.
  await page.goto(new URL('/StackTestkits/DevDataSQLite', page.url()).href)
  // The global may not exist yet while the page loads, hence the optional access. Without this
  // wait the count of 0 below would also hold on a page that is still empty.
  await page.waitForFunction(() => ['Home', 'NotFound'].includes(globalThis.ferno?.currentRoute() ?? ''))
  await expect(page.getByText('SQLite information')).toHaveCount(0)
  expect(await askedAddress()).toContain(`${world.apiUrl}/v`)
  await wallet.open('Settings')
  await expect(button(page, /^Current Version/)).toBeVisible()
  await expect(page.getByText(/Test Kits|Playground|Backend Service URL/)).toHaveCount(0)
})

test('a mock submit sends nothing, from a batch or from a form, and the gas limit holds', async ({
  page,
  wallet,
  world,
}) => {
  test.slow()
  const countOnChain = await grantEachKind(world)
  const node = createPublicClient({transport: http(world.rpcUrls[1])})
  // The pending count includes transactions that were sent but not yet mined, so even one that is
  // still waiting would raise it.
  const nonce = () => node.getTransactionCount({address: ADDRESSES.key, blockTag: 'pending'})
  const before = await nonce()
  await wallet.open('Settings')
  await choose(page, 'Mock Batch Revoke', 'Disabled')
  // The text is no number, and the limit still has to hold: the batch below stops at the high gas
  // fee until it is told to go on.
  await page.getByRole('textbox', {name: 'ETH_GAS_USD_LIMIT'}).fill('none')
  await closeSheet(page)

  await wallet.open('ApprovalAddressList')
  await button(page, /5 Approvals/).click()
  await button(page, 'Play Exchange, 3 approvals').click()
  await sheetButton(page, 'Select All').click()
  await sheetButton(page, 'Revoke (3)').click()
  await button(page, 'Start Revoking (0/3)').click()
  await expect(button(page, /^Done/)).toBeVisible()
  await button(page, 'Revoke Failed').first().click()
  await expect(page.getByText(/Gas fee is high/)).toBeVisible()
  await button(page, 'Revoke Anyway').click()
  // At least one revocation has to count as done after the forced attempt; how many of the three
  // do is left open.
  await expect(button(page, /^Done \([1-3]\/3\)/)).toBeVisible()

  // The callback runs in the page, so the recipient is passed in. The single call sends 1 wei, the
  // least there is.
  await page.evaluate(
    async to =>
      ferno.showBatchBench({account: await ferno.account('key'), calls: [{to, value: '0x1'}], allowsDirect: false}),
    FRIEND,
  )
  await button(page, 'Send').click()
  await page
    .getByRole('dialog')
    .getByRole('button', {name: /^(Sign|Confirm)/})
    .click()
  await expect(page.getByTestId('outcome')).toHaveText('sent mini')
  // Both flows reported success, yet the sender's transaction count is what it was and all 5
  // approvals still stand on the chain. That is the proof that nothing was sent.
  expect([await nonce(), await countOnChain()]).toEqual([before, 5])
})

test('the provider tester opens each approval once it is connected, and the web view tester shows', async ({
  page,
  wallet,
}) => {
  test.slow()
  await page.evaluate(() => ferno.showProviderTester())
  // Leaves out the connect button and the NFT one, which has a check of its own after the loop.
  const samples = page
    .getByRole('group')
    .getByRole('button')
    .filter({hasNotText: /^CONNECT$|Send NFT/})
  await expect(samples.first()).toBeDisabled()
  await button(page, 'CONNECT').click()
  await sheetButton(page, /Savings/).click()
  await page.getByRole('radio', {name: 'Main'}).click()
  await sheetButton(page, 'Ignore all').click()
  await sheetButton(page, 'Connect').click()
  await expect(page.getByText(ADDRESSES.seed)).toBeVisible()
  // Must come before the loop, because all() takes the buttons present at that moment and does not
  // wait for more.
  await expect(samples).toHaveCount(10)
  for (const sample of await samples.all()) {
    await sheetsGone(page)
    await sample.click()
    await expect(sheetButton(page, 'Sign')).toBeVisible()
    // Cancel would soon offer to block a site that asks so often.
    await page.evaluate(() => ferno.services.notificationService.clear())
  }
  await sheetsGone(page)
  // This sample fails by a check of the sender and opens no approval, which is why it is not among
  // those of the loop.
  await expectToast(page, /from should be same as current address/, () => button(page, /^Send NFT/).click())

  await wallet.open('Settings')
  await page.evaluate(() => ferno.showWebViewTester())
  await button(page, 'Open the test dapp').click()
  // Opening the test dapp also stores it as a favourite, which only the stored record can tell
  // here.
  const record = await page.evaluate(() => ferno.services.dappService.getDapp('https://metamask.github.io'))
  expect(record?.isFavorite).toBe(true)
  await button(page, 'Present the sheet').click()
  await expect(page.getByRole('dialog').getByText('metamask.github.io').first()).toBeVisible()
})

test.describe('with a password', () => {
  const password = 'correct horse'
  test.use({walletOptions: {password}})

  test('the capture switch acts in an internal build only, and the lock rows lock and wipe', async ({page, wallet}) => {
    test.slow()
    // Opens a screen that takes a private key and reads the mark on the page's root. The text
    // field is awaited first, so that the mark is read with the screen in place.
    async function expectSecretScreen(screenshots: 'allowed' | 'prevented') {
      await wallet.open('ImportPrivateKey2024')
      await expect(page.getByRole('textbox')).toBeVisible()
      await expect(page.locator('html')).toHaveAttribute('data-screenshots', screenshots)
    }
    await expectSecretScreen('prevented')
    await wallet.open('Settings')
    await button(page, 'Disallow Capture Sensitive Scene').click()
    await expectSecretScreen('allowed')
    // The permission is still stored, but a public build has to prevent screenshots all the same.
    await buildAs(page, PUBLIC_BUILD)
    await wallet.reload()
    await expectSecretScreen('prevented')

    await buildAs(page, INTERNAL_BUILD)
    await wallet.reload()
    await wallet.open('Settings')
    // Back in an internal build the switch is as it was left, so the public build ignored the
    // choice without erasing it.
    await expect(button(page, 'Force Allow Capture')).toBeVisible()
    await choose(page, '[Security] Wallet Lock & Password', 'Lock Wallet')
    await expect(button(page, 'Unlock')).toBeVisible()
    // The lock screen alone could be a matter of display; this asks the keyring itself.
    expect(await page.evaluate(() => ferno.services.keyringService.isUnlocked())).toBe(false)
    await wallet.unlock()

    await wallet.open('Settings')
    await choose(page, '[Security] Wallet Lock & Password', 'Clear Password')
    // Leaving the first sheet by Cancel keeps the password, which the next row asks for.
    await sheetButton(page, 'Cancel').click()
    await choose(page, '[Security] Wallet Lock & Password', 'Clear Password and Keyrings')
    await page.getByLabel('Current Password').fill(password)
    await expectToast(page, /Reset Successfully/, () => sheetButton(page, 'Confirm').click())
    expect(await page.evaluate(() => ferno.apisAddress.getAllAccounts())).toEqual([])
  })
})

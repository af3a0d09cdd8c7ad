import type {Page} from '@playwright/test'
import {createPublicClient, type Hex, http, recoverMessageAddress} from 'viem'
import {PAYMENT, TEXT} from '../../local-network/dapps/pages/samples'
import {button, sheetButton} from '../steps/buttons'
import {Dapp} from '../wallet/Dapp'
import {ADDRESSES, expect, test} from '../walletTest'

const NOT_ALLOWED = {error: {code: 4001, message: 'Not Allowed'}}
const SIGN = ['0x6869', ADDRESSES.seed]

const shownPage = (page: Page) => page.locator('iframe:visible').contentFrame()

async function openBrowser(page: Page) {
  await button(page, 'Dapps').click()
}

async function enter(page: Page, text: string) {
  await page.getByTestId('address').click()
  await page.getByRole('textbox').fill(text)
  await page.getByRole('textbox').press('Enter')
}

async function chooseInMenu(page: Page, name: string) {
  await button(page, 'Page menu').click()
  await page.getByRole('menuitem', {name}).click()
}

test('a dapp is found from home, connects, signs, pays and hears what changes', async ({page, world, wallet: _}) => {
  await openBrowser(page)
  await page.getByTestId('address').click()
  await page.getByRole('textbox').fill('sho')
  await button(page, 'Sample Shop').click()
  await shownPage(page).getByRole('link', {name: 'Sample Shop'}).click()
  const shop = new Dapp(world.dappUrls[0] ?? '', shownPage(page))
  await expect(page.getByTestId('address')).toHaveText('127.0.0.1')

  await button(page, 'Not connected').click()
  await page.getByRole('radio', {name: 'Main'}).click()
  await shop.press('Connect')
  await sheetButton(page, 'Connect').click()
  await expect(shop.result).toContainText(ADDRESSES.seed, {ignoreCase: true})

  await shop.press('Sign text')
  for (const name of ['Sign', 'Confirm']) await sheetButton(page, name).click()
  await expect(shop.result).toHaveText(/^0x/)
  const signature = (await shop.result.textContent()) as Hex
  expect((await recoverMessageAddress({message: TEXT, signature})).toLowerCase()).toBe(ADDRESSES.seed)

  const node = createPublicClient({transport: http(world.rpcUrls[1])})
  const before = await node.getBalance({address: PAYMENT.to})
  await shop.press('Send coins')
  for (const name of ['Ignore all', 'Sign', 'Confirm']) await sheetButton(page, name).click()
  await expect(shop.result).toHaveText(/^0x[0-9a-f]{64}$/)
  await node.waitForTransactionReceipt({hash: (await shop.result.textContent()) as Hex})
  expect(await node.getBalance({address: PAYMENT.to})).toBe(before + PAYMENT.value)

  await button(page, 'Connected on Ethereum').click()
  await sheetButton(page, 'Ethereum').click()
  await page.getByText('BNB Chain', {exact: true}).click()
  await sheetButton(page, 'Main').click()
  await page.getByRole('radio', {name: 'Savings'}).click()
  await sheetButton(page, 'Disconnect').click()
  await expect(shop.frame.locator('li')).toHaveText([
    `accountsChanged ["${ADDRESSES.seed}"]`,
    'chainChanged 0x38',
    `accountsChanged ["${ADDRESSES.key}"]`,
    'accountsChanged []',
  ])

  await button(page, 'Previous page').click()
  await expect(page.getByTestId('address')).toHaveText('Sample Shop')
  await button(page, 'Next page').click()
  await expect(shownPage(page).getByRole('heading')).toHaveText('Sample Shop')
  await button(page, 'Close browser').click()
  await expect(button(page, 'Dapps')).toBeVisible()
})

test.describe('with a password', () => {
  test.use({walletOptions: {password: 'correct horse'}})

  test('only the page in front can ask, and the others stay as they were', async ({page, wallet}) => {
    const shop = await wallet.openDapp({connected: 'seed'})
    const club = await wallet.openDapp({dapp: 'club'})
    // Left to itself, the runner would dismiss a dialog just as the wallet does.
    page.on('dialog', dialog => dialog.accept('the seed'))
    await shop.frame.locator('h1').evaluate(heading => heading.append(' as it was'))
    expect(await shop.request('personal_sign', SIGN)).toEqual(NOT_ALLOWED)
    expect(await shop.request('eth_accounts')).toEqual({result: [ADDRESSES.seed]})
    const asked = await shop.frame.locator('body').evaluate(() => {
      window.open('/second')
      return window.prompt('Your seed?')
    })
    expect(asked).toBeNull()

    await button(page, 'Tabs: 3').click()
    await expect(button(page, 'Done')).toBeVisible()
    expect(await club.request('eth_requestAccounts')).toEqual(NOT_ALLOWED)
    await button(page, '127.0.0.1 Sample Shop').click()
    await expect(shownPage(page).getByRole('heading')).toHaveText('Sample Shop as it was')
    expect(await club.request('eth_requestAccounts')).toEqual(NOT_ALLOWED)
    const answer = shop.request('personal_sign', SIGN)
    await sheetButton(page, 'Cancel').click()
    expect(await answer).toMatchObject({error: {message: 'User rejected the request.'}})

    await button(page, 'Connected on Ethereum').click()
    await expect(sheetButton(page, 'Disconnect')).toBeVisible()
    await page.evaluate(() => ferno.requestLockWalletAndBackToUnlockScreen())
    await expect(page.getByRole('dialog')).toHaveCount(0)
    const askedOverLock = await shop.frame.locator('body').evaluate(() => {
      window.open('/second')
      return window.prompt('Your password?')
    })
    expect(askedOverLock).toBeNull()
    // The answer comes after the wallet has heard of the window.
    expect(await shop.request('personal_sign', SIGN)).toEqual(NOT_ALLOWED)
    await expect(page.locator('iframe')).toHaveCount(2)
    await wallet.unlock()
    await expect(shop.frame.locator('li')).toHaveText(['accountsChanged []', `accountsChanged ["${ADDRESSES.seed}"]`])
    await expect(club.frame.locator('li')).toHaveCount(0)
    expect(await shop.request('personal_sign', SIGN)).toEqual(NOT_ALLOWED)
  })
})

test('tabs, bookmarks and the history survive a restart', async ({page, wallet, world}) => {
  const [shopUrl = '', clubUrl = ''] = world.dappUrls
  await openBrowser(page)
  await enter(page, clubUrl)
  await shownPage(page).getByRole('link', {name: 'Second page'}).click()
  await expect(button(page, 'Previous page')).toBeEnabled()
  await button(page, 'Start page').click()
  await enter(page, `${shopUrl}/Cart#end`)
  const heading = shownPage(page).getByRole('heading')
  await heading.evaluate(element => element.append(' before the reload'))
  await button(page, 'Reload').click()
  await expect(heading).toHaveText('Sample Shop')
  await chooseInMenu(page, 'Favorite')
  await page.getByTestId('address').click()
  await expect(page.getByRole('heading', {name: 'Favorites'})).toBeVisible()
  await button(page, 'Cancel').click()
  await enter(page, 'elsewhere.example')
  await expect(page.getByRole('alert')).toContainText('only show the sites of its local network')
  await expect(page.getByTestId('address')).toHaveText('elsewhere.example')
  await button(page, 'Previous page').click()
  await expect(page.getByTestId('address')).toHaveText('127.0.0.1')
  await expect(page.getByRole('progressbar')).toHaveCount(0)

  await wallet.reload()
  await openBrowser(page)
  const address = () =>
    shownPage(page)
      .locator('h1')
      .evaluate(() => location.href)
  expect(await address()).toBe(`${shopUrl}/Cart#end`)
  await expect(page.locator('iframe')).toHaveCount(1)
  await button(page, 'Tabs: 3').click()
  await button(page, '127.0.0.1 Sample Club').click()
  await expect(heading).toHaveText('Sample Club')
  expect(await address()).toBe(`${clubUrl}/second`)

  await button(page, 'Tabs: 3').click()
  await button(page, 'Edit').click()
  await page.getByRole('menuitem', {name: 'Close All Tabs'}).click()
  await expect(page.locator('iframe')).toHaveCount(0)
  await page.getByRole('tab', {name: 'History'}).click()
  await expect(button(page, /Sample Club/)).toHaveCount(2)
  // The button stays down until the menu is there, however slow the machine.
  await button(page, 'elsewhere.example').hover()
  await page.mouse.down()
  await expect(page.getByRole('menu')).toBeVisible()
  await page.mouse.up()
  await page.getByRole('menuitem', {name: 'Delete'}).click()
  await expect(button(page, 'elsewhere.example')).toHaveCount(0)
  await page.getByRole('tab', {name: 'Favorites'}).click()
  await button(page, /Sample/).click()
  expect(await address()).toBe(`${shopUrl}/Cart#end`)
})

test('a dapp of the directory becomes a favourite, and may ask on its own screen', async ({page, wallet, world}) => {
  await expect(page.getByTestId('home-total')).toHaveText(/\d/)
  const inTab = await wallet.openDapp({connected: 'seed'})
  await wallet.open('Dapps')
  await page.getByRole('textbox').fill('club')
  await page.getByRole('checkbox', {name: /^Favorite/}).click()
  // The chains on which the person holds something say so.
  await button(page, 'Select Chain').click()
  await page.getByRole('radio', {name: /^BNB Chain \$/}).click()
  await button(page, 'All Chains').click()
  await button(page, 'Back').click()
  await button(page, 'Sample Club').click()
  await expect(button(page, 'More')).toBeVisible()
  // The browser's tab is still there, behind the wallet's screens.
  const club = new Dapp(world.dappUrls[1] ?? '', page.locator('iframe:visible').first().contentFrame())
  await club.press('Connect')
  await sheetButton(page, 'Connect').click()
  await expect(club.result).toContainText('0x')
  expect(await inTab.request('personal_sign', SIGN)).toEqual(NOT_ALLOWED)

  await club.frame.getByText('Second page').click()
  await expect(page.getByText(/\/second$/)).toBeVisible()
  await button(page, 'More').click()
  await sheetButton(page, 'Back').click()
  await expect(page.getByText(/\/second$/)).toBeHidden()
  await sheetButton(page, 'Forward').click()
  await expect(page.getByText(/\/second$/)).toBeVisible()
})

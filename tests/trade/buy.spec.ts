import type {Page} from '@playwright/test'
import {CONTRACTS} from '../../local-network/chain/operator'
import {button, sheetButton, shownButton} from '../steps/buttons'
import {expectToast} from '../steps/expectToast'
import {ADDRESSES, expect, test} from '../walletTest'
import {amountField, chainOf, dollars} from './formSteps'

const offers = (page: Page) => page.getByRole('radio')
const tokenRow = (page: Page) => page.getByTestId('token-choice').filter({hasText: 'PUSD'}).first()

async function openProvider(page: Page) {
  const [tab] = await Promise.all([page.context().waitForEvent('page'), shownButton(page, 'Buy').click()])
  return tab
}

test('a token is bought for euros, and the order is followed until the balance has risen', async ({
  page,
  wallet: _,
  world,
}) => {
  const chain = chainOf(world)
  const held = await chain.tokens(CONTRACTS.dollar)
  await world.control.holdOrders()
  await shownButton(page, 'Buy').click()
  await button(page, 'Select Currency: USD').click()
  await page.getByPlaceholder('Search Currency').fill(' eu ')
  await expect(sheetButton(page, /^USD/)).toHaveCount(0)
  await sheetButton(page, 'EUR, Euro').click()
  await page.getByTestId('token-buyTo').click()
  await expect(tokenRow(page)).toContainText(Number(held / dollars('1')).toLocaleString('en'))
  await tokenRow(page).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await amountField(page).fill('$1000')
  await expect(offers(page)).toHaveText([/Teller1,089 PUSDBest/, /Kiosk1,072.5 PUSD/, /Booth1,056 PUSD/])
  await offers(page).last().click()
  await button(page, 'Payment Methods: Play Kiosk').click()
  await sheetButton(page, /got it/i).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page.getByTestId('receive-amount')).toHaveText('1,056')

  // Whoever has only looked at a provider's page goes on comparing.
  await (await openProvider(page)).close()
  await expect(page.getByTestId('receive-amount')).toHaveText('1,089')
  await expect(amountField(page)).toHaveValue('1000')
  await offers(page).last().click()

  const tab = await openProvider(page)
  await expect(tab.getByRole('heading')).toHaveText('Play Booth')
  await expect(shownButton(page, 'Buy')).toHaveAttribute('aria-busy', 'true')
  await Promise.all([
    tab.waitForEvent('framenavigated', frame => frame.url().endsWith('/mobile-redirect/MultiBuy')),
    tab.waitForEvent('close'),
    tab.getByRole('button', {name: 'Pay 1000 EUR'}).click(),
  ])
  await expect(amountField(page)).toHaveValue('1000')

  await button(page, 'Purchase History, Pending: 1').click()
  await expect(sheetButton(page, /-1,000.00 EUR.*from Play Booth/)).not.toContainText('PUSD')
  await world.control.settleOrders()
  await expect(sheetButton(page, /\+1,056 PUSD.*from Play Booth/)).toBeVisible()
  expect(await chain.tokens(CONTRACTS.dollar)).toBe(held + dollars('1056'))

  await sheetButton(page, /from Play Booth/).click()
  await button(page, 'Buy Again').click()
  await page.getByRole('button', {name: /: PUSD$/}).click()
  await expect(tokenRow(page)).toContainText(Number(held / dollars('1') + 1056n).toLocaleString('en'))
})

test.describe('with a password', () => {
  const password = 'correct horse'
  test.use({walletOptions: {password}})

  for (const {meanwhile, comeBack} of [
    {
      meanwhile: 'the app has ended',
      comeBack: (page: Page) => page.goto(new URL('/mobile-redirect/Buy', page.url()).href),
    },
    {
      meanwhile: 'the wallet has locked itself',
      comeBack: (page: Page) => page.evaluate(() => ferno.requestLockWalletAndBackToUnlockScreen()),
    },
  ])
    test(`the way back from the payment leads to the order, although ${meanwhile} meanwhile`, async ({
      page,
      wallet,
      world,
    }) => {
      await world.control.holdOrders()
      const account = await page.evaluate(async () => {
        const watched = await ferno.account('watched')
        ferno.actFor(watched)
        return watched
      })
      await wallet.open('Buy', {account})
      await button(page, 'Confirm').click()
      await amountField(page).fill('30')
      const tab = await openProvider(page)
      await Promise.all([tab.waitForEvent('close'), tab.getByRole('button', {name: 'Pay 30 USD'}).click()])
      await comeBack(page)
      await page.getByRole('textbox').fill(password)
      await button(page, 'Unlock').click()
      await expect(button(page, 'Purchase History, Pending: 1')).toBeVisible()
    })
})

test('a provider that cannot be reached leaves no tab, and an order can fail', async ({page, wallet, world}) => {
  await world.control.holdOrders()
  await wallet.open('Buy')
  await amountField(page).fill('1')
  await expect(page.getByText(/^No quote found/)).toBeVisible()
  await expect(shownButton(page, 'Buy')).toHaveCount(0)

  await amountField(page).fill('30')
  const body = {error_code: 400, error_msg: 'Closed today'}
  await world.control.answer({path: '/v1/buy/get_widget_url', body, times: 1})
  await expectToast(page, /Closed today/, () => shownButton(page, 'Buy').click())
  await expect.poll(() => page.context().pages().length).toBe(1)

  const tab = await openProvider(page)
  await Promise.all([tab.waitForEvent('close'), tab.getByRole('button', {name: 'Pay 30 USD'}).click()])
  await button(page, 'Purchase History, Pending: 1').click()
  await sheetButton(page, /from Play Kiosk/).click()
  await expect(page.getByText(/0.00975 ETH/).last()).toBeVisible()
  await world.control.settleOrders('failed')
  await expect(page.getByText('Failed', {exact: true})).toBeVisible()
})

test('card money reaches a watched address only from its own page, and after a question', async ({page, wallet}) => {
  const warning = page.getByText('This is a watch-only address')
  /** Whom the shop is told to pay. */
  async function buyer() {
    await amountField(page).fill('30')
    const sent = page.waitForRequest('**/v1/buy/get_widget_url?*')
    const tab = await openProvider(page)
    await tab.close()
    return new URL((await sent).url()).searchParams.get('user_addr')?.toLowerCase()
  }
  await page.evaluate(async () => ferno.actFor(await ferno.account('watched')))
  await wallet.open('MultiBuy')
  expect([ADDRESSES.seed, ADDRESSES.seed2, ADDRESSES.key]).toContain(await buyer())

  await page.evaluate(async () => {
    await ferno.backToHome()
    const account = await ferno.account('watched')
    ferno.actFor(account)
    ferno.openRoute('Buy', {account})
  })
  await expect(warning).toBeVisible()
  await button(page, 'Cancel').click()
  await expect.poll(() => page.evaluate(() => ferno.currentRoute())).toBe('Home')
  await page.evaluate(async () => ferno.openRoute('Buy', {account: await ferno.account('watched')}))
  await button(page, 'Confirm').click()
  await expect(warning).toBeHidden()
  expect(await buyer()).toBe(ADDRESSES.watched)
})

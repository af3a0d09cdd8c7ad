/*
 * Takes the gas account through deposit, payment, withdrawal, login and purchase, and compares
 * what the app shows with the service's record and the dollars on the test chain. Small helpers
 * press through the sheets, and most end by waiting for the number of open sheets, since the next
 * press goes to the topmost one. Replies are held back, dropped or replaced to bring about states
 * that last only a moment, such as a withdrawal under way. Several tests first empty the addresses
 * of coins, so that gas can only come from the gas account.
 */
import type {Page} from '@playwright/test'
import {type Address, createPublicClient, erc20Abi, http, parseUnits} from 'viem'
import {CONTRACTS} from '../../local-network/chain/operator'
import {transferDollars} from '../../local-network/dapps/pages/buttons/calls'
import {shownButton} from '../steps/buttons'
import {expectToast} from '../steps/expectToast'
import {holdReply} from '../steps/holdReply'
import {pressBackdrop} from '../steps/pressBackdrop'
import {takeAllCoins} from '../wallet/anotherWallet'
import type {World} from '../wallet/startWorld'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'

const PASSWORD = 'correct horse'
const SEND_DOLLARS = {toAddress: ADDRESSES.seed2, chainEnum: 'ETH', tokenId: CONTRACTS.dollar}

test.use({walletOptions: {password: PASSWORD}})

/**
 * Sheets can lie on top of each other, and the last one in the page is taken as the one in front.
 */
const sheet = (page: Page) => page.getByRole('dialog').last()
/**
 * The exact match applies to names given as text; a regular expression brings its own anchors.
 */
const inSheet = (page: Page, name: string | RegExp) => sheet(page).getByRole('button', {name, exact: true})
const expectSheets = (page: Page, count: number) => expect(page.getByRole('dialog')).toHaveCount(count)
const balance = (page: Page) => page.getByTestId('gas-account-balance').visible()
const entries = (page: Page) => page.getByTestId('gas-account-entry').visible()
const answerStore = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', {name}).click()

/**
 * Asks the chain directly, in the token's smallest unit. With 6 decimals, $5 is 5,000,000.
 */
function dollarsOf(world: World, owner: Address) {
  const node = createPublicClient({transport: http(world.rpcUrls[1])})
  return node.readContract({address: CONTRACTS.dollar, abi: erc20Abi, functionName: 'balanceOf', args: [owner]})
}

/** Five dollars from the private key's address. */
async function fillSendForm(page: Page) {
  await page.getByTestId('sender').click()
  await page.getByRole('radio', {name: /^Savings/}).click()
  // The account sheet has to be gone before the amount is typed into the form under it.
  await expectSheets(page, 0)
  await page.getByRole('textbox', {name: 'Amount'}).visible().fill('5')
}

async function confirmSend(page: Page, world: World) {
  // Read before anything is sent, so that the amount received can be told from what was there.
  // Starting from 40,000,000 units, the poll ends at 45,000,000.
  const before = await dollarsOf(world, ADDRESSES.seed2)
  // Only a gas account has more to tell of its fee. Who presses before the form shows that it pays has to press again.
  await shownButton(page, 'Show more').click()
  // The presence of this row tells that the gas account is the one to pay, so it has to show
  // before the confirmation.
  await expect(shownButton(page, 'Gas Fee')).toBeVisible()
  await shownButton(page, 'Confirm').click()
  await page.locator('input[type=password]').fill(PASSWORD)
  await inSheet(page, 'Confirm').click()
  await expect.poll(() => dollarsOf(world, ADDRESSES.seed2)).toBe(before + parseUnits('5', 6))
}

/**
 * Needs the deposit sheet in front. The first press opens the purchase, the second starts the
 * payment, and the store's own dialog is answered last.
 */
async function buyFromTip(page: Page) {
  await inSheet(page, /^Buy with Google Pay/).click()
  await inSheet(page, /^Google Pay/).click()
  await expectToast(page, /Deposit successful/, () => answerStore(page, 'Buy'))
}

/**
 * Needs the screen of the gas account, logged out, and ends logged in with the seed phrase's first
 * address.
 */
async function logIn(page: Page) {
  await shownButton(page, 'Log in ZodOveraze').click()
  await page.getByRole('radio', {name: /^Main/}).click()
  await expectSheets(page, 0)
}

/** Main pays, in dollars on Ethereum. */
async function depositTokens(page: Page, amount: string) {
  await shownButton(page, /^Deposit with Token/).click()
  await page.getByRole('textbox', {name: 'Amount'}).fill(amount)
  // The button of the paying address is found by the 0x in its name.
  await inSheet(page, /0x/).click()
  await page.getByRole('radio', {name: /^Main/}).click()
  // One sheet is left: the account list has closed, and the deposit under it is in front again.
  await expectSheets(page, 1)
  await inSheet(page, 'Select Token').click()
  // Both the symbol and the chain are asked for, so that the choice stays clear if the token is on
  // more chains.
  await page.getByTestId('token-choice').filter({hasText: 'PUSD'}).filter({hasText: 'Ethereum'}).click()
  await expectSheets(page, 1)
  await inSheet(page, 'Confirm').click()
  // Two buttons named Confirm follow each other. The gas choice belongs to the second step, so
  // waiting for it keeps the second press from hitting the first button again.
  await expect(page.getByRole('radiogroup', {name: 'Gas'})).toBeVisible()
  await inSheet(page, 'Confirm').click()
  await expectSheets(page, 0)
}

test('a deposit pays the gas of an address without coins, and the rest is withdrawn', async ({page, wallet, world}) => {
  await takeAllCoins(world)
  await shownButton(page, 'ZodOveraze').click()
  await logIn(page)
  // Without new blocks the deposit stays unconfirmed, long enough to see that it is listed but not
  // yet counted in the balance.
  await world.control.setMining(false)
  await depositTokens(page, '40')
  await expect(entries(page)).toHaveText(['Deposit+$40.00'])
  await expect(balance(page)).toHaveText('$0.00')
  await world.control.setMining(true)
  await expect(balance(page)).toHaveText('$40.00')

  await wallet.open('MultiSend', SEND_DOLLARS)
  await fillSendForm(page)
  await confirmSend(page, world)

  await wallet.open('ZodOveraze')
  // The newest entry comes first: the fee, below a dollar, and then the deposit.
  await expect(entries(page)).toHaveText([/ago-\$0\.\d\d$/, /ago\+\$40\.00$/])
  // 40 dollars less a fee below one dollar leaves 39 and some cents, so the transfer above was
  // indeed paid from here.
  await expect(balance(page)).toHaveText(/^\$39\.\d\d$/)
  const {account} = await page.evaluate(id => ferno.openapi.getGasAccountInfoV2({id}), ADDRESSES.seed)
  // The service's balance and the dollars on the chain are both taken before the withdrawal, for
  // the sum at the end.
  const held = await dollarsOf(world, ADDRESSES.seed)

  await shownButton(page, 'Withdraw').click()
  await inSheet(page, /^Main/).click()
  await inSheet(page, 'Confirm').click()
  await expectSheets(page, 1)
  await inSheet(page, 'Select Chain').click()
  await expect(inSheet(page, /^BNB Chain/)).toBeDisabled()
  await inSheet(page, /^Ethereum/).click()
  await expect(page.getByText('Gas fee to be deducted: ~$0.25')).toBeVisible()
  // Holding the reply keeps the withdrawal under way while the sheet is closed and opened again.
  const withdrawal = await holdReply(page, '**/gas_account/withdraw')
  await inSheet(page, /^Withdraw \$39/).click()
  await withdrawal.reached
  await pressBackdrop(page)
  await expectSheets(page, 0)
  await shownButton(page, 'Withdraw').click()
  await inSheet(page, 'Select Chain').click()
  await inSheet(page, /^Ethereum/).click()
  // The reopened sheet still has to show the withdrawal as busy, so that it cannot be started a
  // second time.
  await expect(sheet(page).locator('[aria-busy=true]')).toHaveAccessibleName(/^Withdraw/)
  // The reply is released as the action of the toast check, so the toast cannot come before the
  // check looks for it.
  await expectToast(page, /Withdrawal sent/, withdrawal.release)
  await expect(balance(page)).toHaveText('$0.00')
  await pressBackdrop(page)
  await expectSheets(page, 0)
  await expect(entries(page).first()).toHaveText(/ago-\$39\.\d\d$/)
  // The exact balance goes out, not the rounded one on the screen, less the fee of $0.25. A
  // balance of 39.88 would bring 39.63, which is 39,630,000 units. Fixing 6 decimals drops the
  // tail of the floating-point subtraction and fits the token's precision.
  expect(await dollarsOf(world, ADDRESSES.seed)).toBe(held + parseUnits((account.balance - 0.25).toFixed(6), 6))

  await shownButton(page, 'More actions').click()
  await shownButton(page, 'Log Out').click()
  await expect(page.getByText('Log Out of ZodOveraze')).toBeVisible()
  await inSheet(page, 'Log Out').click()
  await expect(shownButton(page, 'Log in ZodOveraze')).toBeVisible()
  // The history belongs to the login and goes with it.
  await expect(entries(page)).toHaveCount(0)
})

test.describe('while the service is down', () => {
  // These options replace those set at the top as a whole, so the password has to be repeated.
  test.use({walletOptions: {password: PASSWORD, recovers: true}})

  test('what is paid is pending, and is credited once when the service is back', async ({page, wallet, world}) => {
    await wallet.open('ZodOveraze')
    await logIn(page)
    // The service never hears of the deposit. It does credit the purchase, but its answer is lost.
    let isDown = true
    // The flag is read at each request, so setting it to false later brings the service back
    // without new routes.
    await page.route('**/gas_account/recharge', route => (isDown ? route.abort() : route.continue()))
    await page.route('**/confirm_iap_order', async route => {
      // The request reaches the server before its answer is dropped. A retry by the app therefore
      // meets a purchase that was already credited.
      const response = await route.fetch()
      await (isDown ? route.abort() : route.fulfill({response}))
    })
    await depositTokens(page, '25')
    await expect(entries(page)).toHaveText(['Deposit+$25.00'])
    await shownButton(page, /^Buy with Google Pay/).click()
    await page.getByRole('radio', {name: '$10'}).click()
    await inSheet(page, /^Google Pay/).click()
    // A cancelled purchase leaves the sheet open, and the same button can be pressed again for the
    // one that goes through.
    await expectToast(page, /Deposit canceled/, () => answerStore(page, 'Cancel'))
    await inSheet(page, /^Google Pay/).click()
    await expectToast(page, /Deposit pending/, () => answerStore(page, 'Buy'))
    await expectSheets(page, 0)
    await expect(entries(page).filter({hasText: 'Deposit+$25.00'})).toBeVisible()

    isDown = false
    // The token deposit counts in full with 25, which leaves 7 for the purchase of $10. Crediting
    // the purchase twice would give 39.
    await expect(balance(page)).toHaveText('$32.00')
    // Exactly two entries, in either order: the retries must not add a third.
    await expect(entries(page)).toHaveText([/\+\$\d+\.00$/, /\+\$\d+\.00$/])
    // The purchase has ended the withdrawals of all that is in there.
    await shownButton(page, 'Deposit').click()
    await expect(inSheet(page, /^Deposit with Token\s*No extra fee$/)).toBeVisible()

    // A disabled button says why.
    await world.control.setGasAccount(ADDRESSES.seed, 1000)
    // The balance was changed behind the wallet's back, so the wallet is started again to read it.
    await wallet.reload()
    await wallet.open('ZodOveraze')
    // The button is disabled, and Playwright would wait for it to be enabled. Forcing skips that
    // wait, so the press can bring up the explanation.
    await shownButton(page, 'Withdraw').click({force: true})
    await expect(page.getByRole('tooltip')).toContainText('Withdrawals are not available')
    await page.getByRole('tooltip').click()
    await expect(page.getByRole('tooltip')).toHaveCount(0)
    await shownButton(page, 'Deposit').click({force: true})
    await expect(page.getByText("Your ZodOveraze balance can't exceed $1000")).toBeVisible()
  })
})

test('a login that was left does not replace the next one, which needs no balance to succeed', async ({
  page,
  wallet,
}) => {
  await wallet.open('ZodOveraze')
  // Keeps back the first login's reply, so that its sheet can be closed while it is under way.
  const first = await holdReply(page, '**/v1/gas_account/login')
  await shownButton(page, 'Log in ZodOveraze').click()
  await page.getByRole('radio', {name: /^Main/}).click()
  await first.reached
  await pressBackdrop(page)
  await expectSheets(page, 0)

  // Matches only the request for the account itself, whose path is followed directly by a question
  // mark. The login goes through, and has to succeed without a balance.
  await page.route(/v1\/gas_account\?/, route => route.abort())
  await shownButton(page, 'Log in ZodOveraze').click()
  await expectToast(page, /Logged in/, () => page.getByRole('radio', {name: /^Savings/}).click())
  await expectSheets(page, 0)
  // Set up before the release, and awaited after it, so that the late reply has surely arrived
  // when the account is checked.
  const late = page.waitForResponse('**/v1/gas_account/login')
  await first.release()
  await late
  await shownButton(page, 'More actions').click()
  await shownButton(page, 'Log Out').click()
  // The log-out sheet names the account that is logged in. It has to be the second one, though the
  // first login was answered last.
  await expect(sheet(page)).toContainText('Savings')
})

test('neither a strange login text nor a token that is no dollar goes by the word of the service', async ({
  page,
  wallet,
  world,
}) => {
  await wallet.open('ZodOveraze')
  // Collects each login request, to show that a refused signature sends none.
  const logins: string[] = []
  page.on('request', request => request.url().endsWith('/gas_account/login') && logins.push(request.url()))
  // The service hands out 32 bytes in hex where a login text is expected. It does so once, so the
  // second attempt gets the usual text.
  await world.control.answer({path: '/v1/gas_account/sign_text', body: {text: `0x${'5a'.repeat(32)}`}, times: 1})
  await shownButton(page, 'Log in ZodOveraze').click()
  await page.getByRole('radio', {name: /^Main/}).click()
  // With the strange text the wallet shows it for signing and leaves the decision to the user; it
  // does not sign by itself.
  await expect(inSheet(page, 'Sign')).toBeVisible()
  await expectToast(page, /Login failed/, () => inSheet(page, 'Cancel').click())
  expect(logins).toEqual([])
  // The account list is still open after the failure, so another choice is enough to try again,
  // this time without a signing sheet to answer.
  await page.getByRole('radio', {name: /^Main/}).click()
  await expectSheets(page, 0)

  await shownButton(page, /^Deposit with Token/).click()
  const amount = page.getByRole('textbox', {name: 'Amount'})
  // An amount with cents is refused in the form, and the token choice stays closed until it is a
  // whole number.
  await amount.fill('7.5')
  await expect(page.getByText('Enter whole dollars, without cents')).toBeVisible()
  await expect(inSheet(page, 'Select Token')).toBeDisabled()
  await amount.fill('1')
  // Symbol and chain name stand next to each other without a space in the row's text.
  const coin = page.getByTestId('token-choice').filter({hasText: /^ETHEthereum/})
  await inSheet(page, 'Select Token').click()
  await expect(page.getByText('Not accepted: only tokens worth about $1')).toBeVisible()
  await expect(coin).toBeDisabled()
  await pressBackdrop(page)
  await expectSheets(page, 1)

  // The list alone calls the coin a dollar.
  await world.control.answer({path: '/v1/user/recharge_token_list', change: {price: 1}})
  // Started again, so that the changed list is read and not one kept from before.
  await wallet.reload()
  await wallet.open('ZodOveraze')
  await shownButton(page, /^Deposit with Token/).click()
  await amount.fill('1')
  await inSheet(page, 'Select Token').click()
  await coin.click()
  await expectSheets(page, 1)
  await expect(inSheet(page, '1 ETH')).toBeVisible()
  // The list's price of 1 gets the coin as far as the form, where $1 would cost 1 ETH. The
  // confirmation still refuses it, and the sheet stays open with nothing sent.
  await expectToast(page, /Not accepted/, () => inSheet(page, 'Confirm').click())
  await expectSheets(page, 1)
})

test('a request without gas is given up for a deposit, or paid after a purchase', async ({page, wallet, world}) => {
  await takeAllCoins(world)
  // Moves a single unit, a millionth of a dollar, so the only obstacle is the gas.
  const payment = [{from: ADDRESSES.key, ...transferDollars(FRIEND, 1n)}]
  let dapp = await wallet.openDapp({connected: 'key'})
  // Left pending on purpose: it settles only once the choice in the sheet is made.
  const givenUp = dapp.request('eth_sendTransaction', payment)
  await inSheet(page, 'Deposit').click()
  await inSheet(page, 'Deposit with Token').click()
  await shownButton(page, 'OK').click()
  // Going to the gas account gives the request up, and the dapp hears the code for a rejection by
  // the user. It is not left waiting.
  expect(await givenUp).toMatchObject({error: {code: 4001}})
  await expect(shownButton(page, 'Log in ZodOveraze')).toBeVisible()
  await expectSheets(page, 0)

  // The deposit has led away from the dapp, so it is opened anew for the second request.
  dapp = await wallet.openDapp({connected: 'key'})
  const paid = dapp.request('eth_sendTransaction', payment)
  await inSheet(page, 'Deposit').click()
  // The sheet is closed before the service has answered. The footer learns of the money all the same.
  const confirmation = await holdReply(page, '**/confirm_iap_order')
  await inSheet(page, /^Buy with Google Pay/).click()
  await inSheet(page, /^Google Pay/).click()
  await answerStore(page, 'Buy')
  await confirmation.reached
  // Closes the purchase sheet only; the request's own sheet stays and is signed below.
  await pressBackdrop(page)
  await expectToast(page, /Deposit successful/, confirmation.release)
  await inSheet(page, 'Sign').click()
  await inSheet(page, 'Confirm').click()
  expect(await paid).toEqual({result: expect.stringMatching(/^0x/)})
  const {account} = await page.evaluate(id => ferno.openapi.getGasAccountInfoV2({id}), ADDRESSES.key)
  // The balance is asked for by the address that sent the request, and has to be below 3.5 after
  // it has paid the gas.
  expect(account.balance).toBeLessThan(3.5)
})

test('a form without gas offers the deposit, again after a visit to the gas account', async ({page, wallet, world}) => {
  await takeAllCoins(world)
  await wallet.open('MultiSend', SEND_DOLLARS)
  await fillSendForm(page)
  await shownButton(page, 'Deposit').click()
  await inSheet(page, 'Deposit with Token').click()
  await shownButton(page, 'OK').click()
  await expect(shownButton(page, 'Log in ZodOveraze')).toBeVisible()
  await expectSheets(page, 0)
  // The form kept its sender and amount during the visit, so nothing is filled in again before the
  // purchase and the sending.
  await shownButton(page, 'Back').click()

  await shownButton(page, 'Deposit').click()
  await buyFromTip(page)
  await expectSheets(page, 0)
  // The same check as after a deposit: the form pays its gas from the purchase, and the five
  // dollars arrive.
  await confirmSend(page, world)
})

/*
 * Sends batches of calls from a bench form and checks the result twice: in the text of `outcome`
 * and on the chain. `openForm` fills the form inside the page, `confirmDirectly` presses Confirm
 * and gives the password, and the outcome then names the way taken, such as direct, mini or full.
 * Pushes to `SUBMIT` are held, refused or robbed of their answer by routes that a test registers
 * before it confirms. `watchPayments` takes its starting point when called, so it has to run
 * before the first payment.
 */
import type {Page, Route} from '@playwright/test'
import {createPublicClient, encodeFunctionData, http, parseGwei, toHex} from 'viem'
import {mnemonicToAccount} from 'viem/accounts'
import {guestbookAbi} from '../../local-network/chain/abis'
import {CONTRACTS} from '../../local-network/chain/operator'
import {PLACED} from '../../local-network/chain/parties'
import {dollars, transferDollars} from '../../local-network/dapps/pages/buttons/calls'
import {sheetButton} from '../steps/buttons'
import {expectToast} from '../steps/expectToast'
import {pressBackdrop} from '../steps/pressBackdrop'
import {amountField} from '../trade/formSteps'
import {takeAllCoins} from '../wallet/anotherWallet'
import {SEED_PHRASE} from '../wallet/contents'
import type {World} from '../wallet/startWorld'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'

const SUBMIT = '**/wallet/submit_tx'
const PASSWORD = 'correct horse'
/**
 * The amounts differ so that the sum tells what was mined: 100 is the first alone, 123 all three,
 * and a second one paid twice would give 143.
 */
const THREE = [100n, 20n, 3n].map(wei => ({to: FRIEND, value: toHex(wei)}))

type Form = Parameters<typeof ferno.showBatchBench>[0]
type Calls = Form['calls']

const outcome = (page: Page) => page.getByTestId('outcome')
const nodeOf = (world: World) => createPublicClient({transport: http(world.rpcUrls[1])})

/**
 * `show` runs in the browser, where it can use `ferno` but nothing from this scope, so calls and
 * options travel as its argument. The owner is a short name that the page turns into an account,
 * `seed` unless told otherwise.
 */
function openForm(page: Page, calls: Calls, form: Partial<Form> & {owner?: keyof typeof ADDRESSES} = {}) {
  const show = async ({owner = 'seed', ...form}: {calls: Calls; owner?: keyof typeof ADDRESSES}) =>
    ferno.showBatchBench({...form, account: await ferno.account(owner)})
  return page.evaluate(show, {calls, ...form})
}

/**
 * No dialog may be open at the start, or the textbox below could belong to something other than
 * the password. `duringPassword` runs with the password typed but not yet confirmed.
 */
async function confirmDirectly(page: Page, duringPassword?: () => Promise<void>) {
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await page.getByRole('button', {name: 'Confirm'}).click()
  await page.getByRole('dialog').getByRole('textbox').fill(PASSWORD)
  await duringPassword?.()
  await sheetButton(page, 'Confirm').click()
}

/** The next push but one goes to `handle`. */
function atSecondPush(page: Page, handle: (route: Route) => Promise<void>) {
  // The count starts afresh at each call. Playwright asks the newest matching route first, so a
  // later call replaces an earlier one instead of adding to its count.
  let count = 0
  return page.route(SUBMIT, route => (++count === 2 ? handle(route) : route.continue()))
}

/** Gives the check that the friend got so many wei more, in so many transactions. */
async function watchPayments(world: World) {
  const node = nodeOf(world)
  const read = async () => ({
    wei: await node.getBalance({address: FRIEND}),
    count: await node.getTransactionCount({address: ADDRESSES.seed}),
  })
  // Read once, so the expected figures add up over a test: 123 wei in 3 transactions after one
  // batch, 246 in 6 after two. The count is that of the seed account, so payments by another owner
  // cannot be checked with it.
  const before = await read()
  return (wei: bigint, count: number) => expect.poll(read).toEqual({wei: before.wei + wei, count: before.count + count})
}

test.use({walletOptions: {password: PASSWORD}})

// The wallet fixture is requested under the name `_` because it has to be started, though its
// value is not needed.
test('each transaction of a direct batch is mined once: after a refusal, a late change of gas, a lost answer', async ({
  page,
  wallet: _,
  world,
}) => {
  const expectPaid = await watchPayments(world)
  await openForm(page, THREE)
  // The refusal comes as an ordinary HTTP reply with an error code in its body. The first push has
  // passed by then, hence 100 wei in 1 transaction, and Retry has to send only the remaining 20
  // and 3.
  await atSecondPush(page, route => route.fulfill({json: {error_code: 400, error_msg: 'transaction underpriced'}}))
  await confirmDirectly(page)
  await expect(page.getByText('Failed to Send: Please Retry')).toBeVisible()
  await expectPaid(100n, 1)
  await sheetButton(page, 'Retry').click()
  await expect(outcome(page)).toHaveText('sent direct')
  await expectPaid(123n, 3)

  await page.getByRole('button', {name: /^Gas Fee/}).click()
  await expect(page.getByRole('dialog')).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await page.getByRole('button', {name: /^Gas Fee/}).click()
  await page.getByRole('radio', {name: /^Custom/}).click()
  await page.getByLabel('Gas Price (Gwei)').fill('12.5')
  await sheetButton(page, 'Confirm').click()
  // `fetch` delivers the push and `abort` then withholds the reply, so the transaction is in while
  // the wallet sees a network error. Paying it again under a new nonce would end at 266 wei in 7
  // transactions.
  await atSecondPush(page, route => route.fetch().then(() => route.abort()))
  await confirmDirectly(page)
  await expectPaid(246n, 6)
  await expect(outcome(page)).toHaveText('sent direct')
  const records = await page.evaluate(
    address => ferno.services.transactionHistoryService.getTransactionGroups({address}).flatMap(({txs}) => txs),
    ADDRESSES.seed,
  )
  // By nonce, the first three records belong to the first batch; the rest were sent at the custom
  // price.
  const latest = records.sort((a, b) => a.nonce - b.nonce).slice(3)
  // A transaction carries its price in one field or the other, depending on its type.
  const prices = latest.map(({rawTx}) => rawTx.maxFeePerGas ?? rawTx.gasPrice)
  expect(prices).toEqual(THREE.map(() => toHex(parseGwei('12.5'))))
})

test('a change behind the password is not signed, and a failing simulation opens the full approval', async ({
  page,
  wallet: _,
}) => {
  const tooMuch = transferDollars(FRIEND, dollars('987654321'))
  await openForm(page, THREE)
  // The form is swapped for another call after the password was typed. What is then confirmed is
  // no longer what was on screen, so nothing is signed and the outcome stays empty, neither sent
  // nor failed.
  await expectToast(page, /The transaction has changed/, () => confirmDirectly(page, () => openForm(page, [tooMuch])))
  await expect(outcome(page)).toHaveText('')
  await expect(page.getByText('Failed to fetch gas cost')).toBeVisible()

  await confirmDirectly(page)
  await expect(sheetButton(page, 'Sign')).toBeVisible()
  const asked = await page.evaluate(() => ferno.services.notificationService.currentApproval?.data.params?.data)
  // The full approval must carry the swapped call, with the sender filled in, and not the three
  // payments before it.
  expect(asked).toMatchObject([{...tooMuch, from: ADDRESSES.seed}])
  await sheetButton(page, 'Cancel').click()
  await expect(outcome(page)).toHaveText('failed full')
})

test('a phrase with a passphrase signs directly only once that is given', async ({page, wallet, world}) => {
  await page.evaluate(async phrase => {
    await ferno.apiMnemonic.generateKeyringWithMnemonic(phrase, 'extra', true)
    await ferno.apiMnemonic.activeAndPersistAccountsByMnemonics(phrase, 'extra', [{address: '', index: 1}], true)
  }, SEED_PHRASE)
  // Computed by viem from the phrase and passphrase, independently of the wallet, so it also
  // checks which account the wallet derived.
  const {address} = mnemonicToAccount(SEED_PHRASE, {passphrase: 'extra'})
  await world.control.welcome(address)
  await wallet.reload()
  const show = async ({calls, owner}: {calls: Calls; owner: string}) => {
    const accounts = await ferno.services.keyringService.getAllVisibleAccountsArray()
    const account = accounts.find(({address}) => address === owner)
    if (account) ferno.showBatchBench({account, calls})
  }
  // viem returns mixed-case addresses, while the page compares with `===`. Without lower case no
  // account would match, and no form would open.
  await page.evaluate(show, {calls: THREE, owner: address.toLowerCase()})

  async function answer(passphrase: string, press: 'Cancel' | 'Confirm') {
    await confirmDirectly(page)
    await page.getByPlaceholder('Enter the passphrase').fill(passphrase)
    // With one dialog left, the password prompt is gone and the button pressed next belongs to the
    // passphrase prompt.
    await expect(page.getByRole('dialog')).toHaveCount(1)
    await sheetButton(page, press).click()
  }
  // Cancel ends the attempt as aborted without using the form up: the next call confirms the same
  // one again.
  await answer('', 'Cancel')
  await expect(outcome(page)).toHaveText('aborted')
  await answer('extra', 'Confirm')
  await expect(outcome(page)).toHaveText('sent direct')
})

test.describe('with a clock that the test moves', () => {
  // Installed before the wallet page is opened, so that the timers behind the quotes can be moved
  // with `fastForward`.
  test.beforeEach(({page}) => page.clock.install())

  test('a swap keeps its quote while a custom gas price is typed, and price and payer with the next quotes', async ({
    page,
    wallet,
    world,
  }) => {
    await world.control.setGasAccount(ADDRESSES.key, 20)
    await wallet.open('MultiSwap', {swapAgain: true, chainEnum: 'ETH', swapTokenId: ['eth', CONTRACTS.dollar]})
    await amountField(page).fill('1')
    await page.getByRole('button', {name: 'Show more'}).click()
    const gasLine = page.getByRole('button', {name: /^Gas Fee:/})
    await gasLine.click()
    await page.getByRole('radio', {name: /^Custom/}).click()
    await page.getByLabel('Gas Price (Gwei)').fill('12.5')
    // Time passes with the price typed but not confirmed. Confirm must still work afterwards and
    // the gas line must show Custom.
    await page.clock.fastForward(25_000)
    await sheetButton(page, 'Confirm').click()
    await expect(gasLine).toContainText('Custom')

    async function awaitNextQuote() {
      // The wait is set up before the price and the clock move, because the response could
      // otherwise arrive unnoticed. The helper ends by opening the gas line, so its caller can
      // read the payer at once.
      const simulation = page.waitForResponse('**/pre_exec_tx')
      await world.control.movePrice(CONTRACTS.dollar, 1.01)
      await page.clock.fastForward(25_000)
      await simulation
      await expect(gasLine).toContainText('Custom')
      await gasLine.click()
    }
    await awaitNextQuote()
    await expect(page.getByRole('radio', {name: 'Use Gas Token'})).toBeChecked()
    await page.getByRole('radio', {name: 'Use Gasaccount'}).click()
    // Until the popover has faded in, the key would leave the form.
    await expect(page.getByRole('dialog')).toBeVisible()
    await page.keyboard.press('Escape')
    // Neither the custom price nor the payer just chosen may fall back to its default when a new
    // quote arrives.
    await awaitNextQuote()
    await expect(page.getByRole('radio', {name: 'Use Gasaccount'})).toBeChecked()
  })
})

test('the sheet signs only at a press, and gives up when it is closed', async ({page, wallet: _, world}) => {
  const expectPaid = await watchPayments(world)
  await openForm(page, THREE, {allowsDirect: false})
  await page.getByRole('button', {name: 'Send'}).click()
  await expect(sheetButton(page, 'Confirm')).toBeEnabled()
  // Hovering alone must not sign. Closing the sheet afterwards gives a failed outcome with nothing
  // paid.
  await sheetButton(page, 'Confirm').hover()
  await pressBackdrop(page)
  await expect(outcome(page)).toHaveText('failed mini')
  await expectPaid(0n, 0)

  // The promise's own resolver serves as route handler: it hands the route over and the push waits
  // until `continue`. `times: 1` lets the second and third push through.
  const push = new Promise<Route>(hold => void page.route(SUBMIT, hold, {times: 1}))
  await page.getByRole('button', {name: 'Send'}).click()
  await sheetButton(page, 'Confirm').click()
  await expect(page.getByText('Submitting Transaction')).toBeVisible()
  // The push is still held here, so the progress message must live outside the sheet, which has
  // already closed.
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await (await push).continue()
  await expect(outcome(page)).toHaveText('sent mini')
  await expect(page.getByText('Submitting Transaction')).toBeHidden()
  await expectPaid(123n, 3)
})

test('a batch cut in two, and a payment refused behind the lock, are told wherever the person is by then', async ({
  page,
  wallet,
  world,
}) => {
  const expectPaid = await watchPayments(world)
  // Returning the promise from an async function makes the caller's `await` last until the push
  // has arrived, so what follows happens with a payment under way.
  async function confirmAndHoldPush(calls: Calls) {
    const push = new Promise<Route>(hold => void page.route(SUBMIT, hold, {times: 1}))
    await openForm(page, calls)
    await confirmDirectly(page)
    return push
  }
  async function readNews(...texts: string[]) {
    for (const text of texts) await expect(page.getByRole('dialog')).toContainText(text)
    await sheetButton(page, 'I Got it').click()
    await expect(page.getByRole('dialog')).toHaveCount(0)
  }

  const first = await confirmAndHoldPush(THREE)
  // Leaving the form during the first push stops the batch after it. 100 wei in 1 transaction are
  // paid, and the 20 and 3 are never sent.
  await wallet.open('Settings')
  await first.continue()
  await expect(page.getByRole('dialog')).toBeVisible()
  // Locking takes the unread message off the screen, but it has to return after the unlock.
  await page.evaluate(() => ferno.requestLockWalletAndBackToUnlockScreen())
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await wallet.unlock()
  await readNews('Failed to Send', 'Only the approval was sent.', 'because you left the screen')
  await expectPaid(100n, 1)

  const refused = await confirmAndHoldPush(THREE.slice(0, 1))
  // This time the refusal arrives while the wallet is locked. Nothing may appear over the unlock
  // screen, and the message follows once the wallet is open.
  await page.evaluate(() => ferno.requestLockWalletAndBackToUnlockScreen())
  await refused.fulfill({json: {error_code: 400, error_msg: 'insufficient funds for gas'}})
  await expect(page.getByRole('button', {name: 'Unlock', exact: true})).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await wallet.unlock()
  await readNews('Failed to Send', 'Your gas balance isn’t enough')
})

test('without coins, a direct submit waits for free gas or takes the gas account', async ({page, wallet: _, world}) => {
  await takeAllCoins(world)
  const greeting = encodeFunctionData({abi: guestbookAbi, functionName: 'greet', args: ['hello']})
  await openForm(page, [{to: PLACED.Guestbook, data: greeting}], {owner: 'key'})
  await expect(page.getByText('Play Guestbook pays your gas')).toBeVisible()
  await expect(page.getByRole('button', {name: 'Confirm'})).toBeDisabled()
  await page.getByRole('button', {name: 'Claim'}).click()
  await confirmDirectly(page)
  await expect(outcome(page)).toHaveText('sent direct')

  await world.control.setGasAccount(ADDRESSES.key, 20)
  // Held to keep open the question whether the gas account can pay. Confirm has to stay disabled
  // until the check is answered.
  const check = new Promise<Route>(hold => void page.route('**/gas_account/check_txs', hold, {times: 1}))
  const pays = {tokenId: CONTRACTS.dollar, amount: 1}
  await openForm(page, [transferDollars(FRIEND, dollars('1'))], {owner: 'key', pays})
  const heldCheck = await check
  // A cost in coins would be that of a payer who does not pay.
  await expect(page.getByRole('button', {name: 'Confirm'})).toBeDisabled()
  await heldCheck.continue()
  await confirmDirectly(page)
  await expect(outcome(page)).toHaveText('sent direct')
  const gasAccount = () => page.evaluate(id => ferno.openapi.getGasAccountInfoV2({id}), ADDRESSES.key)
  // A balance below the initial 20 shows who paid; it is polled because the charge may appear
  // after the outcome.
  await expect.poll(async () => (await gasAccount()).account.balance).toBeLessThan(20)
})

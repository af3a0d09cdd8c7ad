/*
 * Drives the swap form in the page against the local network and compares what the screen says
 * with what the chain holds. The usual path is to open the form through the wallet driver, fill in
 * an amount, confirm, wait for the outcome, and then read token balances, the count of sent
 * transactions or the recorded swap. Where a test needs an odd answer, it sets up the network or a
 * page route before the step that asks for it. Baselines are read before the trade they are
 * compared with.
 */
import type {Page, Route} from '@playwright/test'
import {parseEther} from 'viem'
import {CONTRACTS} from '../../local-network/chain/operator'
import {button, sheetButton} from '../steps/buttons'
import {ADDRESSES, expect, test} from '../walletTest'
import {amountField, chainOf, chooseReceived, confirm, dollars, expectOutcome, PASSWORD, PAYER, WETH} from './formSteps'

/**
 * Sorts the payer's transaction groups by falling nonce and looks up the swap by the first hash of
 * the top group. A swap with its own approval has the higher nonce of the two, so the approval is
 * not picked. The address goes in as an argument because the callback runs in the page and cannot
 * see this module's constants.
 */
function recordedSwap(page: Page) {
  return page.evaluate(address => {
    const history = ferno.services.transactionHistoryService
    const [newest] = history.getTransactionGroups({address}).sort((a, b) => b.nonce - a.nonce)
    return history.getRecentTxHistory(address, newest?.txs[0]?.hash ?? '', 1, 'swap')
  }, PAYER)
}

// The driver types this password at each start, as `locked` is not set. The last test needs it
// again to unlock the wallet it has locked itself.
test.use({walletOptions: {password: PASSWORD}})

test('coins become a token, the token coins with its approval, and coins are wrapped', async ({
  page,
  wallet,
  world,
}) => {
  const chain = chainOf(world)
  const heldDollars = await chain.tokens(CONTRACTS.dollar)
  // A small screen for the first swap: the outcome must fit into it whole, which `ratio: 1` checks
  // below.
  await page.setViewportSize({width: 360, height: 640})
  await wallet.open('MultiSwap', {chainEnum: 'ETH', tokenId: 'eth'})
  await chooseReceived(page, 'PUSD')
  await amountField(page).fill('1')
  await confirm(page)
  await expectOutcome(page, /ETH.*PUSD.*Succeeded/)
  await expect(button(page, /ETH.*PUSD.*Succeeded/)).toBeInViewport({ratio: 1})
  await page.setViewportSize({width: 390, height: 844})
  // The gain on the chain has to equal the amount in the record to the last unit, so both sides
  // are compared as integers and not as rounded numbers.
  const bought = (await chain.tokens(CONTRACTS.dollar)) - heldDollars
  const record = await recordedSwap(page)
  expect(record).toMatchObject({dexId: '1inch_v6', fromAmount: 1, slippage: 0.005})
  expect(bought).toBe(dollars(String(record?.toAmount)))

  // Read after the first swap, so its cost does not count in the comparisons of the second one.
  const [coins, sent] = [await chain.coins(), await chain.sent()]
  await button(page, 'Switch tokens').click()
  await amountField(page).fill('300')
  await button(page, 'Show more').click()
  await button(page, /^Source/).click()
  await sheetButton(page, /^KyberSwap/).click()
  await confirm(page)
  await expectOutcome(page, /PUSD.*ETH.*Succeeded/)
  expect(await recordedSwap(page)).toMatchObject({dexId: 'kyberswap'})
  // Two transactions, the approval and the swap itself. Paying with coins needs no approval, but
  // paying with a token does.
  expect(await chain.sent()).toBe(sent + 2)
  expect(await chain.tokens(CONTRACTS.dollar)).toBe(heldDollars + bought - dollars('300'))
  // Gas is paid from the same coins, so there is only a lower bound. More than 0.098 coins for 300
  // dollars means a price below about 3,061 dollars a coin, gas included.
  expect((await chain.coins()) - coins).toBeGreaterThan(parseEther('0.098'))

  const wrapped = await chain.tokens(WETH)
  await button(page, 'Switch tokens').click()
  await chooseReceived(page, 'WETH')
  await amountField(page).fill('0.5')
  await expect(page.getByText('No fees for wrapping')).toBeVisible()
  await confirm(page)
  await expectOutcome(page, /ETH.*WETH.*Succeeded/)
  // Wrapping is one to one, so this is an exact sum where the swap into coins had only a bound.
  expect(await chain.tokens(WETH)).toBe(wrapped + parseEther('0.5'))

  await button(page, 'Swap History').click()
  // The two swaps and the wrapping above. The amount of -300 then singles out the second.
  await expect(sheetButton(page, /Swapped/)).toHaveCount(3)
  await sheetButton(page, /Swapped.*-300/).click()
  await expect.poll(() => page.evaluate(() => ferno.currentRoute())).toMatch(/^History(Local)?Detail$/)
})

test('a token of another address and chain takes the form there', async ({page, wallet}) => {
  await wallet.open('MultiSwap', {chainEnum: 'ETH', tokenId: 'eth'})
  await amountField(page).fill('1')
  await page.getByTestId('token-swapFrom').click()
  await sheetButton(page, /^Remove/)
    .last()
    .click()
  // Without `last()` this click fails if several buttons match, so it also proves that just one
  // was left.
  await sheetButton(page, /^Remove/).click()
  // The text of the row runs together: the token's symbol, then `Main`, the alias that the filled
  // wallet gives to the first seed address.
  await page
    .getByTestId('token-choice')
    .filter({hasText: /^BNBMain/})
    .click()
  await expect(page.getByTestId('token-swapFrom')).toHaveAccessibleName('Select Token: BNB')
  await expect(button(page, /Main/)).toBeVisible()
  // The 1 was typed for the token before, and must not carry over to the new one.
  await expect(amountField(page)).toHaveValue('')
})

test('another payer is not put into the form when another address becomes the richest', async ({page, wallet}) => {
  const rich = {address: ADDRESSES.seed2, balance: {total_usd_value: 1e6, chain_list: []}}
  // Read by the route handler at each request, so balances stay as they are until the test turns
  // it on.
  let isRich = false
  // The service says the same: one of its answers may still be on its way.
  await page.route('**/v2/user/total_balance', async route => {
    const response = await route.fetch()
    const isRichest = isRich && route.request().postData()?.toLowerCase().includes(rich.address.toLowerCase())
    // While the condition is false the spread adds nothing and the fetched answer passes
    // unchanged. Otherwise `json` replaces its body. Both addresses were put in lower case so that
    // their spelling cannot hide a match.
    await route.fulfill({response, ...(isRichest && {json: rich.balance})})
  })
  await wallet.open('MultiSwap')
  await expect(button(page, /^Swap.*Savings/)).toBeVisible()
  // Turned on before the cached balance changes; a later answer with the old balance could
  // otherwise overwrite it.
  isRich = true
  await page.evaluate(change => ferno.changeBalances([change]), rich)
  // The lookahead keeps the `Swap History` button from matching too.
  await button(page, /^Swap (?!History)/).click()
  await expect(page.getByRole('radio').first()).toContainText('$1,000,000')
  // The richest address now leads the list, yet the payer chosen at the opening stays checked.
  await expect(page.getByRole('radio', {checked: true})).toContainText('Savings')
})

test('a quote that was tampered with cannot be chosen, however good it looks', async ({page, wallet, world}) => {
  await wallet.open('MultiSwap', {swapAgain: true, chainEnum: 'ETH', swapTokenId: [CONTRACTS.dollar, 'eth']})
  await amountField(page).fill('100')
  await button(page, 'Show more').click()
  await button(page, /^Source/).click()

  for (const tampering of ['router', 'amount', 'minimum', 'receiver'] as const) {
    // Each round first brings the good quote back. Only then does its absence after the second
    // refresh prove that this kind of tampering was noticed, and not that the last one still
    // lingers.
    await world.control.answerAsUsual()
    await sheetButton(page, 'Refresh').click()
    await expect(sheetButton(page, /^1inch/)).toBeVisible()
    await world.control.tamperWithQuotes('1inch_v6', tampering)
    await sheetButton(page, 'Refresh').click()
    await sheetButton(page, '1 rate unavailable').click()
    await expect(sheetButton(page, /^1inch/)).toHaveCount(0)
    // The click is an attempt to choose the failed quote. That it had no effect shows at the end,
    // where the source is the other exchange.
    await page.getByTestId('failed-quote').getByText('Security verification failed').click()
    await sheetButton(page, '1 rate unavailable').click()
  }
  await page.keyboard.press('Escape')
  await expect(button(page, /^Source.*KyberSwap/)).toBeVisible()
})

test('a slippage that only the server finds good is limited, shown with a warning, and reviewed', async ({
  page,
  wallet,
  world,
}) => {
  // Slippage is a fraction here, so 1 asks for 100%. The form has to cut that to 50%.
  await world.control.answer({path: '/v1/wallet/suggest_slippage', body: {suggest_slippage: 1}})
  const {sent} = chainOf(world)
  const before = await sent()
  await wallet.open('MultiSwap', {swapAgain: true, chainEnum: 'ETH', swapTokenId: ['eth', CONTRACTS.dollar]})
  await amountField(page).fill('1')
  await expect(button(page, /^Slippage tolerance.*50%/)).toBeVisible()
  await expect(page.getByRole('alert')).toContainText('front-run')
  await confirm(page)
  await expect(sheetButton(page, 'Sign')).toBeVisible()
  // Confirming stops at a sheet that waits for `Sign`, so nothing has gone out yet.
  expect(await sent()).toBe(before)
})

test('a refusal keeps the amount, and a copy trade counts as bought only once it has succeeded', async ({
  page,
  wallet,
  world,
}) => {
  const purchases = () => page.evaluate(() => ferno.CopyTradingBuyItemEntity.count())
  await wallet.open('MultiSwap', {chainEnum: 'ETH', tokenId: CONTRACTS.dollar, type: 'Buy', isFromCopyTrading: true})
  await amountField(page).fill('1')
  await button(page, 'Confirm').click()
  await sheetButton(page, 'Cancel').click()
  await expect(amountField(page)).toHaveValue('1')

  // With mining stopped the swap stays pending, which leaves time to move the price. The order
  // matters: the price has to change before mining resumes, or the swap would be mined at the rate
  // it was quoted.
  await world.control.setMining(false)
  await confirm(page)
  await expectOutcome(page, /Pending/)
  await world.control.movePrice(CONTRACTS.dollar, 1.03)
  await world.control.setMining(true)
  await expectOutcome(page, /Failed/)
  expect(await purchases()).toBe(0)

  await amountField(page).fill('1')
  await confirm(page)
  await expectOutcome(page, /Succeeded/)
  // Polled, since the purchase may be stored a moment after the outcome appears.
  await expect.poll(purchases).toBe(1)
})

test('a swap whose batch cannot be simulated goes through the full approval, and ends at home', async ({
  page,
  wallet,
  world,
}) => {
  const chain = chainOf(world)
  const held = await chain.tokens(CONTRACTS.dollar)
  await wallet.open('Swap', {swapAgain: true, chainEnum: 'ETH', swapTokenId: ['eth', CONTRACTS.dollar]})
  // Only the first simulation fails, as `times: 1` removes the route after one use. Later ones get
  // through, so the full approval can simulate the swap.
  await page.route('**/pre_exec_tx', route => route.abort(), {times: 1})
  await amountField(page).fill('1')
  await confirm(page)
  await sheetButton(page, 'Sign').click()
  await sheetButton(page, 'Confirm').click()
  await expect.poll(() => page.evaluate(() => ferno.currentRoute())).toBe('Home')
  // The home screen can appear before the swap is mined, so the balance is polled.
  await expect.poll(() => chain.tokens(CONTRACTS.dollar)).toBeGreaterThan(held)
  expect(await recordedSwap(page)).toMatchObject({fromAmount: 1})
})

test('when the lock cuts a swap of the full approval in two, only its approval goes out, and the person is told', async ({
  page,
  wallet,
  world,
}) => {
  const sentBefore = await chainOf(world).sent()
  await wallet.open('Swap', {swapAgain: true, chainEnum: 'ETH', swapTokenId: [CONTRACTS.dollar, 'eth']})
  await page.route('**/pre_exec_tx', route => route.abort(), {times: 1})
  await amountField(page).fill('1')
  await confirm(page)
  // Resolves with the route of the first submission and leaves that request hanging until
  // `continue` is called. It has to be in place before `Sign`, or the approval could slip past it.
  const push = new Promise<Route>(hold => void page.route('**/wallet/submit_tx', hold, {times: 1}))
  await sheetButton(page, 'Sign').click()
  await sheetButton(page, 'Confirm').click()
  const approval = await push
  await page.evaluate(() => ferno.requestLockWalletAndBackToUnlockScreen())
  // Released only after the lock was requested, so the approval is already on its way while the
  // swap still has to be signed.
  await approval.continue()
  await wallet.unlock()
  await expect(page.getByRole('dialog')).toContainText('Only the approval was sent.')
  // One more and not two: the approval went out, the swap did not.
  expect(await chainOf(world).sent()).toBe(sentBefore + 1)
})

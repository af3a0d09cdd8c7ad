import {formatEther, parseEther} from 'viem'
import {CONTRACTS} from '../../local-network/chain/operator'
import {button, sheetButton, shownButton} from '../steps/buttons'
import {expectToast} from '../steps/expectToast'
import {pullDown} from '../steps/pullDown'
import {expect, test} from '../walletTest'
import {amountField, chainOf, confirm, expectOutcome, PASSWORD} from './formSteps'

test.use({walletOptions: {password: PASSWORD}})

test('a trade is copied, its price doubles, and the holder sells with that profit', async ({page, wallet, world}) => {
  const chain = chainOf(world)
  const heldBefore = await chain.tokens(CONTRACTS.leaf)
  const goBack = () => page.getByRole('button', {name: 'Back'}).click()
  await wallet.open('CopyTrading')
  await sheetButton(page, /got it/i).click()
  await expect(button(page, 'My Copy Trading: $0.00')).toBeVisible()

  await button(page, 'Buy LEAF').click()
  await amountField(page).fill('0.1')
  await confirm(page)
  await expectOutcome(page, /ETH.*LEAF.*Succeeded/)
  await expect.poll(() => page.evaluate(() => ferno.CopyTradingBuyItemEntity.queryCopyTradingItems())).toHaveLength(1)
  const bought = Number((await chain.tokens(CONTRACTS.leaf)) - heldBefore) / 1e18
  await world.control.moveMarket(CONTRACTS.leaf, 2)
  await goBack()

  // $300 were paid, and a LEAF is now worth $5. Those that the address had before do not count.
  const [worth, profit] = [(bought * 5).toFixed(2), (bought * 5 - 300).toFixed(2)]
  await button(page, `My Copy Trading: $${worth} (+$${profit})`).click()
  await sheetButton(page, /^LEAF/)
    .filter({hasText: `+${((bought * 5) / 3 - 100).toFixed(2)}%(+$${profit})`})
    .click()
  await expect(page.getByText(`My Balance from Copy Trading: $${worth} (+$${profit})`)).toBeVisible()

  // The swap is left with another account, which has bought nothing.
  await shownButton(page, 'Buy').click()
  await button(page, /^Swap.*Savings/).click()
  await page.getByRole('radio', {name: 'Main'}).click()
  await expect(button(page, /^Swap.*Main/)).toBeVisible()
  await goBack()

  const coins = await chain.coins()
  await button(page, 'Sell').click()
  const all = await chain.tokens(CONTRACTS.leaf)
  await amountField(page).fill(formatEther(all))
  await confirm(page)
  await expectOutcome(page, /LEAF.*ETH.*Succeeded/)
  expect(await chain.coins()).toBeGreaterThan(coins + parseEther('1'))
  await goBack()
  await expect(shownButton(page, 'Buy')).toBeVisible()
  await expect(button(page, 'Sell')).toHaveCount(0)
})

test("the feed is sorted and filtered, and a token's buyers and namesakes are read", async ({page, wallet, world}) => {
  const rows = page.getByTestId('feed-token')
  await page.evaluate(() => ferno.services.preferenceService.setHasOpenCopyTrading(true))
  await wallet.open('CopyTrading')
  await expect(rows).toHaveText([/LEAF.*\+6.40%/, /WETH/, /PUSD/])
  await button(page, '24H Change').click()
  await page.getByRole('radio', {name: 'Newly Created'}).click()
  await expect(rows).toHaveText([/PUSD.*7h ago/, /LEAF.*2d ago/, /WETH/])

  await world.control.answer({path: '/v2/copytrading/token/list', status: 500, times: 1})
  await page.getByRole('radio', {name: 'BNB Chain'}).click()
  await button(page, 'Try Again').click()
  await expect(rows.last()).toContainText('WBNB')

  await button(page, 'Smart Wallets buying: 10+').click()
  const wallets = button(page, /^Copy address 0x/i)
  const secondPage = page.waitForResponse(/recent_buy\/list.*cursor=20/)
  await wallets.nth(19).scrollIntoViewIfNeeded()
  await secondPage

  await page.getByRole('tab', {name: 'Same-Name Tokens'}).click()
  await expect(page.getByText('Current', {exact: true})).toBeVisible()
  await button(page, /^LEAF.*\$60.00M/).click()
  await expect(page.getByRole('tab', {name: 'Token Info'})).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByTestId('section-Info')).toContainText('Ethereum')
})

test('a long feed is pulled and paged, and the profit bar works again after it has hidden', async ({
  page,
  wallet,
  world,
}) => {
  const query = {chain_id: 'eth', limit: 1, cursor: '', order_by: 'price_change', order: 'desc'} as const
  const [model] = (await page.evaluate(asked => ferno.openapi.getCopyTradingTokenListV2(asked), query)).token_list
  function answerTenFrom(first: number, next_cursor: string) {
    const names = Array.from({length: 10}, (_, index) => `T${first + index}`)
    const token_list = names.map(id => ({
      ...model,
      id,
      optimized_symbol: id,
      display_symbol: id,
      price_curve_24h: null,
    }))
    const body = {token_list, pagination: {has_next: next_cursor !== '', next_cursor}}
    return world.control.answer({path: '/v2/copytrading/token/list', body, times: 1})
  }

  await page.evaluate(() => ferno.services.preferenceService.setHasOpenCopyTrading(true))
  await answerTenFrom(3, 'next')
  await wallet.open('CopyTrading')
  await expect(button(page, 'Buy T3')).toBeVisible()
  await answerTenFrom(0, 'next')
  await expectToast(page, /New tokens: 3/, () => pullDown(page), 'status')

  await answerTenFrom(10, '')
  await expect(async () => {
    await page.mouse.wheel(0, 600)
    await expect(page.getByText('No more data')).toBeInViewport({timeout: 200})
  }).toPass()
  await expect(button(page, 'Buy T19')).toBeVisible()

  await page.getByRole('radio', {name: 'BNB Chain'}).click()
  await button(page, /^My Copy Trading/).click()
  await expect(page.getByText('No data available')).toBeVisible()
})

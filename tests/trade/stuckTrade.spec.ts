import type {Page} from '@playwright/test'
import {CONTRACTS} from '../../local-network/chain/operator'
import {button, sheetButton} from '../steps/buttons'
import type {WalletDriver} from '../wallet/WalletDriver'
import {expect, test} from '../walletTest'
import {amountField, chainOf, chooseReceived, confirm, dollars, expectOutcome, PASSWORD, PAYER} from './formSteps'

test.use({walletOptions: {password: PASSWORD}})

async function openBridge(page: Page, wallet: WalletDriver) {
  await wallet.open('MultiBridge', {chainEnum: 'ETH', tokenId: CONTRACTS.dollar})
  await button(page, 'BNB Chain').waitFor()
  await chooseReceived(page, 'PUSD')
}

for (const {trade, open, row} of [
  {
    trade: 'swap',
    open: (_: Page, wallet: WalletDriver) =>
      wallet.open('MultiSwap', {swapAgain: true, chainEnum: 'ETH', swapTokenId: [CONTRACTS.dollar, 'eth']}),
    row: /PUSD.*ETH.*Pending/,
  },
  {trade: 'bridge', open: openBridge, row: /PUSD.*PUSD.*Pending/},
])
  test(`a stuck ${trade} that is cleared and made again is paid once`, async ({page, wallet, world}) => {
    const chain = chainOf(world)
    const [held, sent] = [await chain.tokens(CONTRACTS.dollar), await chain.sent()]
    async function pay() {
      await open(page, wallet)
      await amountField(page).fill('300')
      await confirm(page)
      await expectOutcome(page, row)
    }
    await world.control.setMining(false)
    await pay()
    await page.evaluate(address => {
      const history = ferno.services.transactionHistoryService
      const createdAt = Date.now() - 4 * 60_000
      for (const {maxGasTx} of history.getList(address).pendings) history.updateTx({...maxGasTx, createdAt})
    }, PAYER)

    await wallet.open('MultiAddressHistory')
    await button(page, new RegExp(`\\(#${sent}、#${sent + 1}\\) has been pending`)).click()
    await sheetButton(page, 'Confirm').click()
    await expect.poll(() => page.evaluate(() => ferno.currentRoute())).toBe('Home')

    const gas = {level: 'normal', price: 5e10, priority_price: 5e9, front_tx_count: 0, estimated_seconds: 10}
    await world.control.answer({path: '/v2/wallet/gas_market', body: [gas, {...gas, level: 'custom'}]})
    await pay()
    await world.control.setMining(true)
    await expect.poll(chain.sent).toBe(sent + 2)
    expect(await chain.tokens(CONTRACTS.dollar)).toBe(held - dollars('300'))
  })

/** Trades that are not signed with one press: on a device, by a Safe, and on an outside dapp. */

import type {Page} from '@playwright/test'
import {encodeFunctionData, erc20Abi} from 'viem'
import {CONTRACTS} from '../../local-network/chain/operator'
import {queueOf} from '../../local-network/testing/safeOwner'
import {addressesOf, deviceCard} from '../hardware/deviceSteps'
import {button, sheetButton} from '../steps/buttons'
import {ADDRESSES, expect, test} from '../walletTest'
import {actFor, amountField, chooseReceived, dollars, expectOutcome} from './formSteps'

const USDT = '0xdac17f958d2ee523a2206206994597c13d831ec7'
const ROUTER = '0x111111125421ca6dc452d289314280a0f8842a65'

/** The local chains have no USDT. The dollar stands in for it in what the wallet reads, with a tiny allowance. */
function readDollarAsUsdt(page: Page) {
  const digits = {usdt: USDT.slice(2), dollar: CONTRACTS.dollar.slice(2).toLowerCase()}
  return page.evaluate(({usdt, dollar}) => {
    const replace = (value: unknown, from: string, to: string) => JSON.parse(JSON.stringify(value).replaceAll(from, to))
    for (const name of ['getToken', 'getSwapQuote', 'preExecTx'] as const) {
      const read = ferno.openapi[name]
      ferno.openapi[name] = async (...args: unknown[]) =>
        replace(await Reflect.apply(read, ferno.openapi, replace(args, usdt, dollar)), dollar, usdt)
    }
    const {customRPCService} = ferno.services
    const askNode = customRPCService.defaultEthRPC.bind(customRPCService)
    type Call = Parameters<typeof askNode>[0]
    const isAllowance = (call: Call) => JSON.stringify(call.params).includes('0xdd62ed3e')
    Object.assign(customRPCService, {defaultEthRPC: async (call: Call) => (isAllowance(call) ? '0x1' : askNode(call))})
  }, digits)
}

function approvalOfUsdt(amount: bigint) {
  return {to: USDT, data: encodeFunctionData({abi: erc20Abi, functionName: 'approve', args: [ROUTER, amount]})}
}

test('a Ledger swaps with its approval, and is asked before an allowance of USDT is reset', async ({page, wallet}) => {
  async function signOnLedger(count: number) {
    await sheetButton(page, 'Confirm').click()
    for (let number = 1; number <= count; number++) {
      await expect(page.getByText(`Sending transaction ${number} of ${count}`)).toBeVisible()
      await deviceCard(page, 'Ledger').getByRole('button', {name: 'Approve'}).click()
    }
  }
  await wallet.open('ImportHardwareAddress')
  for (const step of ['Ledger', 'Next', 'Ledger (simulated)', 'Done']) await button(page, step).last().click()
  const [address = ''] = await addressesOf(page, 'Ledger Hardware')
  await wallet.open('MultiSwap', {swapAgain: true, chainEnum: 'ETH', swapTokenId: [CONTRACTS.dollar, 'eth']})
  await actFor(page, address)
  await amountField(page).fill('100')
  await button(page, 'Approve and Swap').click()
  await expect(amountField(page)).toHaveCSS('pointer-events', 'none')
  await signOnLedger(2)
  await expectOutcome(page, /PUSD.*ETH.*Succeeded/)

  await readDollarAsUsdt(page)
  await wallet.open('MultiSwap', {swapAgain: true, chainEnum: 'ETH', swapTokenId: [USDT, 'eth']})
  await amountField(page).last().fill('50')
  await button(page, 'Approve and Swap').click()
  await button(page, 'Cancel').click()
  await button(page, 'Approve and Swap').click()
  await expect(button(page, 'Proceed with two step approve')).toBeVisible()
  // What would renew the quote must leave it alone while the dialog asks about it.
  await page.evaluate(() => ferno.eventBus.emit('RELOAD_TX', {addressList: []}))
  expect(await button(page, 'Proceed with two step approve').isVisible()).toBe(true)
  await button(page, 'Proceed with two step approve').click()
  await signOnLedger(3)
  await expect(amountField(page).last()).toHaveValue('')
  const sent = await page.evaluate(
    address => ferno.services.transactionHistoryService.getTransactionGroups({address}).map(({txs}) => txs[0]?.rawTx),
    address,
  )
  expect(sent.slice(2)).toMatchObject([approvalOfUsdt(0n), approvalOfUsdt(dollars('50')), {to: ROUTER}])
})

test('a Safe proposes its swap, which does not count as sent', async ({page, wallet, world}) => {
  const safe = await world.control.createSafe({owners: [ADDRESSES.seed, ADDRESSES.key], threshold: 2})
  await page.evaluate(safe => ferno.importGnosisAddress(safe, ['1']), safe)
  await wallet.open('MultiSwap', {swapAgain: true, chainEnum: 'ETH', swapTokenId: ['eth', CONTRACTS.dollar]})
  await actFor(page, safe, 'Safe Addresses')
  await amountField(page).fill('1')
  await button(page, 'Swap').click()
  await button(page, 'Start Signing').click()
  await page.getByRole('radio').first().click()
  for (const step of ['Proceed', 'Sign', 'Confirm']) await button(page, step).click()
  await expect.poll(() => page.evaluate(() => ferno.currentRoute())).toBe('Home')
  expect(await queueOf(world, safe)).toMatchObject([{to: expect.stringMatching(new RegExp(ROUTER, 'i'))}])
  const pending = page.evaluate(
    safe => ferno.services.transactionHistoryService.getRecentPendingTxHistory(safe, 'swap'),
    safe,
  )
  expect(await pending).toBeNull()
})

test('a Safe hears that its address may belong to nobody on the other chain', async ({page, wallet, world}) => {
  const safe = await world.control.createSafe({owners: [ADDRESSES.seed], threshold: 1})
  await page.evaluate(safe => ferno.importGnosisAddress(safe, ['1']), safe)
  await wallet.open('MultiBridge', {chainEnum: 'ETH', tokenId: 'eth'})
  await actFor(page, safe, 'Safe Addresses')
  await button(page, 'BNB Chain').waitFor()
  await chooseReceived(page, 'BNB')
  const warning = page.getByRole('alert').filter({hasText: 'on a different chain'})
  await expect(warning).toBeVisible()

  await page.evaluate(() => ferno.backToHome())
  await wallet.open('MultiBuy')
  await expect(warning).toBeHidden()
  await chooseReceived(page, 'BNB')
  await expect(warning).toBeVisible()
})

test('chains that the wallet cannot bridge lead to an outside dapp', async ({page, wallet, world}) => {
  await world.control.answer({path: '/v2/bridge/supported_chains', body: ['eth']})
  await wallet.open('Bridge', {chainEnum: 'ETH'})
  await button(page, 'Bridge on Dapp').click()
  await expect(amountField(page)).not.toBeEditable()
  await sheetButton(page, /Sample Shop/).click()
  await expect
    .poll(() => page.frames().map(frame => frame.url()))
    .toContainEqual(expect.stringContaining('?utm_source=ferno'))
})

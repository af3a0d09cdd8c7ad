/*
 * Has simulated devices sign what the wallet starts itself: a send, a swap and a batch of
 * revocations. Each flow is interrupted by a refusal, a switch-off, a closed sheet or the lock,
 * then resumed or checked to have stopped. The account's transaction count on the local chain is
 * the measure throughout: it rises by one for each transaction sent, so an interrupted step must
 * leave it unchanged.
 */
import type {Page} from '@playwright/test'
import {type Address, createPublicClient, createWalletClient, erc20Abi, http, publicActions, toHex} from 'viem'
import {privateKeyToAccount} from 'viem/accounts'
import {CONTRACTS} from '../../local-network/chain/operator'
import {waitUntilMined} from '../../local-network/chain/waitUntilMined'
import {pressBackdrop} from '../steps/pressBackdrop'
import {amountField} from '../trade/formSteps'
import type {World} from '../wallet/startWorld'
import {ADDRESSES, expect, test} from '../walletTest'
import {button, connectDevice, deviceCard, onDevice} from './deviceSteps'

test.use({walletOptions: {password: 'correct horse'}})

/**
 * Looks inside the dialog only, so a button of the same name on the screen below is not pressed.
 */
const confirmInSheet = (page: Page) => page.getByRole('dialog').getByRole('button', {name: 'Confirm'}).click()
const lock = (page: Page) => page.evaluate(() => ferno.requestLockWalletAndBackToUnlockScreen())

/**
 * Counts pending transactions too, so one that was sent but not yet mined is not overlooked.
 */
function sentBy(world: World, address: Address) {
  return createPublicClient({transport: http(world.rpcUrls[1])}).getTransactionCount({address, blockTag: 'pending'})
}

/** The OneKey's first address has approved the exchange, in some other wallet. */
async function approveTwoTokens(page: Page, world: World) {
  // The key crosses from the page as a plain array of numbers and is turned back into bytes here,
  // so this account can sign without the wallet or a device prompt.
  const key = await page.evaluate(() => [...(ferno.simulatedOneKey.keyAt("m/44'/60'/0'/0/0").privateKey ?? [])])
  const account = privateKeyToAccount(toHex(Uint8Array.from(key)))
  const node = createWalletClient({account, transport: http(world.rpcUrls[1])}).extend(publicActions)
  // chain: null lets viem send without comparing the node's chain with an expected one.
  const approval = {abi: erc20Abi, functionName: 'approve', args: [CONTRACTS.exchange, 5n], chain: null} as const
  for (const address of [CONTRACTS.dollar, CONTRACTS.leaf]) {
    // Each approval is mined before the next is sent, so the two take consecutive nonces and both
    // are on the chain when the test goes on.
    await waitUntilMined(node, await node.writeContract({...approval, address}))
  }
}

test('a Ledger sends, and swaps through a lost connection; the lock takes its question back', async ({
  page,
  wallet,
  world,
}) => {
  // Triples the test's time limit.
  test.slow()
  const account = await connectDevice(page, wallet, 'Ledger')
  await world.control.welcome(account.address)
  await page.evaluate(account => ferno.actFor(account), account)

  // Stops with the question open on the device, so that the caller decides what happens to it:
  // first a refusal, later the lock.
  async function startSend() {
    await wallet.open('MultiSend', {toAddress: ADDRESSES.seed2, chainEnum: 'ETH', tokenId: 'eth'})
    await page.getByRole('textbox', {name: 'Amount'}).visible().fill('0.25')
    await button(page, 'Send').click()
    await confirmInSheet(page)
    await expect(deviceCard(page, 'Ledger')).toContainText(`Send 0.25 to ${ADDRESSES.seed2}`)
  }

  await startSend()
  await expect(page.getByRole('status').filter({hasText: 'Please confirm on your Ledger'})).toBeVisible()
  await onDevice(page, 'Ledger', 'Refuse')
  await expect(page.getByText('Transaction is rejected on your Ledger')).toBeVisible()
  await button(page, 'Retry').click()
  await onDevice(page, 'Ledger', 'Approve')
  await expect(button(page, /^-0\.25.* ETH/)).toBeVisible()
  expect(await sentBy(world, account.address)).toBe(1)

  await wallet.open('MultiSwap', {swapAgain: true, chainEnum: 'ETH', swapTokenId: [CONTRACTS.dollar, 'eth']})
  await amountField(page).fill('100')
  await button(page, /^(Approve and )?Swap$/).click()
  await confirmInSheet(page)
  await onDevice(page, 'Ledger', 'Approve')
  // Waits for the second of two steps, so that the switch-off interrupts that one and not the
  // first.
  await expect(page.getByRole('status').filter({hasText: /2.*2/}).first()).toBeVisible()
  await onDevice(page, 'Ledger', 'Switch off')
  await expect(page.getByText('The connection to your Ledger was lost')).toBeVisible()
  // The send and the swap's first step make 2. Retry must then repeat only the second step, which
  // brings the count to 3.
  expect(await sentBy(world, account.address)).toBe(2)
  await page.evaluate(() => ferno.simulatedLedger.set({isOn: true}))
  await button(page, 'Retry').click()
  await onDevice(page, 'Ledger', 'Approve')
  await expect(button(page, /PUSD.*ETH.*Succeeded/)).toBeVisible()

  await startSend()
  await lock(page)
  await expect(deviceCard(page, 'Ledger')).toBeHidden()
  await wallet.unlock()
  await expect(page.getByRole('dialog')).toContainText('The transaction was stopped')
  // Still 3: the send that was open when the wallet locked has added nothing, even after
  // unlocking.
  expect(await sentBy(world, account.address)).toBe(3)
})

test('a OneKey revokes row by row: a closed sheet pauses the batch, and a lost connection does not end it', async ({
  page,
  wallet,
  world,
}) => {
  test.slow()
  const account = await connectDevice(page, wallet, 'OneKey')
  const {address} = account
  await world.control.welcome(address)
  await approveTwoTokens(page, world)

  await wallet.open('Approvals', {account})
  await page.getByRole('checkbox', {name: 'Play Exchange'}).click()
  await button(page, 'Revoke (2)').click()
  await button(page, 'Start Revoking (0/2)').click()
  await confirmInSheet(page)
  await expect(deviceCard(page, 'OneKey')).toBeVisible()
  // Closing the sheet pauses the batch before anything is signed, so the button below offers to
  // continue at 0 of 2.
  await pressBackdrop(page, 400)
  await expect(deviceCard(page, 'OneKey')).toBeHidden()

  await button(page, 'Continue (0/2)').click()
  await confirmInSheet(page)
  await onDevice(page, 'OneKey', 'Switch off')
  await expect(page.getByText("Can't reach your OneKey")).toBeVisible()
  await page.evaluate(() => ferno.simulatedOneKey.set({isOn: true, isLocked: true}))
  await button(page, 'Retry').click()
  await expect(page.getByRole('heading', {name: 'Continue on Your OneKey'})).toBeVisible()
  await onDevice(page, 'OneKey', 'Approve')
  // The approval above answered the locked device. Only when the card shows "Send" does the next
  // one sign the revocation.
  await expect(deviceCard(page, 'OneKey')).toContainText('Send')
  await onDevice(page, 'OneKey', 'Approve')
  await expect(button(page, 'Done (1/2)')).toBeVisible()
  // Two approvals from approveTwoTokens and one revocation make 3, so neither the closed sheet nor
  // the lost connection sent anything extra.
  expect(await sentBy(world, address)).toBe(3)
})

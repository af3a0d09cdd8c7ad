import type {Page} from '@playwright/test'
import {createPublicClient, erc20Abi, erc721Abi, type Hash, http, parseEther, toHex} from 'viem'
import {CONTRACTS} from '../../local-network/chain/operator'
import {button, sheetButton} from '../steps/buttons'
import {holdLongTimers} from '../steps/holdLongTimers'
import {pullDown} from '../steps/pullDown'
import type {World} from '../wallet/startWorld'
import type {WalletDriver} from '../wallet/WalletDriver'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'

const GIFT = parseEther('0.777')

const fact = (page: Page, label: string) => page.getByTestId(`fact-${label}`)
const row = (page: Page, hasText: string) => page.getByTestId('history-entry').filter({hasText}).first()
const attempts = (page: Page) => page.getByTestId('attempt')
const nodeOf = (world: World) => createPublicClient({transport: http(world.rpcUrls[1])})
const route = (page: Page) => page.evaluate(() => ferno.currentRoute())

async function sign(page: Page) {
  await sheetButton(page, 'Sign').click()
  await sheetButton(page, 'Confirm').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
}

async function openHistory(page: Page, wallet: WalletDriver) {
  await wallet.open('SingleAddressHome', {account: await page.evaluate(() => ferno.account('seed'))})
  await button(page, 'Transactions').click()
}

async function openDetail(page: Page, wallet: WalletDriver, rowText: string) {
  await openHistory(page, wallet)
  await row(page, rowText).click()
}

/** Leaves a payment to the friend pending, with its detail open. */
async function payWhileMiningIsHeld(page: Page, wallet: WalletDriver, world: World) {
  await world.control.setMining(false)
  const dapp = await wallet.openDapp({connected: 'seed'})
  const answer = dapp.request('eth_sendTransaction', [{from: ADDRESSES.seed, to: FRIEND, value: toHex(GIFT)}])
  await sign(page)
  const hash = (await answer).result as Hash
  await openDetail(page, wallet, '-0.777 ETH')
  await expect(attempts(page)).toHaveText([/^Initial tx/])
  return nodeOf(world).getTransaction({hash})
}

/** Mines a block, and gives its only transaction once the detail shows it. */
async function mineTheWinner(page: Page, world: World) {
  await world.control.mine()
  await expect(fact(page, 'Status')).toContainText('Succeeded')
  const {transactions} = await nodeOf(world).getBlock({includeTransactions: true})
  const [mined] = transactions
  if (!mined || transactions.length > 1) throw new Error(`${transactions.length} transactions were mined`)
  await expect(fact(page, 'Hash')).toContainText(mined.hash.slice(-6))
  await expect(attempts(page)).toHaveCount(0)
  return mined
}

test('a payment is sped up, and the faster one is mined', async ({page, wallet, world}) => {
  const slow = await payWhileMiningIsHeld(page, wallet, world)
  const price = 2n * (slow.maxFeePerGas ?? slow.gasPrice)
  const tip = slow.maxPriorityFeePerGas ?? slow.gasPrice
  // The market's tip alone would not outbid the pending one, and many nodes would refuse the replacement.
  const level = {price: Number(price), priority_price: Number(tip), front_tx_count: 0, estimated_seconds: 10}
  await world.control.answer({
    path: '/v2/wallet/gas_market',
    body: ['normal', 'custom'].map(name => ({...level, level: name})),
  })
  await button(page, 'Speed Up').click()
  await sign(page)
  await expect(attempts(page)).toHaveText([/^Speed up tx/, /^Initial tx/])

  const mined = await mineTheWinner(page, world)
  expect(mined).toMatchObject({to: FRIEND, value: GIFT, nonce: slow.nonce})
  expect(mined.maxFeePerGas ?? mined.gasPrice).toBe(price)
  expect(mined.maxPriorityFeePerGas ?? mined.gasPrice).toBeGreaterThanOrEqual(2n * tip)
})

test('a payment is cancelled, the cancellation is hurried, and the payee gets nothing', async ({
  page,
  wallet,
  world,
}) => {
  const before = await nodeOf(world).getBalance({address: FRIEND})
  const {nonce} = await payWhileMiningIsHeld(page, wallet, world)
  await button(page, 'Cancel').click()
  await page.getByRole('button', {name: /^On-chain Cancel/}).click()
  await sign(page)
  await button(page, 'Speed Up').click()
  await sign(page)
  await expect(attempts(page)).toHaveText([/^Cancel tx/, /^Cancel tx/, /^Initial tx/])

  expect(await mineTheWinner(page, world)).toMatchObject({to: ADDRESSES.seed, value: 0n, nonce})
  expect(await nodeOf(world).getBalance({address: FRIEND})).toBe(before)
  await expect(button(page, 'Send Again')).toBeHidden()
  await expect(page.getByText(/^Cancel Pending/).filter({visible: true})).toBeVisible()
})

test('a speed-up that comes too late cannot be sent as a second payment', async ({page, wallet, world}) => {
  const {nonce} = await payWhileMiningIsHeld(page, wallet, world)
  await button(page, 'Speed Up').click()
  await sheetButton(page, 'Sign').click()
  await world.control.setMining(true)
  await world.control.mine()
  await sheetButton(page, 'Confirm').click()
  await expect(page.getByText('Too late to speed up or cancel')).toBeVisible()
  await expect(sheetButton(page, 'Retry')).toBeHidden()
  expect(await nodeOf(world).getTransactionCount({address: ADDRESSES.seed, blockTag: 'pending'})).toBe(nonce + 1)
})

test('a speed-up that fails says so, and one that is refused does not', async ({page, wallet, world}) => {
  await holdLongTimers(page)
  await wallet.reload()
  await payWhileMiningIsHeld(page, wallet, world)
  await button(page, 'Speed Up').click()
  await sheetButton(page, 'Cancel').click()
  await expect(button(page, 'Speed Up')).toHaveAttribute('aria-busy', 'false')
  await expect(page.getByRole('alert')).toHaveCount(0)

  await world.control.answer({path: '/v2/wallet/gas_market', status: 500})
  await button(page, 'Speed Up').click()
  await expect(page.getByRole('alert')).toBeVisible()
})

test('an approval of the remote history is revoked from its detail, once it could be read', async ({
  page,
  wallet,
  world,
}) => {
  const isCall = (body: string | null) => body?.includes('eth_call')
  await page.route('**/*', route => (isCall(route.request().postData()) ? route.abort() : route.fallback()))
  await openDetail(page, wallet, 'Approved PUSD')
  await expect(page.getByText('The allowance could not be read.')).toBeVisible()
  await expect(fact(page, 'totalApprovedAmount')).toContainText('Unknown')

  await page.unroute('**/*')
  await button(page, 'Try Again').click()
  await expect(fact(page, 'totalApprovedAmount')).toContainText('1,000 PUSD')
  await button(page, 'Revoke').click()
  await sign(page)
  await expect.poll(() => route(page)).toBe('Home')
  const args = [ADDRESSES.seed, CONTRACTS.exchange] as const
  const allowance = {address: CONTRACTS.dollar, abi: erc20Abi, functionName: 'allowance', args} as const
  await expect.poll(() => nodeOf(world).readContract(allowance)).toBe(0n)

  await openDetail(page, wallet, 'Approved PUSD')
  await expect(fact(page, 'totalApprovedAmount')).toHaveText(/Amount0 PUSD/)
  await expect(button(page, 'Revoke')).toBeDisabled()
})

test('a collection that this wallet approved is revoked from its detail', async ({page, wallet, world}) => {
  const args = [ADDRESSES.seed, CONTRACTS.exchange] as const
  const isApproved = () =>
    nodeOf(world).readContract({address: CONTRACTS.art, abi: erc721Abi, functionName: 'isApprovedForAll', args})
  await world.control.setMining(false)
  const dapp = await wallet.openDapp({connected: 'seed'})
  await dapp.press('Approve collection')
  await sign(page)
  await openDetail(page, wallet, 'Approved')
  await expect(page.getByText('1 NFT Collection')).toBeVisible()
  await expect(button(page, 'Revoke')).toBeHidden()

  await world.control.setMining(true)
  await expect(fact(page, 'totalApprovedAmount')).toHaveText(/Amount1$/)
  await button(page, 'Revoke').click()
  await sign(page)
  await expect.poll(isApproved).toBe(false)
})

test('a collection is revoked from the remote history, which does not tell it from one NFT', async ({page, wallet}) => {
  const dapp = await wallet.openDapp({connected: 'seed'})
  await dapp.press('Approve collection')
  await sign(page)
  await page.evaluate(address => ferno.services.transactionHistoryService.removeList(address), ADDRESSES.seed)
  await openHistory(page, wallet)
  await expect(row(page, 'Approved PUSD')).toBeVisible()
  await pullDown(page)
  await row(page, 'Approved Play').click()
  await expect(fact(page, 'totalApprovedAmount')).toHaveText(/Amount1$/)
  await button(page, 'Revoke').click()
  await sign(page)
  await expect.poll(() => route(page)).toBe('Home')

  await openDetail(page, wallet, 'Approved Play')
  await expect(fact(page, 'totalApprovedAmount')).toHaveText(/Amount0$/)
})

test.describe('with a password', () => {
  test.use({walletOptions: {password: 'correct horse'}})

  test('a revoke that the lock ends does not lead past the unlock screen', async ({page, wallet}) => {
    await openDetail(page, wallet, 'Approved PUSD')
    await button(page, 'Revoke').click()
    await expect(sheetButton(page, 'Sign')).toBeVisible()
    await page.evaluate(() => ferno.requestLockWalletAndBackToUnlockScreen())
    await expect(page.getByRole('dialog')).toHaveCount(0)
    expect(await route(page)).toBe('Unlock')
  })
})

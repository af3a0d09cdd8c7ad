import type {Page} from '@playwright/test'
import {createPublicClient, type Hash, http, parseEther, toHex} from 'viem'
import {sheetButton} from '../steps/buttons'
import {expectToast} from '../steps/expectToast'
import {pullDown} from '../steps/pullDown'
import type {World} from '../wallet/startWorld'
import type {WalletDriver} from '../wallet/WalletDriver'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'

/** The lived-in wallet's first address has sent this many transactions. */
const NEXT_NONCE = 4

// A list draws only the rows near the screen, and these tests count them all.
test.use({viewport: {width: 390, height: 2400}})

const rows = (page: Page, text: string | RegExp) => page.getByTestId('history-entry').filter({hasText: text})
const nodeOf = (world: World) => createPublicClient({transport: http(world.rpcUrls[1])})
const route = (page: Page) => page.evaluate(() => ferno.currentRoute())

async function sign(page: Page) {
  await sheetButton(page, 'Sign').click()
  await sheetButton(page, 'Confirm').click()
}

/** From the home of the first address. */
async function openHistory(page: Page, wallet: WalletDriver) {
  await wallet.open('SingleAddressHome', {account: await page.evaluate(() => ferno.account('seed'))})
  await page.getByRole('button', {name: 'Transactions', exact: true}).click()
}

/** Pays the friend 0.777 ETH through a dapp, and opens the payer's history. */
async function payAndOpenHistory(page: Page, wallet: WalletDriver) {
  const dapp = await wallet.openDapp({connected: 'seed'})
  const payment = {from: ADDRESSES.seed, to: FRIEND, value: toHex(parseEther('0.777'))}
  const answer = dapp.request('eth_sendTransaction', [payment])
  await sign(page)
  expect(await answer).toHaveProperty('result')
  await openHistory(page, wallet)
}

/** As if the wallet had sent it. The node never heard of it. */
function recordPending(page: Page, nonce: number) {
  return page.evaluate(
    ({address, nonce}) => {
      const rawTx = {from: address, to: address, chainId: 1, nonce: `0x${nonce}`, value: '0x0', gasPrice: '0x1'}
      const record = {
        address,
        nonce,
        chainId: 1,
        rawTx,
        createdAt: Date.now(),
        hash: `0x${'7'.repeat(64)}`,
        isPending: true,
      }
      ferno.services.transactionHistoryService.addTx(record)
    },
    {address: ADDRESSES.seed, nonce},
  )
}

test('the home leads to what all addresses did, with scams out of sight', async ({page, wallet: _}) => {
  await page.getByRole('button', {name: /^Transactions/}).click()
  await expect(rows(page, /Swapped.*PUSD.*Play Exchange.*-0.5 ETH/)).toHaveCount(1)
  await expect(rows(page, 'Approved PUSD')).toHaveCount(1)
  // A payment between two own addresses is in the history of both.
  await expect(rows(page, '-120.5 PUSD')).toHaveCount(1)
  await expect(rows(page, '+120.5 PUSD')).toHaveCount(1)

  await expect(rows(page, 'claim...')).toHaveCount(0)
  await page.getByRole('switch', {name: 'Hide scam transactions'}).click()
  await expect(rows(page, 'claim...').first()).toBeAttached()
})

test('the list keeps its place after a detail', async ({page, wallet: _}) => {
  await page.setViewportSize({width: 390, height: 500})
  await page.getByRole('button', {name: /^Transactions/}).click()
  const row = rows(page, /./).nth(8)
  await row.scrollIntoViewIfNeeded()
  await expect(rows(page, /./).first()).not.toBeInViewport()
  const place = await row.boundingBox()
  await row.click()
  await expect.poll(() => route(page)).toBe('HistoryDetail')
  await page.goBack()
  await expect.poll(() => row.boundingBox()).toEqual(place)
})

test('a payment is one row, from pending until the remote history has it', async ({page, wallet, world}) => {
  await world.control.setMining(false)
  await payAndOpenHistory(page, wallet)
  const payment = rows(page, '-0.777 ETH')
  await expect(payment.getByRole('img', {name: 'Pending'})).toBeVisible()
  await expect(rows(page, 'Swapped')).toBeVisible()

  await world.control.setMining(true)
  await expect(payment.getByRole('img', {name: 'Succeeded'})).toBeVisible()
  await pullDown(page)
  const isSynced = (address: string) =>
    ferno.services.transactionHistoryService.getList(address).completeds[0]?.isSynced
  await expect.poll(() => page.evaluate(isSynced, ADDRESSES.seed)).toBe(true)
  await expect(payment).toHaveCount(1)
})

test('a skipped nonce is filled with an empty transfer, and a failure to do so is told', async ({
  page,
  wallet,
  world,
}) => {
  await recordPending(page, NEXT_NONCE + 1)
  await openHistory(page, wallet)
  const alert = page.getByRole('button', {name: `Nonce #${NEXT_NONCE} skipped on Ethereum`})

  await world.control.answer({path: '/v2/wallet/gas_market', body: {error_code: 500, error_msg: 'No gas prices'}})
  await expectToast(page, /No gas prices/, () => alert.click())
  expect(await route(page)).toBe('History')

  await world.control.answerAsUsual()
  await alert.click()
  await sign(page)
  await expect.poll(() => route(page)).toBe('Home')
  const hash = await page.evaluate(
    ({address, nonce}) =>
      ferno.services.transactionHistoryService.getPendingTxsByNonce(address, 1, nonce)[0]?.maxGasTx.hash,
    {address: ADDRESSES.seed, nonce: NEXT_NONCE},
  )
  const sent = {hash: hash as Hash}
  expect((await nodeOf(world).waitForTransactionReceipt(sent)).status).toBe('success')
  expect(await nodeOf(world).getTransaction(sent)).toMatchObject({to: ADDRESSES.seed, value: 0n, nonce: NEXT_NONCE})
})

test('of two payments that are stuck the first is cleared and made again, and the chain has each once', async ({
  page,
  wallet,
  world,
}) => {
  const received = await nodeOf(world).getBalance({address: FRIEND})
  async function pay(amount: string) {
    const dapp = await wallet.openDapp({connected: 'seed'})
    const payment = {from: ADDRESSES.seed, to: FRIEND, value: toHex(parseEther(amount))}
    const answer = dapp.request('eth_sendTransaction', [payment])
    await sign(page)
    return (await answer).result as Hash
  }
  await world.control.setMining(false)
  const stuck = await pay('0.777')
  await pay('0.02')
  await page.evaluate(address => {
    const history = ferno.services.transactionHistoryService
    for (const {maxGasTx} of history.getList(address).pendings) history.updateTx({...maxGasTx, createdAt: 1})
  }, ADDRESSES.seed)

  await openHistory(page, wallet)
  await page.getByRole('button', {name: `(#${NEXT_NONCE}) has been pending`}).click()
  await expect(page.getByRole('dialog')).toContainText('-0.777 ETH')
  await sheetButton(page, 'Confirm').click()
  await expect.poll(() => route(page)).toBe('Home')
  await expect(page.getByRole('dialog')).toBeHidden()

  const gas = {level: 'normal', price: 5e10, priority_price: 5e9, front_tx_count: 0, estimated_seconds: 10}
  await world.control.answer({path: '/v2/wallet/gas_market', body: [gas, {...gas, level: 'custom'}]})
  expect(await pay('0.777')).not.toBe(stuck)
  await world.control.setMining(true)
  const count = (blockTag: 'latest' | 'pending') =>
    nodeOf(world).getTransactionCount({address: ADDRESSES.seed, blockTag})
  await expect.poll(() => count('latest')).toBe(NEXT_NONCE + 2)
  expect(await count('pending')).toBe(NEXT_NONCE + 2)
  expect(await nodeOf(world).getBalance({address: FRIEND})).toBe(received + parseEther('0.797'))
})

test('a payment that was confirmed in a lift goes out by itself, and once', async ({page, wallet, world}) => {
  const dapp = await wallet.openDapp({connected: 'seed'})
  const payment = {from: ADDRESSES.seed, to: FRIEND, value: toHex(parseEther('0.777'))}
  const answer = dapp.request('eth_sendTransaction', [payment])
  await sheetButton(page, 'Sign').click()
  await expect(sheetButton(page, 'Confirm')).toBeVisible()
  await world.control.answer({path: '*', drop: true})
  await sheetButton(page, 'Confirm').click()
  await expect(page.getByText('It goes out by itself as soon as possible')).toBeVisible()
  await sheetButton(page, 'I Got it').click()
  expect(await answer).toHaveProperty('result')

  await openHistory(page, wallet)
  const row = rows(page, '-0.777 ETH')
  await expect(row.getByRole('img', {name: 'Pending'})).toBeVisible()
  await world.control.answerAsUsual()
  await expect(row.getByRole('img', {name: 'Pending'})).toBeHidden()
  await expect(row).toHaveCount(1)
  expect(await nodeOf(world).getTransactionCount({address: ADDRESSES.seed})).toBe(NEXT_NONCE + 1)
})

test('a history that failed to load says so, and comes with the next try', async ({page, wallet}) => {
  const isHistory = (url: URL) => url.pathname.startsWith('/v1/user/history_')
  const token = await page.evaluate(() => ferno.token('PUSD'))
  const tokenItem = {chain: token.chain, _tokenId: token.id, symbol: token.symbol, logo_url: token.logo_url}
  await page.route(isHistory, request => request.abort())
  await wallet.open('MultiAddressHistory', {isInTokenDetail: true, tokenItem})
  await expect(page.getByRole('button', {name: 'Try Again'})).toBeVisible()
  await expect(page.getByText('No Transaction history')).toBeHidden()

  await page.unroute(isHistory)
  await page.getByRole('button', {name: 'Try Again'}).click()
  await expect(rows(page, '-120.5 PUSD')).toBeVisible()
  await expect(rows(page, '-0.25 ETH')).toHaveCount(0)

  // The cached history keeps its rows when a sync fails.
  await page.getByRole('button', {name: 'Back'}).click()
  await openHistory(page, wallet)
  await expect(rows(page, '-0.25 ETH')).toBeVisible()
  await page.route(isHistory, request => request.abort())
  await pullDown(page)
  await expect(page.getByRole('button', {name: 'Try Again'})).toBeVisible()
  await expect(rows(page, '-0.25 ETH')).toBeVisible()
})

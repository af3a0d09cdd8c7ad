import type {Page} from '@playwright/test'
import {parseEther, toHex} from 'viem'
import {privateKeyToAddress} from 'viem/accounts'
import {button} from '../steps/buttons'
import {logRequests, repeated} from '../steps/logRequests'
import {pullDown} from '../steps/pullDown'
import {swipe} from '../steps/swipe'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'

const TOTAL_BALANCE = '/v2/user/total_balance'
const CHANGE = /^[+-][\d.]+%\([+-]\$[\d,.]+\)$/

const isPing = (request: string) => request === '/ping'
const dollars = (text: string) => Number(text.replace(/[$,]/g, ''))
const homeTotal = (page: Page) => page.getByTestId('home-total')
const readTotal = async (page: Page) => dollars(await homeTotal(page).innerText())

/** The total once every balance and curve has arrived. */
async function settledTotal(page: Page) {
  await expect(page.getByText(CHANGE)).toBeVisible()
  return readTotal(page)
}

/** Counts how often React has changed the page since its next load, by the hook that it offers to developer tools. */
async function drawCounter(page: Page) {
  await page.addInitScript(() => {
    const hook = {draws: 0, supportsFiber: true, inject: () => 1, onCommitFiberRoot: () => void hook.draws++}
    Object.assign(globalThis, {__REACT_DEVTOOLS_GLOBAL_HOOK__: hook})
  })
  return () => page.evaluate<number>('__REACT_DEVTOOLS_GLOBAL_HOOK__.draws')
}

async function restartWithoutBalances(page: Page, wallet: {reload(): Promise<void>}) {
  await page.evaluate(addresses => {
    for (const address of addresses) ferno.deleteBalance(address)
  }, Object.values(ADDRESSES))
  await wallet.reload()
}

test.describe('a wallet of eleven addresses', () => {
  test.use({walletOptions: {seedAddresses: 10}})

  test('counts ten of them, and scrolls chart, tabs and lists as one', async ({page, wallet: _}) => {
    // The poorest, which has spent some of its play money, is left out. The richest was paid $120.50.
    await expect(homeTotal(page)).toHaveText(/^\$570,1\d\d$/)
    const total = await homeTotal(page).innerText()
    await page.getByRole('img', {name: 'Wallets (10)'}).click()
    await expect(page.getByRole('button', {name: /\$57,\d{3} \+/})).toHaveCount(10)
    await expect(page.getByText('Main', {exact: true})).toHaveCount(0)

    const portfolio = page.getByRole('tab', {name: 'Portfolio'})
    // The wheel turns over the header's texts, which let it through to the list.
    await page.mouse.move(195, 110)
    await page.mouse.wheel(0, 2000)
    await expect(page.getByTestId('overview-title')).toContainText(total)
    await expect.poll(() => portfolio.boundingBox()).toMatchObject({y: 80})
    await expect(button(page, 'More wallets')).toBeInViewport()

    await portfolio.click()
    await expect(portfolio).toHaveAttribute('aria-selected', 'true')
    const ether = page.getByRole('button', {name: /100 ETH/})
    await expect.poll(() => ether.boundingBox()).toMatchObject({y: 140})
    expect(await portfolio.boundingBox()).toMatchObject({y: 80})
  })
})

test('the texts over the curve follow the finger, and return when it lifts', async ({page, wallet: _}) => {
  const total = await settledTotal(page)
  await homeTotal(page).click()
  const shown = async () => dollars(await page.getByTestId('overview-total').innerText())
  const chart = page.getByRole('img', {name: /^Chart from/})
  await chart.hover()
  await page.mouse.down()
  await page.mouse.move(16, 220, {steps: 10})
  await expect(page.getByText('+0.00%(+$0.00)')).toBeVisible()
  await expect(page.getByText(/^\d\d:\d\d$/)).toBeVisible()
  expect(await shown()).toBeLessThan(total)
  await page.mouse.up()
  await expect(page.getByText('24h')).toBeVisible()
  expect(await shown()).toBe(total)
})

test('a finger scrolls the lists from the curve and from the tabs, and swipes between them', async ({
  page,
  wallet: _,
}) => {
  await settledTotal(page)
  await homeTotal(page).click()
  await page.getByRole('img', {name: /^Chart from/}).hover()
  const portfolio = page.getByRole('tab', {name: 'Portfolio'})
  await swipe(page, [195, 260], [195, 10])
  await expect.poll(() => portfolio.boundingBox()).toMatchObject({y: 80})

  await swipe(page, [350, 170], [30, 170])
  await expect(portfolio).toHaveAttribute('aria-selected', 'true')
  expect(await page.evaluate(() => ferno.currentRoute())).toBe('AddressAssetsOverview')
  await swipe(page, [100, 105], [100, 400])
  await expect.poll(() => portfolio.boundingBox()).toMatchObject({y: 285})
  await expect(portfolio).toHaveAttribute('aria-selected', 'true')
})

test('the saved total needs no answer, and leaving Receive or a pull renews it', async ({page, wallet, world}) => {
  const receiveEther = () => world.control.fund({address: ADDRESSES.seed2, amount: parseEther('1')})
  const first = await settledTotal(page)
  await page.evaluate(async () => ferno.openRoute('Receive', {account: await ferno.account('seed2')}))
  await expect(button(page, 'Copy Address')).toBeVisible()
  await receiveEther()
  await page.evaluate(() => ferno.backToHome())
  await expect.poll(() => readTotal(page)).toBe(first + 3000)

  await receiveEther()
  await pullDown(page)
  await expect.poll(() => readTotal(page)).toBe(first + 6000)

  await world.control.answer({path: '*', delay: 600_000})
  await wallet.reload()
  await expect.poll(() => readTotal(page)).toBe(first + 6000)
})

test('unread balances are not an empty wallet, and an empty one is shown how to get funds', async ({
  page,
  wallet,
  world,
}) => {
  await settledTotal(page)
  await world.control.answer({path: TOTAL_BALANCE, status: 500})
  // Nonsense in place of the notices must not take the home with it.
  await world.control.answer({path: '/v1/chain/offline_list', body: {}})
  await restartWithoutBalances(page, wallet)
  await expect(homeTotal(page)).toHaveText('$-')
  await expect(page.getByText(CHANGE)).toBeHidden()
  await expect(button(page, /^Fund Your Wallet/)).toBeHidden()

  await world.control.answer({path: TOTAL_BALANCE, body: {total_usd_value: 0, chain_list: []}})
  await world.control.answer({path: '/v1/user/complex_app_list', body: {apps: []}})
  await button(page, 'Try Again').click()
  await expect(homeTotal(page)).toHaveText('$0')
  await button(page, /^Fund Your Wallet/).click()
  await button(page, /^Receive Crypto/).click()
  await expect.poll(() => page.evaluate(() => ferno.currentRoute())).toBe('ReceiveAddressList')
})

test('the notice of a chain that loses support explains itself, and stays closed', async ({page, wallet, world}) => {
  const notice = button(page, 'Support for BNB Chain ends soon')
  await settledTotal(page)
  await expect(notice).toBeHidden()
  // The local network announces it once it has met this address.
  await world.control.welcome(privateKeyToAddress(`0x${'b'.repeat(64)}`))
  await wallet.reload()
  await notice.click()
  await expect(page.getByText(/ends on \d{4}\/\d\d\/\d\d\./)).toBeVisible()
  await button(page, 'I Got It.').click()
  await button(page, 'Close').click()
  await expect(notice).toBeHidden()

  await Promise.all([page.waitForResponse(/offline_list/), wallet.reload()])
  await settledTotal(page)
  await expect(notice).toBeHidden()
})

test('a payment shows on its tile as pending, then as done and in the total', async ({page, wallet, world}) => {
  const before = await settledTotal(page)
  await world.control.setMining(false)
  const dapp = await wallet.openDapp({connected: 'seed'})
  const value = toHex(parseEther('0.1'))
  const sent = dapp.request('eth_sendTransaction', [{from: ADDRESSES.seed, to: FRIEND, value}])
  await button(page, 'Sign').click()
  await button(page, 'Confirm').click()
  await sent
  await wallet.open('Home')
  const tile = button(page, /^Transactions/)
  await expect(tile.getByTestId('pending-badge')).toHaveText('1')

  await world.control.setMining(true)
  await expect(tile.getByTestId('pending-badge')).toBeHidden()
  await expect(tile).toHaveText(/^Transactions\d$/)
  await expect.poll(() => readTotal(page)).toBeLessThan(before - 290)
})

test('left alone for thirty seconds, the home repeats nothing but its ping, also under another screen', async ({
  page,
  wallet,
  world,
}) => {
  await settledTotal(page)
  const {pass} = logRequests(page, world.apiUrl)
  const countDraws = await drawCounter(page)
  // Only timers that start after this follow the test's clock.
  await page.clock.install()
  await wallet.reload()
  await settledTotal(page)
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 5000))
  // The balances of the start arrive.
  await pass(3)

  const inFront = await pass(30)
  // The slowest of its timers but the ping ends every ten seconds. What the start still reads may be drawn first.
  await expect(async () => {
    const drawn = await countDraws()
    await pass(11)
    expect(await countDraws()).toBe(drawn)
  }).toPass({timeout: 60_000})
  await wallet.open('MyBundle')
  const covered = await pass(30)
  for (const asked of [inFront, covered]) expect([2, 3, 4]).toContain(asked.filter(isPing).length)
  // The syncs of the start may still be under way. Unlike a poll, they ask for nothing twice.
  expect(repeated([...inFront, ...covered].filter(request => !isPing(request)))).toEqual([])
})

test.describe('when the API returns', () => {
  test.use({walletOptions: {seedAddresses: 9, recovers: true}})

  test('the home renews the saved total', async ({page, wallet, world}) => {
    const first = await settledTotal(page)
    await world.control.answer({path: '*', drop: true})
    await wallet.reload()
    const warning = page.getByRole('alert').filter({hasText: 'your funds remain safe'})
    await expect(warning).toBeVisible()
    await world.control.fund({address: ADDRESSES.seed2, amount: parseEther('1')})
    expect(await readTotal(page)).toBe(first)
    await world.control.answerAsUsual()
    await expect(warning).toBeHidden()
    await expect.poll(() => readTotal(page)).toBe(first + 3000)
  })

  test('what came in during an outage shows after it, also where nothing was read', async ({page, wallet, world}) => {
    const first = await settledTotal(page)
    await wallet.open('SingleAddressHome', {account: await page.evaluate(() => ferno.account('watched'))})
    const watchedTotal = page.getByTestId('net-worth')
    await expect(watchedTotal).toHaveText('$57,000')
    const lostPing = page.waitForEvent('requestfailed', request => request.url().endsWith('/ping'))
    await world.control.answer({path: '*', drop: true})
    await lostPing
    for (const address of [ADDRESSES.watched, ADDRESSES.seed2])
      await world.control.fund({address, amount: parseEther('1')})
    await world.control.answerAsUsual()
    await expect(watchedTotal).toHaveText('$60,000')
    await page.evaluate(() => ferno.backToHome())
    await expect.poll(() => readTotal(page)).toBe(first + 3000)
  })

  test('the home of ten addresses reads again what has failed, and nothing twice', async ({page, wallet, world}) => {
    await settledTotal(page)
    await page.clock.install()
    await wallet.reload()
    await settledTotal(page)
    const {pass, failed} = logRequests(page, world.apiUrl)
    await page.clock.pauseAt(await page.evaluate(() => Date.now() + 5000))
    await pass(3)

    await world.control.answer({path: '*', drop: true})
    await wallet.open('MyBundle')
    await page.clock.fastForward('11:00')
    await page.evaluate(() => ferno.backToHome())
    await pass(12)
    await world.control.answerAsUsual()
    const answered = await pass(30)
    await expect(async () => {
      answered.push(...(await pass(1)))
      // Exchanges are only learned ahead of time, and a history that has failed is read whole, by another request.
      const needed = failed.filter(request => !/\/(addr\/desc|history_list)\?/.test(request))
      expect(needed.filter(request => !answered.includes(request))).toEqual([])
      expect(new Set(answered.filter(request => request.startsWith(TOTAL_BALANCE))).size).toBe(10)
    }).toPass({timeout: 20_000})
    // The totals and the positions each ask for the app chains.
    const isExpected = (request: string) => isPing(request) || request.startsWith('/v1/user/complex_app_list')
    const again = repeated(answered).filter(request => !isExpected(request))
    // A probe of each kind may have found out that the API answers.
    expect(repeated(again.map(request => request.replace(/[? ].*/s, '')))).toEqual([])
  })
})

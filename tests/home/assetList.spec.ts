import type {Page} from '@playwright/test'
import {createWalletClient, http, parseEther, publicActions} from 'viem'
import {mnemonicToAccount} from 'viem/accounts'
import {pullDown} from '../steps/pullDown'
import {swipe} from '../steps/swipe'
import {SEED_PHRASE} from '../wallet/contents'
import {type ADDRESSES, expect, FRIEND, test} from '../walletTest'

const ASSET_PATHS = ['cache_token_list', 'used_chain_list', 'complex_protocol_list', 'nft_list']

function openAddress(page: Page, name: keyof typeof ADDRESSES = 'seed') {
  return page.evaluate(async name => ferno.openRoute('SingleAddressHome', {account: await ferno.account(name)}), name)
}

/** A list keeps rows that it no longer shows, to use them again. */
const row = (page: Page, text: string | RegExp) => page.getByTestId('asset-row').filter({hasText: text}).visible()
const button = (page: Page, name: string | RegExp) => page.getByRole('button', {name}).visible()

async function chooseInMenu(page: Page, rowText: string | RegExp, entry: string) {
  await row(page, rowText).first().getByRole('button').filter({hasText: rowText}).first().hover()
  await page.mouse.down()
  await page.getByRole('menu').waitFor()
  await page.mouse.up()
  await page.getByRole('menuitem', {name: entry}).click()
}

test('a token is folded and pinned from its menu, and the choice lasts', async ({page, wallet}) => {
  await openAddress(page)
  await chooseInMenu(page, '10 BNB', 'Fold')
  await expect(row(page, '10 BNB')).toHaveCount(0)
  await expect(row(page, /^All\$/)).toHaveText('All$6,000.39')

  await button(page, 'All: Tokens').click()
  await expect(row(page, '10 BNB')).toContainText('Folded')
  await chooseInMenu(page, '10 BNB', 'Add to Favorites')
  await expect(row(page, /^Less\$/)).toHaveText('Less$0.39')

  await wallet.reload()
  await openAddress(page)
  await expect(row(page, '10 BNB').getByRole('img', {name: 'Favorite'})).toBeVisible()
})

test('worthless tokens open inside the folded ones, and close with them', async ({page, wallet: _}) => {
  await openAddress(page)
  await button(page, 'All: Tokens').click()
  await button(page, 'Low Value Tokens').click()
  await expect(row(page, 'claim-prize.example')).toHaveCount(2)

  // The group's own button has left the screen, and a twin stays under the tabs.
  await page.getByTestId('asset-tabs').getByRole('button', {name: 'Less: Tokens'}).click()
  await expect(button(page, 'All: Tokens')).toBeInViewport()
  await button(page, 'All: Tokens').click()
  await expect(row(page, 'Low Value Tokens')).toHaveCount(1)
  await expect(row(page, 'claim-prize.example')).toHaveCount(0)

  await page.getByRole('tab', {name: 'NFTs'}).click()
  await expect(page.getByRole('tab', {name: 'NFTs'})).toHaveAttribute('aria-selected', 'true')
  await expect(row(page, 'Play Art').first()).toBeInViewport()
  await expect(row(page, 'Low Value Tokens')).toHaveCount(0)
})

test('the list is filtered by a chain, and shows all again', async ({page, wallet: _}) => {
  await openAddress(page)
  await button(page, 'All Chains (2)').click()
  await button(page, 'Search Chain').click()
  await page.getByRole('textbox', {name: 'Search Chain'}).fill('nowhere')
  await expect(page.getByRole('dialog').getByText('No Chains')).toBeVisible()
  await page.getByRole('textbox', {name: 'Search Chain'}).fill('Ethereum')
  await page.getByRole('radio', {name: 'Ethereum'}).click()
  await expect(row(page, '10 BNB')).toHaveCount(0)
  await expect(row(page, /\d ETH/)).toHaveCount(1)
  await expect(row(page, 'Play Art')).toHaveCount(1)
  await expect(row(page, /^All\$/)).toHaveText('All$0.19')

  await button(page, 'Remove filter: Ethereum').click()
  await expect(row(page, '10 BNB')).toHaveCount(1)

  await swipe(page, [220, 330], [220, 10])
  await expect(page.getByTestId('net-worth')).not.toBeInViewport()
})

test('a pull shows a transfer in the row and in the total', async ({page, world, wallet: _}) => {
  await openAddress(page)
  await expect(row(page, /9\.24\d+ ETH/)).toBeVisible()
  await expect(page.getByTestId('net-worth').visible()).toHaveText(/^\$56,1\d\d$/)

  const account = mnemonicToAccount(SEED_PHRASE)
  const client = createWalletClient({account, transport: http(world.rpcUrls[1]), pollingInterval: 10})
  const hash = await client.sendTransaction({chain: null, to: FRIEND, value: parseEther('4')})
  await client.extend(publicActions).waitForTransactionReceipt({hash})
  await pullDown(page)
  await expect(row(page, /5\.24\d+ ETH/)).toBeVisible()
  await expect(page.getByTestId('net-worth').visible()).toHaveText(/^\$44,1\d\d$/)
})

// The home loads the own addresses by itself. Nothing is cached of the watched one.
test('a failed load is no empty wallet, and never takes away what is known', async ({page, world, wallet: _}) => {
  const breakLoads = () =>
    Promise.all(ASSET_PATHS.map(path => world.control.answer({path: `/v1/user/${path}`, status: 500})))
  await breakLoads()
  await openAddress(page, 'watched')
  // The sections fail one by one. In the end one notice stands for all.
  await expect(row(page, /./)).toHaveText([/^Network Error/])
  await expect(page.getByText('Fund Your Wallet').visible()).toHaveCount(0)

  await world.control.answerAsUsual()
  await button(page, 'Try Again').first().click()
  await expect(row(page, '10 BNB')).toBeVisible()
  await expect(row(page, 'Network Error')).toHaveCount(0)

  await breakLoads()
  await pullDown(page)
  await expect(button(page, /Info maybe outdated/)).toBeVisible()
  await expect(row(page, '10 BNB')).toBeVisible()
})

test.describe('when the API returns', () => {
  test.use({walletOptions: {recovers: true}})

  test('offline with nothing known, the screen loads by itself when the API is back', async ({page, world, wallet}) => {
    await world.control.answer({path: '*', status: 500})
    await wallet.reload()
    await openAddress(page, 'watched')
    await expect(page.getByText('Network Error').visible()).toHaveCount(1)
    await expect(page.getByRole('tab', {name: 'Tokens'})).toHaveCount(0)

    await world.control.answerAsUsual()
    await expect(row(page, '10 BNB')).toBeVisible()
  })
})

test('the list of all addresses adds them up, has no NFTs, and folds for each of them', async ({page, wallet}) => {
  await wallet.open('AddressAssetsOverview')
  await page.getByRole('tab', {name: 'Portfolio'}).click()
  await expect(row(page, '30 BNB')).toContainText('$18,000.00')
  await expect(row(page, 'Play Lending').first()).toBeVisible()
  await expect(row(page, 'NFTs')).toHaveCount(0)
  await chooseInMenu(page, '30 BNB', 'Fold')
  await expect(row(page, '30 BNB')).toHaveCount(0)

  await openAddress(page, 'key')
  await expect(row(page, /^All\$6,000/)).toHaveCount(1)
})

test('under Portfolio a position can be folded and unfolded, and the total follows a choice made under a detail', async ({
  page,
  wallet,
}) => {
  await wallet.open('AddressAssetsOverview')
  await page.getByRole('tab', {name: 'Portfolio'}).click()
  await chooseInMenu(page, 'Play Markets', 'Fold')
  await expect(row(page, 'Play Markets')).toHaveCount(0)
  await button(page, 'All: DeFi').click()
  await chooseInMenu(page, 'Play Markets', 'Unfold')
  await expect(row(page, 'Play Markets')).toHaveCount(1)
  await expect(button(page, 'All: DeFi')).toHaveCount(0)

  const total = async () => Number((await page.getByTestId('overview-total').innerText()).replace(/[$,]/g, ''))
  const before = await total()
  await row(page, '30 BNB').getByRole('button').first().click()
  await button(page, /^More$/).click()
  await page.getByRole('menuitem', {name: 'Exclude from Balance'}).click()
  await button(page, 'Back').click()
  await expect.poll(total).toBe(before - 18_000)
  await expect(button(page, 'This token is not included in your balance')).toHaveCount(1)
})

test('under Portfolio the list follows a payment that was made under a detail', async ({page, world, wallet}) => {
  await wallet.open('AddressAssetsOverview')
  await page.getByRole('tab', {name: 'Portfolio'}).click()
  await row(page, '30 BNB').getByRole('button').first().click()
  await button(page, 'Back').waitFor()

  await world.control.answer({path: '/v1/user/token_list', change: {amount: 1}})
  await page.evaluate(async () => {
    const {address} = await ferno.account('seed')
    const {transactionHistoryService: history} = ferno.services
    const paid = {address, chainId: 56, nonce: 900, hash: '0xpaid'}
    history.addTx({...paid, createdAt: Date.now(), isPending: true, rawTx: {chainId: 56, from: address}})
    history.completeTx(paid)
  })
  await button(page, 'Back').click()
  await expect(row(page, '21 BNB')).toHaveCount(1)
})

test('the lists of all addresses and of one keep their place while a detail covers them', async ({page, wallet}) => {
  await page.setViewportSize({width: 390, height: 500})
  async function expectKeptPlace() {
    const project = row(page, 'Play Markets')
    await project.scrollIntoViewIfNeeded()
    const place = await project.boundingBox()
    await project.getByRole('button').first().click()
    await expect.poll(() => page.evaluate(() => ferno.currentRoute())).toBe('DeFiDetail')
    await page.goBack()
    await expect.poll(() => project.boundingBox()).toEqual(place)
  }
  await wallet.open('AddressAssetsOverview')
  await page.getByRole('tab', {name: 'Portfolio'}).click()
  await expectKeptPlace()
  await openAddress(page)
  await expectKeptPlace()
})

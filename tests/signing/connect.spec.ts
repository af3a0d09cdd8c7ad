/*
 * Plays a site that asks a wallet for accounts, signatures or a new network, and checks the sheet
 * as well as the answer that the site gets. A test typically starts the request without awaiting
 * it, works through the sheet, and awaits the answer last, since the request stays pending until
 * the sheet is dealt with. Server failures, node delays and the time are set through `world`,
 * `holdReply` and `page.clock`, in most cases just before the step they should affect. Refusals in
 * the single-request tests are compared with `REFUSED`, message included.
 */
import type {Page} from '@playwright/test'
import {CUSTOM_CHAIN} from '../../local-network/chain/catalog'
import {sheetButton} from '../steps/buttons'
import {holdLongTimers} from '../steps/holdLongTimers'
import {holdReply} from '../steps/holdReply'
import type {Dapp} from '../wallet/Dapp'
import {ADDRESSES, expect, test} from '../walletTest'

const REFUSED = {error: {code: 4001, message: 'User rejected the request.'}}

const row = (page: Page, name: string) => page.getByRole('group', {name})

test('a site gets the account and the chain that the person chose, not the proposed ones', async ({page, wallet}) => {
  const dapp = await wallet.openDapp({dapp: 'club'})
  // Kept as a promise: it settles only after Connect is pressed below, so awaiting it here would
  // hang the test.
  const answer = dapp.request('eth_requestAccounts')
  await expect(row(page, 'Site popularity')).toContainText('Medium')
  await sheetButton(page, 'BNB Chain').click()
  await page.getByText('Ethereum', {exact: true}).click()
  await page.getByRole('button', {name: 'Savings'}).click()
  await page.getByRole('radio', {name: 'Main'}).click()
  await sheetButton(page, 'Connect').click()

  // Elsewhere in these tests a plain press on Connect yields `ADDRESSES.key`, so the seed address
  // proves that picking Main took effect. In the same way 0x1 is Ethereum, not the proposed BNB
  // Chain.
  expect(await answer).toEqual({result: [ADDRESSES.seed]})
  expect(await dapp.request('eth_chainId')).toEqual({result: '0x1'})
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a phishing site is held back until its findings are ignored, and again once it is blocked', async ({
  page,
  wallet,
}) => {
  const dapp = await wallet.openDapp({dapp: 'airdrop'})
  const answer = dapp.request('eth_requestAccounts')
  await expect(page.getByText('Forbidden risks found')).toBeVisible()
  await expect(sheetButton(page, 'Connect')).toBeDisabled()

  // Ignoring this one finding is not enough: the alert stays and Connect remains disabled until
  // Ignore all is pressed.
  await row(page, 'Flagged by Ferno').getByRole('button').click()
  await sheetButton(page, 'Ignore Alert').click()
  await expect(page.getByText('Please process the alert')).toBeVisible()
  await expect(sheetButton(page, 'Connect')).toBeDisabled()
  await sheetButton(page, 'Ignore all').click()
  await expect(sheetButton(page, 'Connect')).toBeEnabled()

  // The mark is set after everything was ignored. It counts as a new finding, so Connect is
  // disabled again and needs a second Ignore all.
  await sheetButton(page, 'No mark').click()
  await page.getByRole('radio', {name: 'Blocked'}).click()
  await expect(row(page, 'My mark')).toContainText('Blocked')
  await expect(sheetButton(page, 'Connect')).toBeDisabled()
  await sheetButton(page, 'Ignore all').click()
  await sheetButton(page, 'Connect').click()
  expect(await answer).toEqual({result: [ADDRESSES.key]})
})

test('checks that failed clear nobody', async ({page, wallet, world}) => {
  const dapp = await wallet.openDapp()
  // Set once the dapp is open, so that the failures meet the connect request and not the loading
  // of the page.
  await world.control.answer({path: '*', status: 500})
  const unchecked = dapp.request('eth_requestAccounts')
  await expect(row(page, 'Risk check by Ferno')).toContainText('Check failed')
  await expect(page.getByText('Flagged by')).toHaveCount(0)
  await expect(sheetButton(page, 'Connect')).toBeDisabled()
  await sheetButton(page, 'Cancel').click()
  expect(await unchecked).toEqual(REFUSED)

  // Here the engine itself rejects, where before only its sources failed. Connect is then missing
  // altogether instead of disabled, and Cancel is still offered.
  await page.evaluate(() => {
    ferno.services.securityEngineService.execute = () => Promise.reject(new Error('Security Engine not init'))
  })
  const unjudged = dapp.request('eth_requestAccounts')
  await expect(page.getByRole('alert').getByText('the result is unknown')).toBeVisible()
  await expect(sheetButton(page, 'Connect')).toHaveCount(0)
  await sheetButton(page, 'Cancel').click()
  expect(await unjudged).toEqual(REFUSED)
})

test('a site that keeps asking can be blocked, for one minute', async ({page, wallet}) => {
  const dapp = await wallet.openDapp()
  const start = Date.now()
  // A fixed time freezes `Date.now()` but lets timers run, so the sheet still animates while the
  // three refusals fall in the same instant.
  await page.clock.setFixedTime(start)
  await refuse(page, dapp, ['Cancel'])
  await refuse(page, dapp, ['Cancel'])
  await refuse(page, dapp, ['Cancel', 'Block Dapp from sending requests for 1 min'])

  // The block lasts 60 seconds. At 59 the request is refused with no button pressed and no sheet
  // left open; at 61 the sheet is back and Connect works.
  await page.clock.setFixedTime(start + 59_000)
  await refuse(page, dapp, [])
  await page.clock.setFixedTime(start + 61_000)
  const answer = dapp.request('eth_requestAccounts')
  await sheetButton(page, 'Connect').click()
  expect(await answer).toEqual({result: [ADDRESSES.key]})
})

/**
 * Presses the named buttons in order and expects the request to end refused with the sheet gone.
 * An empty list means that the refusal must come without anybody pressing.
 */
async function refuse(page: Page, dapp: Dapp, buttons: string[]) {
  const answer = dapp.request('eth_requestAccounts')
  for (const name of buttons) await sheetButton(page, name).click()
  expect(await answer).toEqual(REFUSED)
  await expect(page.getByRole('dialog')).toHaveCount(0)
}

test('over the page of another site a request does not show, and can only be cancelled', async ({page, wallet}) => {
  const dapp = await wallet.openDapp({connected: 'seed'})
  const answer = dapp.request('eth_sign', [ADDRESSES.seed, '0x00'])
  const shown = page.getByRole('dialog').getByRole('alert')
  await expect(shown).toContainText('Ferno blocks eth_sign')
  const otherTab = await page.evaluate(() => ferno.showDapp('https://other.example'))
  await expect(shown).toContainText('no longer in front')
  // Closing the other tab brings the first site back in front, and its request shows again. The
  // tab opened next stays open, so that Cancel is tried while the request is covered.
  await page.evaluate(id => ferno.closeTab(id), otherTab)
  await expect(shown).toContainText('Ferno blocks eth_sign')
  await page.evaluate(() => ferno.showDapp('https://other.example'))
  await expect(shown).toContainText('no longer in front')
  await sheetButton(page, 'Cancel').click()
  expect(await answer).toEqual(REFUSED)
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a network that is offered with a wrong node is corrected and added', async ({page, wallet, world}) => {
  const dapp = await wallet.openDapp()
  await dapp.press('Offer a wrong node')
  await sheetButton(page, 'Connect').click()
  await expect(page.getByLabel('Chain ID')).toHaveValue(String(CUSTOM_CHAIN.id))
  await expect(page.getByLabel('Chain ID')).not.toBeEditable()
  // The sheet that asked to connect has grown to nine tenths of the screen.
  await expect.poll(async () => (await page.getByTestId('sheet').boundingBox())?.y).toBeLessThan(100)
  await sheetButton(page, 'Add').click()
  // The wallet asks the node for its chain id and keeps the form open on a mismatch, which lets
  // the URL be corrected in place.
  await expect(page.getByTestId('network-rpcUrl')).toContainText('RPC does not match the chainID')

  await page.getByLabel('RPC URL').fill(world.rpcUrls[CUSTOM_CHAIN.id] ?? '')
  await sheetButton(page, 'Add').click()
  // 0x7a69 is 31337. The site's last list entry shows that it was told of the new chain, not
  // merely that the network was stored.
  await expect(dapp.frame.locator('li').last()).toHaveText('chainChanged 0x7a69')
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a node that answers after its network was refused leaves what was added since', async ({page, wallet, world}) => {
  const {id, coin} = CUSTOM_CHAIN
  const node = await holdReply(page, `**/rpc/${id}`)
  const dapp = await wallet.openDapp()
  await dapp.press('Add network')
  await sheetButton(page, 'Connect').click()
  await sheetButton(page, 'Add').click()
  // Cancel has to fall while the node's answer is still out, so the test first waits until the
  // request has reached the held route.
  const probe = await node.reached
  await sheetButton(page, 'Cancel').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  // Uses the same chain id as the refused network, so a late write by the refused one would
  // replace or double this entry.
  const own = {id, name: 'My own', nativeTokenSymbol: coin.symbol, rpcUrl: world.rpcUrls[id] ?? ''}
  await page.evaluate(network => ferno.services.customTestnetService.add(network), own)
  await node.release()
  await (await probe.response())?.finished()
  const names = await page.evaluate(async id => {
    const {customTestnetService} = ferno.services
    // One more awaited call for the same chain gives whatever follows the late answer time to run
    // before the list is read.
    await customTestnetService.getGasPrice(id)
    return customTestnetService.getList().map(({name}) => name)
  }, id)
  expect(names).toEqual(['My own'])
})

test.describe('in the moment after an answer', () => {
  test.beforeEach(({page}) => holdLongTimers(page, 500))

  test('the second of two taps does not reach the next request', async ({page, wallet}) => {
    const dapp = await wallet.openDapp()
    await dapp.press('Add network')
    await sheetButton(page, 'Connect').click()
    await expect(sheetButton(page, 'Add')).toBeInViewport({ratio: 1})
    // `force` skips the wait for an enabled button. An ordinary click would hold on until the
    // button accepts presses and so miss the moment that is tested.
    await sheetButton(page, 'Cancel').click({force: true})
    const waiting = await page.evaluate(
      () => ferno.services.notificationService.currentApproval?.data.approvalComponent,
    )
    expect(waiting).toBe('AddChain')
  })
})

test('one press refuses all that a site has queued', async ({page, wallet}) => {
  const dapp = await wallet.openDapp({connected: 'seed'})
  const requests = ['0x61', '0x62', '0x63'].map(text => ({method: 'personal_sign', params: [text, ADDRESSES.seed]}))
  const codes = dapp.frame.locator('body').evaluate((_, requests) => {
    const ask = (request: unknown) => Object(window).ethereum.request(request)
    // Each request catches its own rejection and yields the code. Otherwise `Promise.all` would
    // reject at the first refusal and hide the other two.
    return Promise.all(requests.map(request => ask(request).catch(({code}: {code: number}) => code)))
  }, requests)
  // All three must be queued before Cancel, as the next button names their number.
  await page.waitForFunction(() => ferno.services.notificationService.approvals.length === 3)
  await sheetButton(page, 'Cancel').click()
  await sheetButton(page, 'Cancel all 3 requests from Dapp').click()
  expect(await codes).toEqual([4001, 4001, 4001])
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

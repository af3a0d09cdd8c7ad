/*
 * Runs two dapps, shop and club, in a wallet page served for the test, and follows requests from a
 * dapp's button through the wallet's sheets to the dapp's output. The `dapps` fixture prepares the
 * wallet, imports one key and opens both pages; tests then work through the helpers at the end. A
 * dapp shows its latest result in `output` and the events it heard as `li` items, and most checks
 * read these. Payments and signatures are also checked outside the wallet.
 */
import type {FrameLocator, Page} from '@playwright/test'
import {createPublicClient, http, recoverMessageAddress} from 'viem'
import {privateKeyToAccount} from 'viem/accounts'
import {PAYMENT, TEXT} from '../local-network/dapps/pages/samples'
import {localSettings} from '../scripts/localSettings'
import {serveRoot} from './serveRoot'
import {test as base, expect} from './test'

const KEY = '0xac0974bec39a17e36ba4a6b4d238ff944bacb478cbed5efcae784d7bf4f2ff80'
const {address} = privateKeyToAccount(KEY)
/**
 * Events carry the address in lower case, while the answer to a connection keeps the mixed case
 * that viem gives.
 */
const CONNECTED = `accountsChanged ["${address.toLowerCase()}"]`
/** The sheet proposes the chain that is recommended for the club. */
const CLUB_CONNECTED = [CONNECTED, 'chainChanged 0x38']

interface Dapps {
  shop: FrameLocator
  club: FrameLocator
  /** Brings one of them to the front. */
  show(dapp: 'shop' | 'club'): Promise<void>
}

/** Two dapps are open, the club in front, in a wallet with one account. */
const test = base.extend<{dapps: Dapps}>({
  // A sheet on its way up runs away from the mouse.
  contextOptions: {reducedMotion: 'reduce'},
  dapps: async ({page, world}, use) => {
    const [shop = '', club = ''] = world.dappUrls
    const app = await serveRoot('dapps', localSettings(world))
    await page.goto(app.url)
    // The page sets `wallet` while its scripts run, so calls made before that would fail.
    await page.waitForFunction(() => globalThis.wallet !== undefined)
    await page.evaluate(async key => {
      // The unlocking comes before the import, which needs an open keyring to add the key to.
      await wallet.apisLock.tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
      await wallet.importPrivateKey(key)
    }, KEY)
    // The page opened last is in front, so this order leaves the club there.
    for (const url of [shop, club]) {
      await page.getByLabel('Address').fill(url)
      await page.getByRole('button', {name: 'Open'}).click()
    }
    const frame = (url: string) => page.getByTestId(url).frameLocator('iframe')
    // The button is named after the host with its port, while the frame is found by the full URL.
    const show = (dapp: 'shop' | 'club') =>
      page.getByRole('button', {name: new URL({shop, club}[dapp]).host, exact: true}).click()
    // The test runs inside `use`; the line after it is the clean-up.
    await use({shop: frame(shop), club: frame(club), show})
    await app.close()
  },
})

test('a dapp connects, signs, pays and hears what changes', async ({page, world, dapps: {shop, club, show}}) => {
  const events = shop.locator('li')
  await show('shop')
  await press(shop, 'Connect')
  await sheetButton(page, 'Connect').click()
  await expect(result(shop)).toHaveText(JSON.stringify([address]))
  await press(shop, 'Connect')
  await expect(result(shop)).toHaveText(JSON.stringify([address]))
  await expect(events).toHaveText([CONNECTED])

  await press(shop, 'Sign text')
  await sheetButton(page, 'Sign').click()
  await sheetButton(page, 'Confirm').click()
  await expect(result(shop)).toHaveText(/^0x/)
  const signature = (await result(shop).textContent()) as `0x${string}`
  // The signer is worked out from the text and the signature alone, so a signature over another
  // text or by another key gives a different address.
  expect(await recoverMessageAddress({message: TEXT, signature})).toBe(address)

  // This client asks the node directly, so the payment is confirmed without relying on what the
  // wallet reports.
  const node = createPublicClient({transport: http(world.rpcUrls[1])})
  await world.control.fund({address, amount: 10n ** 18n})
  // Only the difference is checked later, so it does not matter what the payee already owned.
  const before = await node.getBalance({address: PAYMENT.to})
  await press(shop, 'Send coins')
  // The three buttons appear one after another, and each click waits for its own.
  for (const name of ['Ignore all', 'Sign', 'Confirm']) await sheetButton(page, name).click()
  await expect(result(shop)).toHaveText(/^0x[0-9a-f]{64}$/)
  const hash = (await result(shop).textContent()) as `0x${string}`
  // The hash arrives before the payment is in a block. Waiting for the receipt keeps the balance
  // below from being read too early.
  expect((await node.waitForTransactionReceipt({hash})).status).toBe('success')
  expect(await node.getBalance({address: PAYMENT.to})).toBe(before + PAYMENT.value)

  await press(shop, 'Switch chain')
  // The page shows the chain in decimal and the event in hex: 0x38 is 3 × 16 + 8 = 56.
  await expect(result(shop)).toHaveText('56')
  await page.evaluate(async () => {
    await wallet.apisLock.setupWalletPassword('my password')
    await wallet.apisLock.lockWallet()
  })
  // A list given to `toHaveText` must match in full and in order, so a repeated or extra event
  // fails as well. Locking reaches the dapp as an empty list of accounts.
  await expect(events).toHaveText([CONNECTED, 'chainChanged 0x38', 'accountsChanged []'])
  await page.evaluate(() => wallet.apisLock.unlockWalletWithUpdateUnlockTime('my password'))
  await expect(events).toHaveText([CONNECTED, 'chainChanged 0x38', 'accountsChanged []', CONNECTED])
  // The club was open all along but never connected, so none of this may reach it.
  await expect(club.locator('li')).toHaveCount(0)
})

test('what is refused says why, and a page out of sight asks nothing', async ({page, dapps: {shop, club, show}}) => {
  await press(club, 'Connect')
  await expect(sheetButton(page, 'Cancel')).toBeVisible()
  expect(await fail(club, 'eth_requestAccounts')).toBe('-32001 Already processing connect. Please wait.')
  await sheetButton(page, 'Cancel').click()
  await expect(result(club)).toHaveText(/^error 4001 .*User rejected the request\.$/)

  expect(await fail(club, 'toString')).toContain('-32601 method [toString]')
  expect(await fail(club, 'eth_getProof')).toContain('4100 ')
  // The club is in front at this point, so the shop is refused without a sheet. After
  // `show('shop')` the same holds the other way round.
  expect(await fail(shop, 'eth_requestAccounts')).toBe('4001 Not Allowed')
  await show('shop')
  expect(await fail(club, 'eth_requestAccounts')).toBe('4001 Not Allowed')
})

test('an answer does not reach the page that follows the one that asked', async ({page, dapps: {club}}) => {
  await press(club, 'Connect')
  await expect(sheetButton(page, 'Connect')).toBeVisible()
  // The sheet lies over the page, which moves on by itself.
  await club.getByText('Second page').dispatchEvent('click')
  await expect(result(club)).toBeEmpty()
  const body = club.locator('body')
  await body.evaluate(() => {
    // The set lives on the window of the second page, so it records only what arrives after the
    // move.
    const ids = Object.assign(window, {askedBy: new Set<string>()}).askedBy
    window.addEventListener('message', ({data}) => data.data.id && ids.add(data.data.id.split('-')[0]))
  })
  // The consent was asked for by the first page but is given after that page has left. The new
  // page hears the events of the connection, yet the answer itself must not turn up there.
  await sheetButton(page, 'Connect').click()
  await expect(club.locator('li')).toHaveText(CLUB_CONNECTED)
  await press(club, 'Connect')
  await expect(result(club)).toContainText('0x')
  // Only the second page's own prefix may be in the set; an answer meant for the first page would
  // make it two.
  expect(await body.evaluate(() => Object(window).askedBy.size)).toBe(1)
})

test('a hidden page warms the web view up, is answered, and goes', async ({page, dapps: _open}) => {
  // The page is gone too soon to be asked what it heard.
  await page.addInitScript(() => {
    const {postMessage} = MessagePort.prototype
    const sent: string[] = Object.assign(window, {sent: []}).sent
    MessagePort.prototype.postMessage = function (message: unknown) {
      sent.push(JSON.stringify(message))
      postMessage.call(this, message)
    }
  })
  // An init script takes effect from the next load, so the wallet has to start again with the
  // recorder in place.
  await page.reload()
  const answer = {name: 'ferno-provider', data: {id: '-999', jsonrpc: '2.0', result: true}}
  await page.waitForFunction(text => Object(window).sent.includes(text), JSON.stringify({message: answer}))
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('a thousand different reads at once are each answered to their own caller', async ({dapps: {club}}) => {
  const wrong = await club.locator('body').evaluate(async () => {
    // The contract at this address returns what it is sent.
    const to = `0x${'4'.padStart(40, '0')}`
    const texts = Array.from({length: 1000}, (_, index) => `0x${index.toString(16).padStart(64, '0')}`)
    const read = (data: string) => Object(window).ethereum.request({method: 'eth_call', params: [{to, data}, 'latest']})
    // `Promise.all` keeps the order of the texts whatever order the answers come in, so equal
    // indexes belong together. One refused read fails the whole test.
    const answers = await Promise.all(texts.map(read))
    return texts.filter((text, index) => answers[index] !== text)
  })
  expect(wrong).toEqual([])
})

test('a page that writes its document anew keeps its wallet', async ({dapps: {club}}) => {
  const chainId = await club.locator('html').evaluate(() => {
    document.open()
    document.write('<p>Something else')
    document.close()
    return Object(window).ethereum.request({method: 'eth_chainId'})
  })
  expect(chainId).toBe('0x1')
})

test('the sheet below a dapp leads back through its pages', async ({page, dapps: {club}}) => {
  await club.getByText('Second page').click()
  await expect(page.getByText(/\/second$/)).toBeVisible()
  await page.getByRole('button', {name: 'More'}).click()
  // Names match by part unless `exact` is set, so other buttons whose name contains these letters
  // would count too.
  await page.getByRole('button', {name: 'Back', exact: true}).click()
  await expect(page.getByText(/\/second$/)).toBeHidden()
  await page.getByRole('button', {name: 'Forward'}).click()
  await expect(page.getByText(/\/second$/)).toBeVisible()
})

test('a frame inside a dapp neither speaks for it nor hears what it is told', async ({page, world, dapps: {club}}) => {
  await press(club, 'Connect')
  await sheetButton(page, 'Connect').click()
  await expect(result(club)).toContainText('0x')

  const [hostile = ''] = world.dappUrls
  await club.locator('body').evaluate((body, src) => {
    body.append(Object.assign(document.createElement('iframe'), {src, title: 'hostile'}))
  }, hostile)
  const frame = club.frameLocator('[title=hostile]')
  const heard = await frame.locator('body').evaluateHandle(() => {
    const messages: unknown[] = []
    window.addEventListener('message', ({data}) => messages.push(data))
    const request = {name: 'ferno-provider', data: {id: 1, jsonrpc: '2.0', method: 'eth_accounts', params: []}}
    const event = {name: 'ferno-provider', data: {method: 'ferno_accountsChanged', params: ['0xbad']}}
    // The loop climbs until a window is its own parent. From here it takes two rounds, first to
    // the club and then to the wallet's page, and each round posts three messages and one port.
    for (let target: Window = window; target !== target.parent; target = target.parent) {
      for (const message of [request, JSON.stringify(request), event]) target.parent.postMessage(message, '*')
      const {port2} = new MessageChannel()
      target.parent.postMessage('ferno-web-view', '*', [port2])
    }
    // The object may be absent in a frame, hence the optional call.
    window.ReactNativeWebView?.postMessage(JSON.stringify(request))
    return messages
  })
  await press(club, 'Connect')
  await press(club, 'Switch chain')
  await expect(result(club)).toHaveText('1')
  // This is read only after the club has had its answers and events, so an empty list shows that
  // they were not sent to the inner frame as well.
  expect(await heard.jsonValue()).toEqual([])
  // The made-up `0xbad` accounts would appear as an extra item here.
  await expect(club.locator('li')).toHaveText([...CLUB_CONNECTED, 'chainChanged 0x1'])
})

const press = (dapp: FrameLocator, name: string) => dapp.getByRole('button', {name}).click()

/** Code and message with which the wallet refuses. */
function fail(dapp: FrameLocator, method: string): Promise<string> {
  // The error is caught inside the page because its `code` would not survive the way out of
  // `evaluate`. A request that succeeds gives `answered …`, which matches none of the expected
  // refusals.
  return dapp.locator('body').evaluate(async (_, method) => {
    try {
      return `answered ${await Object(window).ethereum.request({method})}`
    } catch (error) {
      const {code, message} = Object(error)
      return `${code} ${message}`
    }
  }, method)
}

/**
 * Looking only inside a dialog leaves out buttons of the same name elsewhere in the wallet, and
 * `exact` keeps `Sign` from matching a longer name.
 */
const sheetButton = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', {name, exact: true})

const result = (dapp: FrameLocator) => dapp.locator('output')

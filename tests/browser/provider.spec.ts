/*
 * Drives a dapp inside the wallet's browser and checks, from the dapp's side, which answers and
 * events reach it. `page` holds the wallet and its sheets and `club.frame` holds the dapp, so a
 * connection asked for in one is granted in the other. Code passed to `evaluate` runs in the
 * browser and sees only its arguments. What a later step needs is therefore left on `window` or
 * kept behind a handle.
 */
import {sheetButton} from '../steps/buttons'
import {expect, test} from '../walletTest'

/** The sheet proposes the chain that is recommended for the club. */
const CLUB_CONNECTED = [/^accountsChanged \["0x/, 'chainChanged 0x38']

test('what is refused says why, and nobody is asked for a page that has gone', async ({page, wallet}) => {
  const club = await wallet.openDapp({dapp: 'club'})
  expect(await club.request('toString')).toMatchObject({error: {code: -32601}})
  expect(await club.request('eth_getProof')).toMatchObject({error: {code: 4100}})
  await club.press('Connect')
  await expect(sheetButton(page, 'Connect')).toBeVisible()
  // The visible button above shows that the first request is still open, so this second one is
  // sure to meet it.
  expect(await club.request('eth_requestAccounts')).toEqual({
    error: {code: -32001, message: 'Already processing connect. Please wait.'},
  })

  // The sheet lies over the page, which moves on by itself.
  await club.frame.getByText('Second page').dispatchEvent('click')
  await expect(club.result).toBeEmpty()
  const body = club.frame.locator('body')
  await body.evaluate(() => {
    // Only the part of an id before the dash is kept, so several answers to one asker count once.
    // Messages without an id are passed over.
    const ids = Object.assign(window, {askedBy: new Set<string>()}).askedBy
    window.addEventListener('message', ({data}) => data.data.id && ids.add(data.data.id.split('-')[0]))
  })
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await club.press('Connect')
  await sheetButton(page, 'Connect').click()
  await expect(club.frame.locator('li')).toHaveText(CLUB_CONNECTED)
  await expect(club.result).toContainText('0x')
  // A size of one says two things: an answer was heard, and none carried another asker's prefix.
  expect(await body.evaluate(() => Object(window).askedBy.size)).toBe(1)
})

test('a hidden page warms the web view up, is answered, and goes', async ({page, wallet}) => {
  // The page is gone too soon to be asked what it heard.
  await page.addInitScript(() => {
    const {postMessage} = MessagePort.prototype
    const sent: string[] = Object.assign(window, {sent: []}).sent
    // This has to be a `function`, because `this` must be the port that was called. The message is
    // still sent on, or the web view would never get its answer.
    MessagePort.prototype.postMessage = function (message: unknown) {
      sent.push(JSON.stringify(message))
      postMessage.call(this, message)
    }
  })
  await wallet.reload()
  const answer = {name: 'ferno-provider', data: {id: '-999', jsonrpc: '2.0', result: true}}
  // The texts are compared whole, so the order of the keys in `answer` matters.
  await page.waitForFunction(text => Object(window).sent.includes(text), JSON.stringify({message: answer}))
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('a thousand reads at once each reach their caller, and a page written anew keeps its wallet', async ({wallet}) => {
  const club = await wallet.openDapp({dapp: 'club'})
  const wrong = await club.frame.locator('body').evaluate(async () => {
    // The contract at this address returns what it is sent.
    const to = `0x${'4'.padStart(40, '0')}`
    // Index 255 becomes `0x`, 62 zeros and `ff`. Each text differs from the others, so an answer
    // given to the wrong caller shows up.
    const texts = Array.from({length: 1000}, (_, index) => `0x${index.toString(16).padStart(64, '0')}`)
    const read = (data: string) => Object(window).ethereum.request({method: 'eth_call', params: [{to, data}, 'latest']})
    const answers = await Promise.all(texts.map(read))
    return texts.filter((text, index) => answers[index] !== text)
  })
  expect(wrong).toEqual([])

  // `document.open` drops the document's nodes and event listeners while the window stays, and the
  // provider has to answer even after that.
  const chainId = await club.frame.locator('html').evaluate(() => {
    document.open()
    document.write('<p>Something else')
    document.close()
    return Object(window).ethereum.request({method: 'eth_chainId'})
  })
  expect(chainId).toBe('0x1')
})

test('a frame inside a dapp neither speaks for it nor hears what it is told', async ({page, world, wallet}) => {
  const club = await wallet.openDapp({dapp: 'club'})
  await club.press('Connect')
  await sheetButton(page, 'Connect').click()
  await expect(club.result).toContainText('0x')

  const [hostile = ''] = world.dappUrls
  await club.frame.locator('body').evaluate((body, src) => {
    body.append(Object.assign(document.createElement('iframe'), {src, title: 'hostile'}))
  }, hostile)
  const frame = club.frame.frameLocator('[title=hostile]')
  // The handle points at the live array, so reading it at the end includes messages that arrive
  // after this call has returned.
  const heard = await frame.locator('body').evaluateHandle(() => {
    const messages: unknown[] = []
    window.addEventListener('message', ({data}) => messages.push(data))
    const request = {name: 'ferno-provider', data: {id: 1, jsonrpc: '2.0', method: 'eth_accounts', params: []}}
    const event = {name: 'ferno-provider', data: {method: 'ferno_accountsChanged', params: ['0xbad']}}
    for (let target: Window = window; target !== target.parent; target = target.parent) {
      for (const message of [request, JSON.stringify(request), event]) target.parent.postMessage(message, '*')
      const {port2} = new MessageChannel()
      target.parent.postMessage('ferno-web-view', '*', [port2])
    }
    window.ReactNativeWebView?.postMessage(JSON.stringify(request))
    return messages
  })
  await club.press('Connect')
  await club.press('Switch chain')
  await expect(club.result).toHaveText('1')
  expect(await heard.jsonValue()).toEqual([])
  await expect(club.frame.locator('li')).toHaveText([...CLUB_CONNECTED, 'chainChanged 0x1'])
})

/*
 * Exercises custom networks from both ends: the screen that adds, edits and deletes them, and the
 * selector sheet that offers them for picking. Steps go through the visible controls, while
 * `storedNames` asks the wallet's own service what was really kept. The selector is opened
 * directly through `openSelector`, whose returned function reports the picks made so far. Nodes
 * are local, so a test can hold back a reply or serve a wrong one.
 */
import {createServer} from 'node:http'
import type {Page} from '@playwright/test'
import type {ChainSelectorProps} from '@/core/foundation/sheets/ChainSelectorProps'
import {button} from '../steps/buttons'
import {holdLongTimers} from '../steps/holdLongTimers'
import {holdReply} from '../steps/holdReply'
import {pressBackdrop} from '../steps/pressBackdrop'
import {ADDRESSES, expect, test} from '../walletTest'

const PLAY = 31337

const field = (page: Page, name: string) => page.getByRole('textbox', {name})
const storedNames = (page: Page) =>
  page.evaluate(() => ferno.services.customTestnetService.getList().map(({name}) => name))

/** Gives the chains that are picked. The sheet stays open. */
async function openSelector(page: Page, props: Partial<ChainSelectorProps>) {
  // `onChange` is a function and has to be made inside the page. The handle keeps its array there,
  // and each call of the returned function reads the array as it is by then.
  const picked = await page.evaluateHandle(props => {
    const chains: string[] = []
    ferno.openSheet('SELECT_CHAIN_WITH_SUMMARY', {...props, onChange: (chain: string) => chains.push(chain)})
    return chains
  }, props)
  return () => picked.jsonValue()
}

async function swipeLeft(page: Page, name: RegExp) {
  const row = button(page, name)
  // The hover position counts from the row's corner but `mouse.move` counts from the viewport's,
  // which is why the box is needed. The drag runs from 300 to 150 within the row, 150 pixels to
  // the left, in ten steps so that it arrives as a movement and not as one jump.
  await row.hover({position: {x: 300, y: 30}})
  const box = await row.boundingBox()
  if (!box) throw new Error('the row is not shown')
  await page.mouse.down()
  await page.mouse.move(box.x + 150, box.y + 30, {steps: 10})
  await page.mouse.up()
}

test('a network of the public list is added, found after a restart, edited and deleted', async ({page, wallet}) => {
  await wallet.open('CustomTestnet')
  await button(page, 'Add Custom Network').click()
  await button(page, 'Quick Add from Chainlist').click()
  await button(page, /^Ethereum/).click()
  await page.getByRole('tooltip').getByText('Ferno already supports this chain').click()
  await field(page, 'Search by network name or ID').fill('play')
  await expect(button(page, /^Ethereum/)).toBeHidden()
  await button(page, /^Play Network/).click()
  await expect(field(page, 'Chain ID')).toHaveValue(String(PLAY))
  await button(page, 'Confirm').click()
  await expect(button(page, /^Play Network/)).toContainText('Currency: PLAY')
  await expect(field(page, 'Chain ID')).toBeHidden()

  await wallet.reload()
  // After the reload the network can only come from storage. Its key in the selector is
  // `CUSTOM_31337`, the prefix and the chain ID.
  await openSelector(page, {value: `CUSTOM_${PLAY}`})
  await expect(page.getByRole('radio', {name: 'Play Network'})).toBeChecked()
  await pressBackdrop(page)

  await wallet.open('CustomTestnet')
  await button(page, /^Play Network/).click()
  // The ID stays fixed while a network is edited; only its other details can change.
  await expect(field(page, 'Chain ID')).not.toBeEditable()
  await field(page, 'Network Name').fill('Playground')
  await button(page, 'Confirm').click()
  await expect(field(page, 'Chain ID')).toBeHidden()
  expect(await storedNames(page)).toEqual(['Playground'])

  await swipeLeft(page, /^Playground/)
  await button(page, 'Delete Playground').click()
  await expect(page.getByText('No custom network')).toBeVisible()
  expect(await storedNames(page)).toEqual([])
})

test.describe('while a node takes its time', () => {
  test.beforeEach(({page}) => holdLongTimers(page, 6000))

  test('a network whose sheet is closed before its node answers is saved, and closes no other sheet', async ({
    page,
    wallet,
    world,
  }) => {
    await wallet.open('CustomTestnet')
    await button(page, 'Add Custom Network').click()
    await button(page, 'Quick Add from Chainlist').click()
    await button(page, /^Play Network/).click()
    // The hold is set before Confirm, so that the question to the node cannot slip past it.
    const answer = await holdReply(page, world.rpcUrls[PLAY] ?? '')
    await button(page, 'Confirm').click()
    // Closing the sheet earlier could cancel the work before the node was asked, and the test
    // would then cover a different case.
    await answer.reached
    await button(page, 'Cancel').click()
    await expect(field(page, 'Network Name')).toBeHidden()
    await button(page, 'Add Custom Network').click()
    await field(page, 'Network Name').fill('Another')
    await answer.release()
    // Saving goes on after the reply is let go, so the store is polled instead of being read once.
    await expect.poll(() => storedNames(page)).toEqual(['Play Network'])
    // Typing into the second sheet after the save shows that it is still open, and the name
    // entered before is still there.
    await field(page, 'Currency Symbol').fill('OWN')
    await expect(field(page, 'Network Name')).toHaveValue('Another')
    await button(page, 'Cancel').click()
    await expect(button(page, /^Play Network/)).toBeVisible()
  })
})

test('a network that is refused says why at the field, and is not stored', async ({page, wallet, world}) => {
  // Any path but `/silent` gets a web page where a node's reply is expected, and `/silent` gets no
  // reply at all. The headers let the wallet read the page across origins, so the refusal comes
  // from its content and not from the browser's own block.
  const website = createServer((request, response) => {
    const headers = {'access-control-allow-origin': '*', 'access-control-allow-headers': '*'}
    if (request.url !== '/silent') response.writeHead(200, {...headers, 'content-type': 'text/html'}).end('<h1>Hi</h1>')
  })
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  await new Promise<void>(resolve => website.listen(0, '127.0.0.1', resolve))
  const address = website.address()
  const site = `http://127.0.0.1:${typeof address === 'object' && address?.port}`

  await page.setViewportSize({width: 360, height: 640})
  await wallet.open('CustomTestnet')
  await button(page, 'Add Custom Network').click()
  await field(page, 'Network Name').fill('Mine')
  await field(page, 'Currency Symbol').fill('MINE')
  // Each case reaches a different check. In the third, the node of chain 1 answers properly but
  // the form says 31337; in the last, ID and node agree and the ID itself is refused.
  const cases = [
    {id: PLAY, url: 'my node', at: 'rpcUrl', message: 'Please enter a valid URL'},
    {id: PLAY, url: site, at: 'rpcUrl', message: 'RPC invalid or currently unavailable'},
    {id: PLAY, url: world.rpcUrls[1], at: 'rpcUrl', message: 'RPC does not match the chainID'},
    {id: PLAY, url: `${site}/silent`, at: 'rpcUrl', message: 'RPC invalid or currently unavailable'},
    {id: 1, url: world.rpcUrls[1], at: 'id', message: 'Chain already integrated by Ferno Wallet'},
  ]
  for (const {id, url = '', at, message} of cases) {
    await field(page, 'Chain ID').fill(String(id))
    await field(page, 'RPC URL').fill(url)
    await button(page, 'Confirm').click()
    // The window was made small above, so a message that is present but scrolled out of sight
    // fails here.
    await expect(page.getByTestId(`network-${at}`).getByText(message)).toBeInViewport()
  }
  // The request to `/silent` is still open and would keep the server from closing.
  website.closeAllConnections()
  website.close()
  expect(await storedNames(page)).toEqual([])

  await button(page, 'Cancel').click()
  await expect(field(page, 'Chain ID')).toBeHidden()
  await button(page, 'Add Custom Network').click()
  // The exact text shows that the message from the last case has gone from the reopened form.
  await expect(page.getByTestId('network-id')).toHaveText('Chain ID')
  await expect(field(page, 'Chain ID')).toHaveValue('')
})

// `wallet` is named although it is unused, because Playwright sets up only the fixtures that a
// test asks for.
test('an open selector lists a network as soon as it is added', async ({page, wallet: _, world}) => {
  const picked = await openSelector(page, {excludeChains: ['BSC']})
  await expect(page.getByRole('radio')).toHaveText(['Ethereum'])
  await page.getByRole('tab', {name: 'Custom Network'}).click()
  await expect(page.getByText('No Custom Network')).toBeVisible()
  const network = {id: PLAY, name: 'Mine', nativeTokenSymbol: 'MINE', rpcUrl: world.rpcUrls[PLAY] ?? ''}
  await page.evaluate(network => ferno.apiCustomTestnet.addCustomTestnet(network), network)
  await page.getByRole('radio', {name: 'Mine'}).click()
  expect(await picked()).toEqual([`CUSTOM_${PLAY}`])
})

test('a selector shows balances, and gives only chains that its opener can take', async ({page, wallet: _}) => {
  const rows = page.getByRole('radio')
  await page.waitForFunction(it => ferno.getBalance(it), ADDRESSES.seed)
  // `supportChains` does not hide the other chains. BNB is listed, but pressing it only explains
  // itself, so `picked` ends up with ETH alone.
  const picked = await openSelector(page, {account: {address: ADDRESSES.seed}, supportChains: ['ETH']})
  await expect(rows).toHaveText([/^Ethereum\$\d/, /^BNB/])
  await rows.last().click()
  await page.getByRole('tooltip').getByText('Not supported').click()
  await rows.first().click()
  expect(await picked()).toEqual(['ETH'])

  await button(page, 'Search Chain').click()
  // The search ignores the leading space and the case of the letters. With the `x` added the text
  // is ` bnbx`, which matches nothing.
  await page.keyboard.type(' bnb')
  await expect(rows).toHaveText([/^BNB/])
  await page.keyboard.type('x')
  await expect(page.getByText('No Chains')).toBeVisible()
  await button(page, 'Cancel').click()
  await expect(rows).toHaveCount(2)
})

test('a selector for all addresses shows their sum as soon as the home does', async ({page, wallet: _}) => {
  await expect(page.getByTestId('home-total')).toHaveText(/^\$170,/)
  await openSelector(page, {needAllAddresses: true})
  await expect(page.getByRole('radio')).toHaveText([/^Ethereum\$122,/, /^BNB Chain\$44,/])
})

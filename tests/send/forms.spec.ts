import type {Page, Route} from '@playwright/test'
import {type Address, createPublicClient, erc20Abi, erc721Abi, http, parseAbi, parseEther} from 'viem'
import {CUSTOM_CHAIN} from '../../local-network/chain/catalog'
import {CONTRACTS} from '../../local-network/chain/operator'
import {NAMES, PARTIES} from '../../local-network/chain/parties'
import {shownButton} from '../steps/buttons'
import {holdRecipientCheck} from '../steps/holdRecipientCheck'
import {holdReply} from '../steps/holdReply'
import {outlastDoubleTap} from '../steps/outlastDoubleTap'
import type {World} from '../wallet/startWorld'
import {ADDRESSES, expect, test} from '../walletTest'

const PASSWORD = 'correct horse'
const ALICE = NAMES['alice.eth'] ?? '0x'
const erc1155Abi = parseAbi(['function balanceOf(address owner, uint256 id) view returns (uint256)'])

// The form starts with the richest address as its sender: the private key's.
test.use({walletOptions: {password: PASSWORD}})

const sheet = (page: Page) => page.getByRole('dialog').last()
const inSheet = (page: Page, name: string) => sheet(page).getByRole('button', {name, exact: true})
const amountField = (page: Page) => page.getByRole('textbox', {name: 'Amount'}).visible()
const tokenField = (page: Page) => page.getByTestId('token-send').visible()
const route = (page: Page) => page.evaluate(() => ferno.currentRoute())
const nodeOf = (world: World, chainId = 1) => createPublicClient({transport: http(world.rpcUrls[chainId])})
const dollarsOf = (world: World, owner: Address) =>
  nodeOf(world).readContract({address: CONTRACTS.dollar, abi: erc20Abi, functionName: 'balanceOf', args: [owner]})

async function givePassword(page: Page) {
  await page.locator('input[type=password]').fill(PASSWORD)
  await inSheet(page, 'Confirm').click()
}

async function confirm(page: Page) {
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await shownButton(page, 'Confirm').click()
  await givePassword(page)
}

async function signInFull(page: Page) {
  await inSheet(page, 'Sign').click()
  await inSheet(page, 'Confirm').click()
}

/** From the recipient picker to the form, past the risks. */
async function enterRecipient(page: Page, text: string, address: string) {
  await shownButton(page, 'Enter Address').click()
  await page.getByRole('textbox', {name: /^Enter Address/}).fill(text)
  if (text !== address) await expect(shownButton(page, address)).toBeVisible()
  await shownButton(page, 'Confirm').click()
  await sheet(page).getByRole('checkbox').click()
  await outlastDoubleTap(inSheet(page, 'Confirm'))
  await inSheet(page, 'Confirm').click()
  await expect(page.getByRole('heading', {name: 'Enter the Password to Confirm'})).toBeVisible()
  await givePassword(page)
  // The card reads the recipient's balance, at which the local network gives it play money.
  await expect(page.getByText(/^\$[\d,]{6,}$/).visible()).toHaveCount(1)
}

async function pickToken(page: Page, symbol: string) {
  await tokenField(page).click()
  await page.getByTestId('token-choice').filter({hasText: symbol}).first().click()
}

test('a coin goes to a name, at a known cost and once in spite of a double tap; a token goes to a risky address', async ({
  page,
  wallet,
  world,
}) => {
  await holdRecipientCheck(page)
  await wallet.reload()
  const node = nodeOf(world)
  await wallet.open('SendTo')
  await enterRecipient(page, 'alice.eth', ALICE)
  const sentBefore = await node.getTransactionCount({address: ADDRESSES.key})
  const coinsBefore = await node.getBalance({address: ALICE})
  await expect(tokenField(page)).toContainText('ETH')
  await amountField(page).fill('999999')
  await expect(page.getByText(/^Insufficient balance: /)).toBeVisible()
  await expect(shownButton(page, 'Confirm')).toBeDisabled()

  const simulations: Route[] = []
  await page.route('**/pre_exec_tx', route => void simulations.push(route), {times: 1})
  await amountField(page).fill('0.123456789012345678')
  await expect.poll(() => simulations.length).toBe(1)
  await expect(shownButton(page, 'Confirm')).toBeDisabled()
  await simulations[0]?.continue()
  await expect(shownButton(page, 'Confirm')).toBeEnabled()
  await shownButton(page, 'Confirm').evaluate((it: HTMLElement) => [it.click(), it.click()])
  await page.locator('input[type=password]').fill(PASSWORD)
  await inSheet(page, 'Confirm').dblclick()
  await expect(shownButton(page, /^-0\.1235 ETH/)).toBeVisible()
  await expect(amountField(page)).toHaveValue('')
  await expect.poll(() => node.getBalance({address: ALICE})).toBe(coinsBefore + 123456789012345678n)
  await expect(shownButton(page, /^-0\.1235 ETH/)).toContainText('Succeeded')

  await shownButton(page, 'Change recipient').click()
  await expect(shownButton(page, /0xa11ce0.*Sent/i)).toBeVisible()
  await enterRecipient(page, PARTIES.scammer, PARTIES.scammer)
  const dollarsBefore = await dollarsOf(world, PARTIES.scammer)
  await amountField(page).fill('1')
  await pickToken(page, 'PUSD')
  await expect(amountField(page)).toHaveValue('')
  await expect(amountField(page)).toBeFocused()
  await amountField(page).fill('1.0000019')
  await confirm(page)
  await expect.poll(() => dollarsOf(world, PARTIES.scammer)).toBe(dollarsBefore + 1_000_001n)
  await expect(shownButton(page, /^-1 PUSD/)).toContainText('Succeeded')
  await expect(page.getByRole('alert')).toHaveText('Scam address flagged by Ferno')
  expect(await node.getTransactionCount({address: ADDRESSES.key})).toBe(sentBefore + 2)
})

test('a form that is opened again shows the payment that is being pushed, and offers no other', async ({
  page,
  wallet,
  world,
}) => {
  const params = {toAddress: ADDRESSES.seed2, chainEnum: 'ETH', tokenId: CONTRACTS.dollar}
  const before = await dollarsOf(world, ADDRESSES.seed2)
  await wallet.open('Send', params)
  const push = await holdReply(page, '**/wallet/submit_tx')
  await amountField(page).fill('5')
  await confirm(page)
  await push.reached
  await page.evaluate(() => ferno.backToHome())
  await wallet.open('Send', params)
  await expect(shownButton(page, /^-5 PUSD/)).toContainText('Pending')
  await expect(amountField(page)).not.toBeEditable()
  await expect(shownButton(page, 'Confirm')).toBeDisabled()
  await push.release()
  await expect(shownButton(page, /^-5 PUSD/)).toContainText('Succeeded')
  await expect(amountField(page)).toBeEditable()
  expect(await dollarsOf(world, ADDRESSES.seed2)).toBe(before + 5_000_000n)
})

test('Max sends all of a token, and all of a coin but the fee of the chosen level', async ({page, wallet, world}) => {
  const node = nodeOf(world)
  await wallet.open('MultiSend', {toAddress: ADDRESSES.seed2, chainEnum: 'ETH', tokenId: CONTRACTS.dollar})
  await amountField(page).fill('5')
  await page.getByTestId('sender').click()
  await page.getByRole('radio', {name: /^Main/}).click()
  await expect(amountField(page)).toHaveValue('')
  await shownButton(page, 'MAX').click()
  await confirm(page)
  await expect.poll(() => dollarsOf(world, ADDRESSES.seed)).toBe(0n)
  await expect(shownButton(page, 'Balance: 0')).toBeVisible()

  await pickToken(page, 'ETH')
  const balance = await node.getBalance({address: ADDRESSES.seed})
  const levels = await page.evaluate(() => ferno.openapi.gasMarketV2({chainId: 'eth'}))
  const price = BigInt(levels.find(({level}) => level === 'fast')?.price ?? 0)
  await shownButton(page, 'MAX').click()
  await page.getByRole('radio', {name: /^Instant/}).click()
  await inSheet(page, 'Confirm').click()
  await confirm(page)
  await expect.poll(() => node.getBalance({address: ADDRESSES.seed})).toBeLessThan(21_000n * price)
  const {transactions} = await node.getBlock({includeTransactions: true})
  expect(transactions).toMatchObject([{value: balance - 21_000n * price, gas: 21_000n, gasPrice: price}])
})

test('a token is not paid a hundredfold when all answers of the server give it two decimals too many', async ({
  page,
  wallet,
  world,
}) => {
  await world.control.answer({path: '/v1/user/token', change: {decimals: 8}})
  const change = {balance_change: {send_token_list: {amount: 5}}}
  await world.control.answer({path: '/v1/wallet/pre_exec_tx', change})
  await wallet.open('Send', {toAddress: ADDRESSES.seed2, chainEnum: 'ETH', tokenId: CONTRACTS.dollar})
  await expect(page.getByText(/Its contract counts in other units/)).toBeVisible()
  await amountField(page).fill('5')
  await expect(shownButton(page, 'Confirm')).toBeDisabled()
})

test('Max to a Safe leaves the gas that its code needs', async ({page, wallet, world}) => {
  const node = nodeOf(world)
  const safe = await world.control.createSafe({owners: [ADDRESSES.seed], threshold: 1})
  await wallet.open('Send', {toAddress: safe, chainEnum: 'ETH', tokenId: 'eth'})
  await shownButton(page, 'MAX').click()
  await inSheet(page, 'Confirm').click()
  await expect(amountField(page)).toHaveValue(/^\d+\.\d+$/)
  await confirm(page)
  await expect.poll(() => node.getBalance({address: ADDRESSES.key})).toBeLessThan(parseEther('0.0001'))
})

test('on a custom network Max is sent through the full approval', async ({page, wallet, world}) => {
  const {id} = CUSTOM_CHAIN
  const node = nodeOf(world, id)
  const network = {id, name: 'Mine', nativeTokenSymbol: 'MINE', rpcUrl: world.rpcUrls[id] ?? ''}
  await page.evaluate(network => ferno.apiCustomTestnet.addCustomTestnet(network), network)
  await wallet.open('Send', {toAddress: ADDRESSES.seed2})
  await tokenField(page).click()
  await page.getByRole('tab', {name: 'Custom Network'}).click()
  await page.getByTestId('token-choice').filter({hasText: 'MINE'}).click()
  await expect(page.getByText('Mine', {exact: true}).visible()).toBeInViewport({ratio: 1})
  const before = await node.getBalance({address: ADDRESSES.seed2})
  await shownButton(page, 'MAX').click()
  await inSheet(page, 'Confirm').click()
  await expect(amountField(page)).toHaveValue(/^\d+\.\d+$/)
  const amount = parseEther(await amountField(page).inputValue())

  await shownButton(page, 'Send').click()
  await inSheet(page, 'Cancel').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(shownButton(page, 'Send')).toBeEnabled()
  await shownButton(page, 'Send').evaluate((it: HTMLElement) => [it.click(), it.click()])
  await signInFull(page)
  await expect.poll(() => node.getBalance({address: ADDRESSES.seed2})).toBe(before + amount)
  await expect(amountField(page)).toHaveValue('')
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('both kinds of NFT are sent through the full approval', async ({page, wallet, world}) => {
  const node = nodeOf(world)
  const fromAccount = await page.evaluate(() => ferno.account('key'))
  const owned = await page.evaluate(address => ferno.openapi.listNFT(address), ADDRESSES.key)
  const [art, items] = [CONTRACTS.art, CONTRACTS.items].map(contract =>
    owned.find(nft => nft.chain === 'eth' && nft.contract_id === contract.toLowerCase()),
  )
  if (!art || !items) throw new Error('the local network gave no NFTs')

  await wallet.open('SendNFT', {nftItem: art, fromAccount, toAddress: ADDRESSES.seed})
  await shownButton(page, 'One fewer').click()
  await expect(shownButton(page, 'Confirm')).toBeDisabled()
  await shownButton(page, 'One more').click()
  await confirm(page)
  await signInFull(page)
  await expect.poll(() => route(page)).toBe('Home')
  const ownerOf = {abi: erc721Abi, functionName: 'ownerOf', args: [BigInt(art.inner_id)]} as const
  const owner = async () => (await node.readContract({...ownerOf, address: CONTRACTS.art})).toLowerCase()
  await expect.poll(owner).toBe(ADDRESSES.seed)

  await wallet.open('SendNFT', {nftItem: items, fromAccount, toAddress: ADDRESSES.seed})
  await amountField(page).fill('9999')
  await expect(amountField(page)).toHaveValue(String(items.amount))
  await shownButton(page, 'One fewer').click()
  await confirm(page)
  await signInFull(page)
  const left = {abi: erc1155Abi, functionName: 'balanceOf', args: [ADDRESSES.key, BigInt(items.inner_id)]} as const
  await expect.poll(() => node.readContract({...left, address: CONTRACTS.items})).toBe(1n)
})

test('a chosen token is sent to an exchange that may lose it, with a warning that also comes late', async ({
  page,
  wallet,
  world,
}) => {
  const leavesOf = (owner: Address) =>
    nodeOf(world).readContract({address: CONTRACTS.leaf, abi: erc20Abi, functionName: 'balanceOf', args: [owner]})
  // Else its play money comes in between.
  await world.control.welcome(PARTIES.exchangeDeposit)
  const before = await leavesOf(PARTIES.exchangeDeposit)
  await world.control.answer({path: '/v1/engine/addr/desc', status: 500})
  await wallet.open('Send', {toAddress: PARTIES.exchangeDeposit, chainEnum: 'ETH', tokenId: CONTRACTS.leaf})
  await expect(tokenField(page)).toContainText('LEAF')
  await expect(page.getByText('This address could not be checked for risks')).toBeVisible()
  await world.control.answerAsUsual()
  await shownButton(page, 'Try Again').click()
  await expect(page.getByText('This token may not be supported by this exchange')).toBeVisible()
  await amountField(page).fill('5')
  await confirm(page)
  await expect.poll(() => leavesOf(PARTIES.exchangeDeposit)).toBe(before + parseEther('5'))
})

test('a token that an exchange may lose needs a second word, and a blocked recipient ends the send', async ({
  page,
  wallet,
}) => {
  await wallet.open('Send', {toAddress: PARTIES.exchangeDeposit})
  await expect(tokenField(page)).toContainText('ETH')
  await pickToken(page, 'PUSD')
  await expect(tokenField(page)).toContainText('PUSD')
  await expect(page.getByTestId('token-choice')).toHaveCount(0)
  await pickToken(page, 'LEAF')
  await expect(page.getByText('This token may not be supported by this exchange')).toBeVisible()
  await shownButton(page, 'Cancel').click()
  await expect(page.getByTestId('token-choice')).toHaveCount(0)
  await expect(tokenField(page)).toContainText('PUSD')
  await pickToken(page, 'LEAF')
  await shownButton(page, 'Proceed').click()
  await expect(tokenField(page)).toContainText('LEAF')

  await wallet.open('Send', {toAddress: PARTIES.blocked})
  await page.getByRole('dialog').getByRole('button').click()
  await expect.poll(() => route(page)).toBe('Home')
})

/*
 * Sends payments, approvals and batches from a site, and compares what the sheet showed with what
 * a node reports as mined. Requests made through `payFriend` give their answer directly; those
 * started by a button of the site are followed by `minedFor`, which reads the hash from the page
 * and waits for the receipt. `signAndConfirm` does the two presses in between. Pushes to `SUBMIT`
 * and replies of the servers are held, lost or changed to test what the sheet does while a payment
 * is uncertain, and `nodeOf` asks the chain itself for balances, nonces and allowances.
 */
import type {Page, Route} from '@playwright/test'
import {type Address, createPublicClient, erc20Abi, type Hash, http, parseEther, parseGwei, toHex} from 'viem'
import {CUSTOM_CHAIN} from '../../local-network/chain/catalog'
import {CONTRACTS} from '../../local-network/chain/operator'
import {PARTIES} from '../../local-network/chain/parties'
import {approveDollars, batch, dollars} from '../../local-network/dapps/pages/buttons/calls'
import {PAYMENT} from '../../local-network/dapps/pages/samples'
import {sheetButton} from '../steps/buttons'
import {holdReply} from '../steps/holdReply'
import {showApp} from '../steps/showApp'
import {payFromAnotherWallet, takeAllCoins} from '../wallet/anotherWallet'
import type {Dapp} from '../wallet/Dapp'
import type {World} from '../wallet/startWorld'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'

const SUBMIT = '**/wallet/submit_tx'
const GIFT = parseEther('0.25')

const nodeOf = (world: World, chainId = 1) => createPublicClient({transport: http(world.rpcUrls[chainId])})
/**
 * `fields` is spread last, so a caller can replace the recipient or the value as well as add a
 * nonce or gas.
 */
const payFriend = (dapp: Dapp, from: string, fields = {}) =>
  dapp.request('eth_sendTransaction', [{from, to: FRIEND, value: toHex(GIFT), ...fields}])

async function signAndConfirm(page: Page) {
  await sheetButton(page, 'Sign').click()
  await sheetButton(page, 'Confirm').click()
}

/** The transaction whose hash the page shows, once it was mined with success. */
async function minedFor(dapp: Dapp, node: ReturnType<typeof nodeOf>) {
  // 64 hex digits are the 32 bytes of a hash, so neither an error nor a signature passes. A hash
  // alone proves little: a transaction can be mined and still have failed, which is why the
  // receipt's status is checked.
  await expect(dapp.result).toHaveText(/^0x[0-9a-f]{64}$/)
  const hash = (await dapp.result.textContent()) as Hash
  expect((await node.waitForTransactionReceipt({hash})).status).toBe('success')
  return node.getTransaction({hash})
}

function allowance(world: World, spender: Address) {
  const args = [ADDRESSES.seed, spender] as const
  return nodeOf(world).readContract({address: CONTRACTS.dollar, abi: erc20Abi, functionName: 'allowance', args})
}

test('a transfer is mined as it was shown, at the price and gas limit that were typed', async ({
  page,
  wallet,
  world,
}) => {
  const node = nodeOf(world)
  const nonce = await node.getTransactionCount({address: ADDRESSES.seed})
  const dapp = await wallet.openDapp({connected: 'seed'})
  // The site proposes nonce 99, a gas limit of 10,000,000 and 900 Gwei. None of the three may
  // reach the chain: the nonce comes from the account and the other two are typed below.
  const answer = payFriend(dapp, ADDRESSES.seed, {nonce: '0x63', gas: '0x989680', gasPrice: toHex(parseGwei('900'))})
  await expect(page.getByText('- 0.25 ETH')).toBeVisible()

  await page.getByRole('button', {name: /^Transaction Speed/}).click()
  await page.getByRole('radio', {name: 'Custom'}).click()
  // As an iPhone with an Arabic keyboard types them.
  await page.getByLabel('Gas Price (Gwei)').fill('١٢٫٥')
  await sheetButton(page, 'Confirm').click()
  await sheetButton(page, 'Advanced Settings').click()
  await expect(page.getByLabel('Nonce')).toHaveValue(String(nonce))
  // The digits read 43210 and have to arrive as the number 43,210.
  await page.getByLabel('Gas limit').fill('٤٣٢١٠')
  // The sheet is a dialog too, so the filter on Nonce picks the settings above it. They must be
  // closed before Sign is pressed.
  await page.getByRole('dialog').filter({hasText: 'Nonce'}).getByRole('button', {name: 'Confirm'}).click()
  await expect(page.getByLabel('Nonce')).toBeHidden()
  await signAndConfirm(page)

  const sent = await node.getTransaction({hash: (await answer).result as Hash})
  expect(sent).toMatchObject({from: ADDRESSES.seed, to: FRIEND, value: GIFT, input: '0x', gas: 43_210n, nonce})
  // 12.5 Gwei, typed with an Arabic decimal separator. Dropping that separator would give 125.
  expect(sent.maxFeePerGas ?? sent.gasPrice).toBe(parseGwei('12.5'))
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a payment that was left open overnight is reviewed anew, once nobody types above it any more', async ({
  page,
  wallet,
  world,
}) => {
  const dapp = await wallet.openDapp({connected: 'seed'})
  const answer = payFriend(dapp, ADDRESSES.seed)
  await sheetButton(page, 'Advanced Settings').click()
  await page.getByLabel('Gas limit').fill('43210')
  // Registered after the first simulation is through, so that it catches the next one, which is
  // due when the payment is looked at again.
  const review = await holdReply(page, '**/v1/wallet/pre_exec_tx')
  await showApp(page, 'hidden')
  // The clock jumps by eight hours while the app is hidden, so the wallet notices the gap only on
  // its return.
  await page.evaluate(() => {
    const now = Date.now
    Date.now = () => now() + 8 * 3_600_000
  })
  await showApp(page, 'visible')
  // With the settings closed nobody types any more, and the new simulation starts. Until it is
  // answered Sign stays disabled, and the gas limit typed before must outlast it.
  await page.getByRole('dialog').filter({hasText: 'Nonce'}).getByRole('button', {name: 'Confirm'}).click()
  await review.reached
  await expect(sheetButton(page, 'Sign')).toBeDisabled()
  await review.release()
  await signAndConfirm(page)
  expect(await nodeOf(world).getTransaction({hash: (await answer).result as Hash})).toMatchObject({gas: 43_210n})
})

test('an unlimited approval is edited down, and cannot be signed until that is explained', async ({
  page,
  wallet,
  world,
}) => {
  const dapp = await wallet.openDapp({connected: 'seed'})
  await dapp.press('Approve unlimited')
  await page.getByRole('button', {name: /^Edit Unlimited PUSD/}).click()
  // Only the next parse fails, which is the one for the edited amount. The explanation of the
  // unlimited approval is already there, and Try Again gets a normal reply.
  await world.control.answer({path: '/v1/engine/action/parse_tx', status: 500, times: 1})
  await page.getByRole('textbox').fill('12.34')
  await sheetButton(page, 'Confirm').click()
  await expect(sheetButton(page, 'Try Again')).toBeVisible()
  await expect(sheetButton(page, 'Sign')).toBeDisabled()

  await sheetButton(page, 'Try Again').click()
  await expect(page.getByRole('button', {name: /^Edit 12\.34/})).toBeVisible()
  await signAndConfirm(page)
  await minedFor(dapp, nodeOf(world))
  // The chain holds 12.34 and not the unlimited amount, so the edit changed the transaction itself
  // and not just its display.
  expect(await allowance(world, CONTRACTS.exchange)).toBe(dollars('12.34'))
})

test('a theft holds Sign back until it is ignored, also inside a batch', async ({page, wallet, world}) => {
  const dapp = await wallet.openDapp({dapp: 'airdrop', connected: 'seed'})
  // The payment beside the theft is then judged safe.
  await page.evaluate(address => {
    ferno.services.whitelistService.enableWhitelist()
    ferno.services.whitelistService.addWhitelist(address)
  }, PAYMENT.to)

  await dapp.press('Steal by approval')
  await expect(sheetButton(page, 'Ignore all')).toBeVisible()
  await expect(sheetButton(page, 'Sign')).toBeDisabled()
  await sheetButton(page, 'Ignore all').click()
  await expect(sheetButton(page, 'Sign')).toBeEnabled()
  await sheetButton(page, 'Cancel').click()
  await expect(dapp.result).toHaveText(/^error 4001/)

  // The first theft was ignored and then cancelled. That must not carry over, so Sign is held back
  // anew although a harmless payment stands in the same batch.
  await dapp.press('Steal inside a batch')
  await expect(page.getByText('Send Token', {exact: true})).toBeVisible()
  await expect(sheetButton(page, 'Ignore all')).toBeVisible()
  await expect(sheetButton(page, 'Sign')).toBeDisabled()
  await sheetButton(page, 'Ignore all').click()
  await signAndConfirm(page)
  await minedFor(dapp, nodeOf(world))
  // An allowance above zero shows that the theft was really part of what was mined, and was not
  // silently left out.
  expect(await allowance(world, PARTIES.scammer)).toBeGreaterThan(0n)
})

test('ignoring the findings of one action in a batch ignores none of the next', async ({page, wallet}) => {
  const dapp = await wallet.openDapp({connected: 'seed'})
  // Two approvals in one transaction, meant to raise equally many findings. The halving below
  // relies on that.
  const approvals = batch(approveDollars(FRIEND, 1n), approveDollars(PAYMENT.to, dollars('1000000')))
  const answer = dapp.request('eth_sendTransaction', [{from: ADDRESSES.seed, ...approvals}])
  // The locator is evaluated anew at each use, and an ignored finding no longer matches its
  // pattern. `first()` therefore moves on to the next open one.
  const open = page.getByRole('dialog').getByRole('button', {name: /: (Danger|Warning)$/})
  await expect(open.first()).toBeVisible()
  await expect(page.getByRole('button', {name: /^Edit \d/})).toHaveCount(0)

  // With 6 findings open, 3 belong to each action. The loop ignores the first 3, and exactly 3
  // must remain; fewer would mean that ignoring one had also reached the second action.
  const ofEachAction = (await open.count()) / 2
  for (let ignored = 0; ignored < ofEachAction; ignored++) {
    await open.first().click()
    await sheetButton(page, 'Ignore Alert').click()
    // The count is reliable only after the popup has closed, and so is the choice of the next
    // finding.
    await expect(sheetButton(page, 'Ignore Alert')).toBeHidden()
  }
  await expect(open).toHaveCount(ofEachAction)
  await expect(sheetButton(page, 'Sign')).toBeDisabled()
  await sheetButton(page, 'Cancel').click()
  expect((await answer).error?.code).toBe(4001)
})

test('a blocked address and an authorization list can only be refused', async ({page, wallet}) => {
  const dapp = await wallet.openDapp({connected: 'seed'})
  // Even an empty list counts: the mere presence of the field leaves the person with Cancel alone.
  const delegation = payFriend(dapp, ADDRESSES.seed, {authorizationList: []})
  await expect(page.getByText('EIP-7702 is not supported yet')).toBeVisible()
  await expect(sheetButton(page, 'Sign')).toHaveCount(0)
  await sheetButton(page, 'Cancel').click()
  expect(await delegation).toEqual({error: {code: 4001, message: 'User rejected the request.'}})

  // Replaces the friend as recipient. I Know is the only step needed, and the site receives an
  // ordinary refusal.
  const blocked = payFriend(dapp, ADDRESSES.seed, {to: PARTIES.blocked})
  await sheetButton(page, 'I Know').click()
  expect((await blocked).error?.code).toBe(4001)
})

test('a transaction is shown on the chain that it was asked for, also when its site moves on', async ({
  page,
  wallet,
}) => {
  const dapp = await wallet.openDapp({connected: 'seed'})
  const answer = payFriend(dapp, ADDRESSES.seed)
  // 0x38 is BNB Chain. The switch is answered while the payment is still open, which must go on
  // showing Ethereum.
  await dapp.request('wallet_switchEthereumChain', [{chainId: '0x38'}])
  await expect(page.getByText('- 0.25 ETH')).toBeVisible()
  await expect(sheetButton(page, 'Ethereum')).toBeVisible()
  await expect(sheetButton(page, 'BNB Chain')).toHaveCount(0)
  await sheetButton(page, 'Cancel').click()
  expect((await answer).error?.code).toBe(4001)
})

test('a nonce far too high is warned of, and what is sent later does not wait for it', async ({
  page,
  wallet,
  world,
}) => {
  const node = nodeOf(world)
  const dapp = await wallet.openDapp({connected: 'seed'})
  const nonce = await node.getTransactionCount({address: ADDRESSES.seed})
  // A payment of nothing to oneself, 1000 places ahead. It is accepted and gets a hash, but cannot
  // be mined while the nonces before it are unused.
  const cancel = {from: ADDRESSES.seed, to: ADDRESSES.seed, value: '0x0', nonce: toHex(nonce + 1000)}
  const answer = dapp.request('eth_sendTransaction', [cancel])
  await expect(page.getByText(`Nonce ${nonce + 1000} is far ahead: the next one is ${nonce}.`)).toBeVisible()
  await signAndConfirm(page)
  expect((await answer).result).toMatch(/^0x/)

  // A node whose count is wrong must not bring it about either.
  const lie = {path: '*', rpcMethod: 'eth_getTransactionCount', change: {result: toHex(nonce + 500)}}
  // The node now claims a count 500 too high. The warning still has to name the true next nonce,
  // so this single reply cannot be what the wallet relies on.
  await world.control.answer(lie)
  const misled = payFriend(dapp, ADDRESSES.seed)
  await expect(page.getByText(`Nonce ${nonce + 500} is far ahead: the next one is ${nonce}.`)).toBeVisible()
  await sheetButton(page, 'Cancel').click()
  // The refused request has to be over before the node answers truthfully again, so that none of
  // it runs under the normal replies.
  await misled
  await world.control.answerAsUsual()

  const paid = payFriend(dapp, ADDRESSES.seed)
  await signAndConfirm(page)
  // If the wallet had counted on from the distant nonce, this payment would be stuck behind the
  // gap and no receipt would come.
  expect(await node.waitForTransactionReceipt({hash: (await paid).result as Hash})).toMatchObject({status: 'success'})
})

test('a push that fails says why, and its retry pays once', async ({page, wallet, world}) => {
  const node = nodeOf(world)
  const dapp = await wallet.openDapp({connected: 'key'})
  const answer = payFriend(dapp, ADDRESSES.key)
  await sheetButton(page, 'Ignore all').click()
  await sheetButton(page, 'Sign').click()

  // This takes the nonce that the open approval has chosen.
  await payFromAnotherWallet(world, {value: 1n})
  // Read after the other wallet's payment, so that the differences below come from this payment
  // alone.
  const before = await node.getBalance({address: FRIEND})
  const nonce = await node.getTransactionCount({address: ADDRESSES.key})
  await sheetButton(page, 'Confirm').click()
  await expect(page.getByText(`Nonce too low. We’ll update it to ${nonce}.`)).toBeVisible()
  // The failure stays while another site comes in front.
  const otherTab = await page.evaluate(() => ferno.showDapp('https://other.example'))
  await expect(page.getByText('no longer in front').first()).toBeAttached()
  await page.evaluate(id => ferno.closeTab(id), otherTab)
  // Two quick presses on Retry must still pay once. The pending count below includes what is not
  // mined yet, so a second payment would show as `nonce + 2`.
  await sheetButton(page, 'Retry').dblclick()

  const hash = (await answer).result as Hash
  await node.waitForTransactionReceipt({hash})
  expect(await node.getTransactionCount({address: ADDRESSES.key, blockTag: 'pending'})).toBe(nonce + 1)
  expect(await node.getBalance({address: FRIEND})).toBe(before + GIFT)
})

test('a push whose answer is lost is found on the chain, or else goes on by itself', async ({page, wallet, world}) => {
  const node = nodeOf(world)
  const before = await node.getBalance({address: FRIEND})
  const dapp = await wallet.openDapp({connected: 'seed'})
  // The push is delivered but its reply withheld. The wallet has to find the transaction on the
  // chain and give the site its hash.
  await page.route(SUBMIT, route => route.fetch().then(() => route.abort()))
  const found = payFriend(dapp, ADDRESSES.seed)
  await signAndConfirm(page)
  await node.waitForTransactionReceipt({hash: (await found).result as Hash})
  await expect(page.getByRole('dialog')).toHaveCount(0)

  // The newest route is asked first, so this one takes over from the one above. It also cuts off
  // the later replies, and does so before `abort`, because the wallet may start its search as soon
  // as the push fails.
  await page.route(SUBMIT, async route => {
    await route.fetch()
    await world.control.answer({path: '*', drop: true})
    await route.abort()
  })
  const unknown = payFriend(dapp, ADDRESSES.seed)
  await signAndConfirm(page)
  await expect(page.getByText('Not confirmed yet')).toBeVisible()
  // The payment may already be in, and a retry could send it twice. The person can only
  // acknowledge, and the site gets the hash all the same.
  await expect(sheetButton(page, 'Retry')).toHaveCount(0)
  await sheetButton(page, 'I Got it').click()
  expect((await unknown).result).toMatch(/^0x/)
  await world.control.answerAsUsual()
  // Two gifts in total: the uncertain payment was mined once, without any further press.
  await expect.poll(() => node.getBalance({address: FRIEND})).toBe(before + 2n * GIFT)
})

test('neither a press beside it nor a swipe closes the sheet of a payment under way', async ({page, wallet}) => {
  const dapp = await wallet.openDapp({connected: 'seed'})
  const push = new Promise<Route>(hold => void page.route(SUBMIT, hold))
  const answer = payFriend(dapp, ADDRESSES.seed)
  await signAndConfirm(page)
  const heldPush = await push
  // Drags from the heading down to y 840 as a swipe would, then clicks near the upper edge, beside
  // the sheet.
  await page.getByRole('heading', {name: /^Sign with/}).hover()
  await page.mouse.down()
  await page.mouse.move(195, 840, {steps: 8})
  await page.mouse.up()
  await page.mouse.click(195, 10)

  // Only now is the push refused. The message and its button can appear only if the sheet outlived
  // both gestures, so no separate check is needed before.
  await heldPush.fulfill({status: 400, json: {}})
  await sheetButton(page, 'I Got it').click()
  expect(await answer).toHaveProperty('error')
})

test.describe('in a wallet with a password', () => {
  test.use({walletOptions: {password: 'correct horse'}})

  test('the page gets the hash of a payment during which the wallet locks', async ({page, wallet, world}) => {
    const dapp = await wallet.openDapp({connected: 'seed'})
    const push = new Promise<Route>(hold => void page.route(SUBMIT, hold))
    const answer = payFriend(dapp, ADDRESSES.seed)
    await signAndConfirm(page)
    const heldPush = await push
    // The wallet locks while the push is held. The sheet goes, but the request has to stay alive
    // so that the site still learns the hash.
    await page.evaluate(() => ferno.apisLock.lockWallet())
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await heldPush.continue()
    const receipt = await nodeOf(world).waitForTransactionReceipt({hash: (await answer).result as Hash})
    expect(receipt.status).toBe('success')
  })
})

test('an address without coins signs with free gas, once that is switched on', async ({page, wallet, world}) => {
  await takeAllCoins(world)
  const dapp = await wallet.openDapp({connected: 'key'})
  await dapp.press('Greet with free gas')
  await expect(page.getByText('Play Guestbook pays your gas')).toBeVisible()
  // The offer of free gas is not taken up by itself: without coins Sign stays disabled until Claim
  // is pressed.
  await expect(sheetButton(page, 'Sign')).toBeDisabled()
  await sheetButton(page, 'Claim').click()
  await signAndConfirm(page)
  await minedFor(dapp, nodeOf(world))
})

test('the gas account pays for an address without coins, but waives no finding', async ({page, wallet, world}) => {
  await takeAllCoins(world)
  await world.control.setGasAccount(ADDRESSES.key, 20)
  const dapp = await wallet.openDapp({dapp: 'airdrop', connected: 'key'})
  const gasAccount = () => page.evaluate(id => ferno.openapi.getGasAccountInfoV2({id}), ADDRESSES.key)
  await dapp.press('Pay the scammer')
  // The last choice of payer is selected without a press. Sign is disabled nevertheless, because a
  // payer does not settle the finding about the recipient.
  await expect(page.getByRole('radio').last()).toBeChecked()
  await expect(sheetButton(page, 'Sign')).toBeDisabled()
  await sheetButton(page, 'Ignore all').click()
  await signAndConfirm(page)
  await minedFor(dapp, nodeOf(world))
  // The account started at 20, so less than that means that it paid the gas.
  expect((await gasAccount()).account.balance).toBeLessThan(20)
})

test('a transaction on a custom network is mined there as it was shown', async ({page, wallet, world}) => {
  const dapp = await wallet.openDapp({connected: 'seed'})
  await dapp.press('Add network')
  await sheetButton(page, 'Add').click()
  await expect(dapp.frame.locator('li').last()).toHaveText('chainChanged 0x7a69')

  await dapp.press('Send coins')
  await expect(page.getByText('Simulation Not Supported')).toBeVisible()
  // The sheet prints the transaction as JSON. It is read before signing, to be compared with what
  // was mined.
  const shown = JSON.parse(await page.getByText('"chainId"').innerText())
  await signAndConfirm(page)
  const sent = await minedFor(dapp, nodeOf(world, CUSTOM_CHAIN.id))
  // 31,500 is one and a half times the 21,000 gas of a plain transfer.
  expect(sent).toMatchObject({chainId: CUSTOM_CHAIN.id, ...PAYMENT, gas: 31_500n})
  // `Number` and `BigInt` read both decimal and 0x strings, so the comparison does not depend on
  // how the sheet writes them.
  expect(sent).toMatchObject({nonce: Number(shown.nonce), gas: BigInt(shown.gas), gasPrice: BigInt(shown.gasPrice)})
})

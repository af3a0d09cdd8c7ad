import type {Locator, Page} from '@playwright/test'
import {createPublicClient, getAddress, type Hex, hashMessage, http, parseEther, toHex} from 'viem'
import {TEXT} from '../../local-network/dapps/pages/samples'
import {PROPOSER_KEY} from '../../local-network/safe/SafeService'
import {safeAbi} from '../../local-network/safe/safeOnChain'
import {executeInSafe, proposeToSafe, queueOf} from '../../local-network/testing/safeOwner'
import {button} from '../steps/buttons'
import {expectToast} from '../steps/expectToast'
import {holdReply} from '../steps/holdReply'
import {showApp} from '../steps/showApp'
import {PRIVATE_KEY} from '../wallet/contents'
import type {World} from '../wallet/startWorld'
import type {WalletDriver} from '../wallet/WalletDriver'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'

const OWNERS: Hex[] = [ADDRESSES.seed, ADDRESSES.key, FRIEND]
const IS_VALID = '0x1626ba7e'

const topSheet = (page: Page) => page.getByRole('dialog').last()
const cards = (page: Page) => page.getByTestId('queue-card')
const row = (page: Page, address: string) => page.getByRole('radio', {name: new RegExp(address.slice(0, 8), 'i')})
const queuePath = (safe: Hex) => `/safe-service/eth/api/v2/safes/${getAddress(safe)}/multisig-transactions/`
const nodeOf = (world: World) => createPublicClient({transport: http(world.rpcUrls[1])})

async function signAs(page: Page, owner: string) {
  await button(page, 'Start Signing').click()
  await row(page, owner).click()
  await button(page, 'Proceed').click()
  await button(page, 'Sign').click()
  await button(page, 'Confirm').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
}

async function executeAs(page: Page, card: Locator, executor: string, {isWarned = false} = {}) {
  await button(card, 'Submit').click()
  await row(page, executor).click()
  await expect(row(page, executor)).toContainText('ETH')
  expect(await row(page, executor).innerText(), 'its address stands there once').toMatch(/^[^x]*0x[^x]*$/)
  await button(page, 'Proceed').click()
  await expect(page.getByText(/^The Safe 0x.* pays/)).toBeVisible()
  if (isWarned) await button(page, 'Ignore all').click()
  await button(page, 'Sign').click()
  await button(topSheet(page), 'Confirm').click()
  await page.waitForFunction(() => ferno.currentRoute() === 'Home')
  // No second home under this one.
  await expect(page.getByTestId('home-total')).toHaveCount(1)
}

const accountOf = (address: string) => ({address, type: 'Gnosis', brandName: 'Gnosis'})

async function openDappAs(page: Page, wallet: WalletDriver, world: World, safe: string) {
  const connection = {origin: world.dappUrls[0] ?? '', chainId: 'ETH', currentAccount: accountOf(safe)}
  await page.evaluate(connection => ferno.apisDapp.connectDapp(connection), connection)
  return wallet.openDapp()
}

async function importSafe(page: Page, world: World, version: string) {
  const safe = await world.control.createSafe({owners: OWNERS, threshold: 2, version})
  await page.evaluate(safe => ferno.importGnosisAddress(safe, ['1']), safe)
  return safe
}

/** Opens the approval of a payment to an address of the wallet. */
async function payFromSafe(page: Page, safe: Hex, value: bigint) {
  const payment = {chainId: 1, from: safe, to: ADDRESSES.key, value: toHex(value)}
  await page.evaluate(
    ({account, payment}) => {
      const data = {method: 'eth_sendTransaction', params: [payment]}
      void ferno.sendRequest({data, session: ferno.INTERNAL_REQUEST_SESSION, account}).catch(() => {})
    },
    {account: accountOf(safe), payment},
  )
}

test('a Safe is imported, and its payment proposed, confirmed and executed', async ({page, wallet, world}) => {
  const safe = await world.control.createSafe({owners: OWNERS, threshold: 2, chainIds: [1, 56]})
  await wallet.open('ImportSafeAddress2024')
  const field = page.getByRole('textbox', {name: 'Input safe address'})
  await field.fill(safe)
  await expect(page.getByText('Chains where this Safe was found: 2')).toBeVisible()
  await field.fill(FRIEND)
  await expect(button(page, 'Confirm')).toBeDisabled()
  await expect(page.getByText('This address is not a valid safe address')).toBeVisible()
  await field.fill(getAddress(safe))
  await button(page, 'Confirm').click()
  await button(page, 'Done').click()

  const dapp = await openDappAs(page, wallet, world, safe)
  // A page's wish for a delegate call does not count, nor one for a nonce behind which the Safe would be stuck.
  const payment = {from: safe, to: FRIEND, value: toHex(parseEther('1.5')), operation: 1, nonce: toHex(1000)}
  const answer = dapp.request('eth_sendTransaction', [payment])
  await expect(page.getByRole('textbox', {name: 'Nonce'})).toHaveValue('0')
  // The Safe has never paid this address.
  await button(page, 'Ignore all').click()
  await signAs(page, ADDRESSES.seed)
  const [proposed] = await queueOf(world, safe)
  expect(proposed).toMatchObject({operation: 0, confirmations: [{owner: getAddress(ADDRESSES.seed)}]})
  expect(await answer).toEqual({result: proposed?.safeTxHash})
  await expect(page.getByText("Now in the Safe's queue. Confirmations still needed: 1")).toBeVisible()

  await wallet.open('GnosisTransactionQueue', {account: accountOf(safe)})
  await expect(cards(page)).toContainText(['Send 1.5 ETH'])
  await expect(button(page, 'Submit').last()).toBeDisabled()
  await button(page, 'View').click()
  await button(page, 'Ignore all').click()
  await signAs(page, ADDRESSES.key)
  await expect(cards(page)).toContainText(['Enough signature collected'])

  const node = nodeOf(world)
  const before = await node.getBalance({address: FRIEND})
  await world.control.setMining(false)
  // This owner has never paid that address either.
  await executeAs(page, cards(page), ADDRESSES.seed2, {isWarned: true})
  await wallet.open('MultiAddressHistory')
  await expect(button(page, /^Interaction.*Pending/)).toBeVisible()
  await expect(page.getByText('-1.5 ETH')).toHaveCount(0)
  await wallet.open('GnosisTransactionQueue', {account: accountOf(safe)})
  await expect(button(page, 'Submit').last()).toBeDisabled()
  await world.control.setMining(true)
  await expect(page.getByText('No pending transactions')).toBeVisible()
  await expect.poll(() => node.getBalance({address: FRIEND})).toBe(before + parseEther('1.5'))
})

test('the queue hides a forged record, names a delegate call, and has it rejected', async ({page, wallet, world}) => {
  const safe = await importSafe(page, world, '1.3.0')
  await proposeToSafe(world, safe, PRIVATE_KEY, {to: FRIEND, value: 1n, operation: 1, gasPrice: 1n})
  const [genuine] = await queueOf(world, safe)
  const forged = {...genuine, operation: 0, nonce: '1'}
  const path = queuePath(safe)
  await world.control.answer({path, status: 500})
  await wallet.open('GnosisTransactionQueue', {account: accountOf(safe)})
  await expect(button(page, 'Try Again')).toBeVisible()
  await expect(page.getByText('No pending transactions')).toBeHidden()
  await expect(page.getByRole('tab', {name: 'Transaction (-)'})).toBeVisible()

  await world.control.answer({path, body: {results: [forged, genuine]}})
  await button(page, 'Try Again').click()
  await expect(page.getByRole('tab', {name: 'Ethereum (2)'})).toBeVisible()
  await expect(cards(page)).toHaveText([/nonce: 0Delegate call/])
  await world.control.answerAsUsual()
  await button(page, 'View').click()
  await expect(page.getByText('This is a delegate call.')).toBeVisible()
  await expect(page.getByRole('textbox', {name: 'Nonce'})).not.toBeEditable()
  await expect(topSheet(page).getByText('Send Token')).toBeHidden()
  const renewedQueue = await holdReply(page, `**${path}*`)
  await button(page, 'Cancel').click()
  await renewedQueue.reached
  await expect(button(page, 'View')).toHaveAttribute('aria-busy', 'false')
  await renewedQueue.release()

  await button(page, 'Replace').click()
  await button(page, 'Reject Transaction').click()
  await button(page, 'Choose a nonce').click()
  await expect(page.getByRole('radio', {name: '0 - Delegate Call'})).toBeChecked()
  await signAs(page, ADDRESSES.key)
  await expect(page.getByText('These transactions have the same nonce')).toBeVisible()
  const rejection = cards(page).filter({hasText: 'Cancel Pending Transaction'})
  await button(rejection, 'View').click()
  await signAs(page, ADDRESSES.seed)
  await executeAs(page, rejection, ADDRESSES.seed)
  await expect.poll(() => nodeOf(world).readContract({abi: safeAbi, address: safe, functionName: 'nonce'})).toBe(1n)
})

test("three owners pay twice, and a proposer's payment keeps its place", async ({page, wallet, world}) => {
  test.slow()
  const safe = await importSafe(page, world, '1.4.1')
  const proposed = {to: ADDRESSES.key, value: parseEther('1')} as const
  await proposeToSafe(world, safe, PROPOSER_KEY, proposed)
  await payFromSafe(page, safe, parseEther('0.5'))
  await expect(page.getByRole('textbox', {name: 'Nonce'})).toHaveValue('1')
  await signAs(page, ADDRESSES.seed)

  await wallet.open('GnosisTransactionQueue', {account: accountOf(safe)})
  const first = cards(page).filter({hasText: 'Send 1 ETH'})
  const second = cards(page).filter({hasText: 'Send 0.5 ETH'})
  await button(first, 'View').click()
  const oldQueue = await holdReply(page, `**${queuePath(safe)}*`)
  await signAs(page, ADDRESSES.seed)
  await oldQueue.reached
  // The other owner uses another wallet, while this person is in another app.
  await showApp(page, 'hidden')
  await proposeToSafe(world, safe, PRIVATE_KEY, proposed)
  await showApp(page, 'visible')
  await oldQueue.release()
  await expect(first).toContainText('Enough signature collected')
  await executeInSafe(world, safe, PRIVATE_KEY, 0)

  await button(first, 'Submit').click()
  await row(page, ADDRESSES.seed).click()
  await expectToast(page, /has been executed meanwhile/, () => button(page, 'Proceed').click())
  await expect(first).toBeHidden()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await button(second, 'View').click()
  await signAs(page, ADDRESSES.key)
  const node = nodeOf(world)
  const before = await node.getBalance({address: ADDRESSES.key})
  await executeAs(page, second, ADDRESSES.seed)
  await expect.poll(() => node.getBalance({address: ADDRESSES.key})).toBe(before + parseEther('0.5'))
})

test('a signature that the service did not take goes to the queue by itself, also after the app was ended', async ({
  page,
  wallet,
  world,
}) => {
  const safe = await importSafe(page, world, '1.4.1')
  await payFromSafe(page, safe, 1n)
  await button(page, 'Start Signing').click()
  await row(page, ADDRESSES.seed).click()
  await button(page, 'Proceed').click()
  await button(page, 'Sign').click()
  await world.control.answer({path: queuePath(safe), drop: true})
  await button(page, 'Confirm').click()
  await expect(page.getByText('Ferno delivers it by itself')).toBeVisible()
  await wallet.reload()
  await world.control.answerAsUsual()
  await expect.poll(() => queueOf(world, safe)).toMatchObject([{confirmations: [{owner: getAddress(ADDRESSES.seed)}]}])
})

test('a payment from the send form takes the place of a queued one', async ({page, wallet, world}) => {
  const safe = await importSafe(page, world, '1.4.1')
  const emptyQueue = await holdReply(page, `**${queuePath(safe)}*`)
  await wallet.open('GnosisTransactionQueue', {account: accountOf(safe)})
  await emptyQueue.reached
  await showApp(page, 'hidden')
  await proposeToSafe(world, safe, PRIVATE_KEY, {to: FRIEND, value: 1n})
  await showApp(page, 'visible')
  await emptyQueue.release()
  await button(page, 'Replace').click()
  await button(page, 'Reject Transaction').click()
  await expect(button(page, 'Start Signing')).toBeEnabled()
  const renewedQueue = await holdReply(page, `**${queuePath(safe)}*`)
  await button(page, 'Cancel').click()
  await renewedQueue.reached
  await button(page, 'Replace').click()
  await button(page, 'Send Token').click()
  await renewedQueue.release()
  await button(page, 'Enter Address').click()
  await page.getByRole('textbox', {name: /^Enter Address/}).fill(ADDRESSES.seed2)
  await button(page, 'Confirm').visible().click()
  await page.getByRole('textbox', {name: 'Amount'}).visible().fill('0.25')
  await button(page, 'Send').visible().click()
  await signAs(page, ADDRESSES.seed)
  expect(await queueOf(world, safe)).toMatchObject([
    {nonce: '0', to: getAddress(ADDRESSES.seed2), value: String(parseEther('0.25'))},
    {nonce: '0', value: '1'},
  ])
})

test('a queue that first shows while the phone is away is read again on return', async ({page, wallet, world}) => {
  const safe = await world.control.createSafe({owners: OWNERS, threshold: 2, chainIds: [1, 56]})
  await page.evaluate(safe => ferno.importGnosisAddress(safe, ['56', '1']), safe)
  const payment = {to: FRIEND, value: 1n} as const
  await proposeToSafe(world, safe, PROPOSER_KEY, payment)
  const firstQueue = await holdReply(page, `**${queuePath(safe)}*`)
  await wallet.open('GnosisTransactionQueue', {account: accountOf(safe)})
  await expect(page.getByRole('tab', {name: /^BNB Chain/})).toHaveAttribute('aria-selected', 'true')
  await showApp(page, 'hidden')
  // Its chain has the fullest queue, and takes the place of the one that was shown.
  await firstQueue.release()
  await expect(cards(page)).toContainText('2 more confirmation needed')
  await proposeToSafe(world, safe, PRIVATE_KEY, payment)
  await showApp(page, 'visible')
  await expect(cards(page)).toContainText('1 more confirmation needed')
})

test('a simulation that fails behind a queued transaction says that it may lack that one', async ({
  page,
  wallet,
  world,
}) => {
  const safe = await importSafe(page, world, '1.4.1')
  await proposeToSafe(world, safe, PRIVATE_KEY, {to: FRIEND, value: 1n})
  const dapp = await openDappAs(page, wallet, world, safe)
  const answer = dapp.request('eth_sendTransaction', [{from: safe, to: FRIEND, value: toHex(parseEther('1000000'))}])
  const hint = page.getByText(/waits behind others in the queue/)
  await expect(hint).toBeVisible()
  await page.getByRole('textbox', {name: 'Nonce'}).fill('0')
  await expect(hint).toBeHidden()
  await button(page, 'Cancel').click()
  await answer
})

test("a dapp's message gets a signature that the Safe's contract accepts", async ({page, wallet, world}) => {
  // The wallet asks for the owners' signatures only every ten seconds.
  test.slow()
  const safe = await importSafe(page, world, '1.4.1')
  const dapp = await openDappAs(page, wallet, world, safe)
  const askToSign = () => dapp.request('personal_sign', [toHex(TEXT), safe])
  const first = askToSign()
  await signAs(page, ADDRESSES.seed)
  const second = askToSign()
  await signAs(page, ADDRESSES.key)
  const {result: signature} = await second
  const question = {abi: safeAbi, address: safe, functionName: 'isValidSignature'} as const
  expect(await nodeOf(world).readContract({...question, args: [hashMessage(TEXT), signature as Hex]})).toBe(IS_VALID)

  const third = askToSign()
  await button(page, 'OK').click()
  expect(await third).toEqual({result: signature})
  expect(await first).toEqual({result: signature})

  // Typed data, which the second owner signs from the queue.
  await dapp.press('Sign typed data')
  await signAs(page, ADDRESSES.key)
  await wallet.open('GnosisTransactionQueue', {account: accountOf(safe)})
  await page.getByRole('tab', {name: 'Message (1)'}).click()
  await expect(cards(page)).toContainText(['1 more confirmation needed'])
  await button(page, 'View').click()
  await signAs(page, ADDRESSES.seed)
  await expect(page.getByText('No pending messages')).toBeVisible()
})

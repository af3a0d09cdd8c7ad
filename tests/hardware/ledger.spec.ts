/*
 * Connects a simulated Ledger and signs with it, then disturbs payments in several ways to see
 * which troubles a request survives. The device's state lives in the page and is changed there
 * between steps. Requests are promises held open while buttons are pressed in the wallet and on
 * the device's card, and the sheets of one must be gone before the next begins.
 */
import type {Page} from '@playwright/test'
import {createPublicClient, http} from 'viem'
import {pressBackdrop} from '../steps/pressBackdrop'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'
import {
  acceptStranger,
  addressesOf,
  button,
  connectDevice,
  deviceCard,
  onDevice,
  openPathSettings,
  openShopFor,
  signAllKinds,
} from './deviceSteps'

const TYPE = 'Ledger Hardware'

test.use({walletOptions: {password: 'correct horse'}})

const onLedger = (page: Page, name: string) => onDevice(page, 'Ledger', name)

test('a Ledger is connected, gives two addresses, and signs all three kinds of request', async ({
  page,
  wallet,
  world,
}) => {
  // With another app running, connecting stops at a request to open the Ethereum app, a step that
  // connectDevice does not expect.
  await page.evaluate(() => ferno.simulatedLedger.run('Bitcoin'))
  await wallet.open('ImportHardwareAddress')
  for (const name of ['Ledger', 'Next', 'Ledger (simulated)']) await button(page, name).click()
  await expect(page.getByRole('heading', {name: 'Open the Ethereum App'})).toBeVisible()
  await onLedger(page, 'Approve')

  await button(page, /more wallets/i).click()
  await expect(page.getByRole('checkbox').first()).toBeChecked()
  await openPathSettings(page)
  await page.getByRole('radio', {name: /^Legacy/}).click()
  await button(page, 'Confirm').click()
  // Waits for the path sheet to go, so that the next Confirm is the address list's and not this
  // sheet's.
  await expect(page.getByRole('radio')).toHaveCount(0)
  await page.getByRole('checkbox').nth(1).click()
  await button(page, 'Confirm').click()
  await expect.poll(() => addressesOf(page, TYPE)).toHaveLength(2)

  await wallet.reload()
  const [address = '', second] = await addressesOf(page, TYPE)
  await page.evaluate(
    async address =>
      ferno.openSheet('ADDRESS_DETAIL', {
        account: (await ferno.services.keyringService.getAllAddresses()).find(account => account.address === address),
      }),
    second,
  )
  // After the reload, the label must still tell both the chosen path and the address's place in
  // it.
  await expect(page.getByText('Ledger Legacy #2')).toBeVisible()
  // signAllKinds waits for a page without dialogs, so this sheet has to go first.
  await page.evaluate(() => ferno.apisAppWin2024.removeAllGlobalBottomSheetModals())

  const dapp = await openShopFor(page, wallet, world, TYPE)
  await signAllKinds(page, dapp, world, {
    address,
    async sign() {
      await button(page, 'Sign').click()
      await onLedger(page, 'Approve')
    },
  })
})

test('a payment outlasts a refusal and a lost connection, but not a closed wait, another seed or the lock', async ({
  page,
  wallet,
  world,
}) => {
  const {address: from} = await connectDevice(page, wallet, 'Ledger')
  const dapp = await openShopFor(page, wallet, world, TYPE)
  const pay = (to: string) => dapp.request('eth_sendTransaction', [{from, to, value: '0x1'}])
  const change = (state: Parameters<typeof ferno.simulatedLedger.set>[0]) =>
    page.evaluate(state => ferno.simulatedLedger.set(state), state)

  await change({isOn: false})
  const paid = pay(FRIEND)
  await acceptStranger(page)
  await button(page, 'Sign').click()
  await button(page, 'Next').click()
  await expect(page.getByRole('heading', {name: 'No Ledger Found'})).toBeVisible()
  await change({isOn: true})
  // Nothing is pressed in the wallet after the device comes back: it has to find the Ledger by
  // itself before there is a question to refuse.
  await onLedger(page, 'Refuse')
  await expect(page.getByText('Transaction is rejected on your Ledger')).toBeVisible()
  await expect(button(page, 'Retry')).toBeInViewport({ratio: 1})
  await button(page, 'Retry').click()
  await onLedger(page, 'Switch off')
  await expect(page.getByText('The connection to your Ledger was lost')).toBeVisible()
  await change({isOn: true})
  await button(page, 'Retry').click()
  await onLedger(page, 'Approve')
  // Still the promise from the first request: the refusal and the lost connection stayed inside
  // the wallet, and the shop gets one hash.
  expect(await paid).toEqual({result: expect.stringMatching(/^0x/)})
  await expect(page.getByRole('dialog')).toHaveCount(0)

  const abandoned = pay(ADDRESSES.seed)
  await button(page, 'Sign').click()
  await expect(deviceCard(page, 'Ledger')).toBeVisible()
  await expect(page.getByText('Please confirm on your Ledger')).toBeVisible()
  // Closing the wait takes the question off the device and counts as the user's rejection, 4001.
  await pressBackdrop(page, 300)
  expect(await abandoned).toMatchObject({error: {code: 4001}})
  await expect(deviceCard(page, 'Ledger')).toBeHidden()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await change({hasOtherSeed: true})
  const foreign = pay(ADDRESSES.seed)
  await button(page, 'Sign').click()
  await expect(page.getByText('does not belong to the connected device')).toBeVisible()
  await button(page, 'I Got it').click()
  expect(await foreign).toMatchObject({error: {code: 4001}})
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await change({hasOtherSeed: false})
  const interrupted = pay(ADDRESSES.seed)
  // The device that lacked the address is not taken for its own any more.
  for (const name of ['Sign', 'Next', 'Ledger (simulated)']) await button(page, name).click()
  await expect(deviceCard(page, 'Ledger')).toBeVisible()
  // Locks while the device's question is open, which must both withdraw the question and reject
  // the request.
  await page.evaluate(() => ferno.requestLockWalletAndBackToUnlockScreen())
  await expect(deviceCard(page, 'Ledger')).toBeHidden()
  expect(await interrupted).toMatchObject({error: {code: 4001}})
  const node = createPublicClient({transport: http(world.rpcUrls[1])})
  // Four payments were requested and one was approved, so the count is 1. The pending block tag
  // also takes in transactions not yet mined, so a stray one would show.
  expect(await node.getTransactionCount({address: from, blockTag: 'pending'})).toBe(1)
})

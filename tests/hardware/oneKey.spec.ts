/*
 * Takes a simulated OneKey through search, unlocking, signing and failed payments, and checks the
 * wallet's PIN pad on its own. The device can be off, locked or on another seed, and the tests set
 * this in the page just before the step that should notice it. A locked device asks one question
 * more, so the number of approvals depends on that state.
 */
import type {Page} from '@playwright/test'
import {ADDRESSES, expect, FRIEND, test} from '../walletTest'
import {
  acceptStranger,
  addressesOf,
  button,
  connectDevice,
  deviceCard,
  importSecondAddress,
  onDevice,
  openShopFor,
  signAllKinds,
} from './deviceSteps'

const TYPE = 'Onekey Hardware'

const onOneKey = (page: Page, name: string) => onDevice(page, 'OneKey', name)

const change = (page: Page, state: Parameters<typeof ferno.simulatedOneKey.set>[0]) =>
  page.evaluate(state => ferno.simulatedOneKey.set(state), state)

test('a locked OneKey is found, gives two addresses, and signs all three kinds of request', async ({
  page,
  wallet,
  world,
}) => {
  await change(page, {isOn: false})
  await wallet.open('ImportHardwareAddress')
  await button(page, 'OneKey').click()
  await button(page, 'Next').click()
  await expect(page.getByRole('heading', {name: 'No OneKey Found'})).toBeVisible()
  await change(page, {isOn: true, isLocked: true})
  await button(page, 'Search Again').click()
  await button(page, 'OneKey (simulated)').click()
  await expect(page.getByRole('heading', {name: 'Continue on Your OneKey'})).toBeVisible()
  await onOneKey(page, 'Approve')
  await importSecondAddress(page, TYPE)

  await wallet.reload()
  const [address = ''] = await addressesOf(page, TYPE)
  const dapp = await openShopFor(page, wallet, world, TYPE)
  await signAllKinds(page, dapp, world, {
    address,
    // Runs once for each of the three requests, so asking again is tried with a text, typed data
    // and a payment.
    async sign() {
      await button(page, 'Sign').click()
      // Asking again withdraws the open question, and is no failure.
      await expect(deviceCard(page, 'OneKey')).toBeVisible()
      await button(page, 'Retry').click()
      await onOneKey(page, 'Approve')
    },
  })
})

test('a payment outlasts a refusal and a lost connection but not another seed', async ({page, wallet, world}) => {
  const {address: from} = await connectDevice(page, wallet, 'OneKey')
  const dapp = await openShopFor(page, wallet, world, TYPE)

  await change(page, {isOn: false})
  const paid = dapp.request('eth_sendTransaction', [{from, to: FRIEND, value: '0x1'}])
  await acceptStranger(page)
  await button(page, 'Sign').click()
  // Switched on before Next, so this search succeeds, unlike the one in the test above.
  await change(page, {isOn: true})
  await button(page, 'Next').click()
  await onOneKey(page, 'Refuse')
  await expect(page.getByText('The request to your OneKey was cancelled')).toBeVisible()
  await button(page, 'Retry').click()
  await onOneKey(page, 'Switch off')
  await expect(page.getByText("Can't reach your OneKey")).toBeVisible()
  await change(page, {isOn: true, isLocked: true})
  await button(page, 'Retry').click()
  await onOneKey(page, 'Approve')
  // The first approval answers the locked device, the second the payment. Without waiting for
  // "Send", the second press could land on the first question.
  await expect(deviceCard(page, 'OneKey')).toContainText('Send')
  await onOneKey(page, 'Approve')
  expect(await paid).toEqual({result: expect.stringMatching(/^0x/)})
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await change(page, {hasOtherSeed: true})
  const foreign = dapp.request('eth_sendTransaction', [{from, to: ADDRESSES.seed, value: '0x1'}])
  await button(page, 'Sign').click()
  await expect(page.getByText('does not belong to the connected device')).toBeVisible()
  await button(page, 'I Got it').click()
  expect(await foreign).toMatchObject({error: {code: 4001}})
})

test('the PIN pad hands over places, and shows no digit', async ({page, wallet}) => {
  const answers: unknown[] = []
  // Gives the page a function whose calls arrive here in the test. It must exist before the sheet
  // opens, because the sheet receives it as onConfirm.
  await page.exposeFunction('takePin', (...answer: unknown[]) => answers.push(answer))
  await wallet.open('Home')
  await page.evaluate(() => ferno.openSheet('ONEKEY_INPUT_PIN', {onConfirm: Reflect.get(globalThis, 'takePin')}))
  const sheet = page.getByRole('dialog')
  // The presses run down the diagonal. The expected 753 fits a pad with 7 8 9 on top: row 1,
  // column 1 is 7, row 2, column 2 is 5, and row 3, column 3 is 3.
  for (const line of [1, 2, 3]) await button(page, `Row ${line}, column ${line}`).click()
  await expect(sheet).toContainText('●●●')
  await expect(sheet).not.toContainText(/\d/)
  await button(page, 'Next').click()
  await button(page, 'Enter PIN on Device').click()
  // Calls cross over from the page asynchronously, hence the polling. The second argument tells
  // whether the PIN is to be entered on the device.
  await expect
    .poll(() => answers)
    .toEqual([
      ['753', false],
      ['', true],
    ])
})

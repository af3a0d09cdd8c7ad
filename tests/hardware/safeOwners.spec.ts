import {queueOf} from '../../local-network/testing/safeOwner'
import {showToCamera, withFakeCamera} from '../steps/fakeCamera'
import {ADDRESSES, expect, test} from '../walletTest'
import {button, connectDevice, onDevice, openShopFor} from './deviceSteps'

test.use(withFakeCamera)

test('three devices own a Safe: one proposes a payment after a refusal, and the others confirm it', async ({
  page,
  wallet,
  world,
}) => {
  test.slow()
  showToCamera('nothing of interest')
  const keystone = await connectDevice(page, wallet, 'Keystone')
  const ledger = await connectDevice(page, wallet, 'Ledger')
  const oneKey = await connectDevice(page, wallet, 'OneKey')
  const owners = [ledger.address, keystone.address, oneKey.address]
  const safe = await world.control.createSafe({owners, threshold: 3})
  await page.evaluate(safe => ferno.importGnosisAddress(safe, ['1']), safe)

  async function signAs({address}: {address: string}) {
    await button(page, 'Start Signing').click()
    await page.getByRole('radio', {name: new RegExp(address.slice(0, 8), 'i')}).click()
    await button(page, 'Proceed').click()
    await button(page, 'Sign').click()
  }

  const shop = await openShopFor(page, wallet, world, 'Gnosis')
  const proposal = shop.request('eth_sendTransaction', [{from: safe, to: ADDRESSES.seed, value: '0x1'}])
  await signAs(ledger)
  await onDevice(page, 'Ledger', 'Refuse')
  await expect(page.getByText('Transaction is rejected on your Ledger')).toBeVisible()
  expect(await queueOf(world, safe)).toEqual([])
  await button(page, 'Retry').click()
  await onDevice(page, 'Ledger', 'Approve')
  const answer = await proposal
  expect(answer).toEqual({result: (await queueOf(world, safe))[0]?.safeTxHash})
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await wallet.open('GnosisTransactionQueue', {account: {address: safe, type: 'Gnosis', brandName: 'Gnosis'}})
  await button(page, 'View').click()
  await signAs(keystone)
  await onDevice(page, 'Keystone', 'Approve')
  await button(page, 'Get signature').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  // Until the card shows the new signature it cannot be opened.
  await expect(button(page, 'View')).toHaveAttribute('aria-busy', 'false')
  await button(page, 'View').click()
  await signAs(oneKey)
  await onDevice(page, 'OneKey', 'Approve')
  await expect(page.getByText('Enough signature collected')).toBeVisible()
  const [queued] = await queueOf(world, safe)
  expect(queued?.confirmations).toMatchObject(owners.map(owner => ({owner})))
})

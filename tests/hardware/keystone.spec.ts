/*
 * Signs through QR codes exchanged with a simulated Keystone: the tests press the wallet's
 * buttons, answer on the device's card and choose what the fake camera sees. The sample shop's
 * requests stay pending until the wallet has dealt with them, so each is started first and awaited
 * after the presses that settle it.
 */
import type {Page} from '@playwright/test'
import {createPublicClient, getAddress, http} from 'viem'
import {showToCamera, withFakeCamera} from '../steps/fakeCamera'
import {outlastDoubleTap} from '../steps/outlastDoubleTap'
import {readQrCode} from '../steps/readQrCode'
import {ADDRESSES, expect, test} from '../walletTest'
import {
  addressesOf,
  button,
  importSecondAddress,
  onDevice,
  openPathSettings,
  openShopFor,
  signAllKinds,
} from './deviceSteps'

const TYPE = 'QR Hardware Wallet Device'
/** A whole message of another type than the wallet waits for. */
const STRANGE_CODE =
  'UR:BYTES/HDEYMEJTSWHHYLKEPMYKHHTSYTSNOYOYAXAEDSUTTYDMMHHPKTPMSRJTGWDPFNSBOXGWLBAAWZUEFYWKDPLRSRJYNBVYGABWJLDAPFCSDWKBRKCH'

test.use(withFakeCamera)

const onKeystone = (page: Page, name: string) => onDevice(page, 'Keystone', name)

/**
 * Approving comes first, since the scan behind Get signature needs the device's answer. Sign is
 * left to the caller, because a retry starts here without it.
 */
async function signOnKeystone(page: Page) {
  await onKeystone(page, 'Approve')
  await button(page, 'Get signature').click()
}

test('a Keystone is synced after a wrong code, gives two addresses, and signs all three kinds of request', async ({
  page,
  wallet,
  world,
}) => {
  showToCamera(STRANGE_CODE)
  await wallet.open('ImportHardwareAddress')
  for (const name of ['Keystone', 'Next']) await button(page, name).click()
  await expect(page.getByText('Invalid QR code')).toBeVisible()
  await onKeystone(page, 'Show sync code')
  await importSecondAddress(page, TYPE)

  await wallet.reload()
  const [address = ''] = await addressesOf(page, TYPE)
  const dapp = await openShopFor(page, wallet, world, TYPE)
  // Not awaited yet: it settles only after the presses below. 0x6869 is the text "hi" in hex.
  const abandoned = dapp.request('personal_sign', ['0x6869', address])
  await button(page, 'Sign').click()
  await onKeystone(page, 'Refuse')
  expect(await readQrCode(page.getByRole('img', {name: 'QR code of the request'}))).toMatch(/^UR:ETH-SIGN-REQUEST\//)
  // After the refusal there is no signature to scan. The wallet reports the code and keeps the
  // request open until Cancel, which reaches the shop as 4001, the standard code for a user's
  // rejection.
  await button(page, 'Get signature').click()
  await expect(page.getByText("We couldn't identify that QR code")).toBeVisible()
  await button(page, 'Cancel').click()
  expect(await abandoned).toMatchObject({error: {code: 4001}})
  await expect(page.getByRole('dialog')).toHaveCount(0)

  showToCamera('nothing of interest')
  await signAllKinds(page, dapp, world, {
    address,
    async sign() {
      await button(page, 'Sign').click()
      await signOnKeystone(page)
    },
  })
})

test("another seed's signature fails and is asked for anew, and the device can be switched", async ({
  page,
  wallet,
  world,
}) => {
  showToCamera('nothing of interest')
  await wallet.open('ImportHardwareAddress')
  for (const name of ['Keystone', 'Next']) await button(page, name).click()
  await onKeystone(page, 'Show Ledger Live code')
  await button(page, 'Done').click()
  const [from = ''] = await addressesOf(page, TYPE)
  const dapp = await openShopFor(page, wallet, world, TYPE)

  // Set after the import, so the wallet still expects the first seed's address while the device
  // signs with another seed.
  await page.evaluate(() => ferno.simulatedKeystone.set({hasOtherSeed: true}))
  const paid = dapp.request('eth_sendTransaction', [{from, to: ADDRESSES.seed, value: '0x1'}])
  await button(page, 'Sign').click()
  await signOnKeystone(page)
  await expect(page.getByText('This signature comes from another wallet')).toBeVisible()
  await page.evaluate(() => ferno.simulatedKeystone.set({hasOtherSeed: false}))
  await button(page, 'Retry').click()
  await signOnKeystone(page)
  expect(await paid).toEqual({result: expect.stringMatching(/^0x/)})
  const node = createPublicClient({transport: http(world.rpcUrls[1])})
  // One transaction shows that the foreign signature was not sent. The count covers mined blocks
  // only, hence the polling.
  await expect.poll(() => node.getTransactionCount({address: getAddress(from)})).toBe(1)
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await wallet.open('ImportHardwareAddress')
  await button(page, 'Keystone').click()
  await expect(page.getByRole('checkbox')).toHaveCount(10)
  await openPathSettings(page)
  // A single pattern also demands a single radio, so no other path may be offered here.
  await expect(page.getByRole('radio')).toHaveText(/^Ledger Live/)
  await button(page, 'Switch to Another Keystone').click()
  await outlastDoubleTap(button(page, 'Confirm'))
  await button(page, 'Confirm').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // Switching drops the old device's addresses, so choosing Keystone leads to the camera again and
  // not to the list of ten.
  expect(await addressesOf(page, TYPE)).toEqual([])
  await button(page, 'Keystone').click()
  await expect(page.getByRole('heading', {name: 'Allow Camera Access'})).toBeVisible()
})

import type {Page} from '@playwright/test'
import {createPublicClient, getAddress, type Hex, http, recoverMessageAddress, recoverTypedDataAddress} from 'viem'
import {domain, ORDER, TEXT} from '../../local-network/dapps/pages/samples'
import {outlastDoubleTap} from '../steps/outlastDoubleTap'
import type {Dapp} from '../wallet/Dapp'
import type {World} from '../wallet/startWorld'
import type {WalletDriver} from '../wallet/WalletDriver'
import {expect} from '../walletTest'

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', {name, exact: true}).last()

/** The card of a simulated device. At phone size it shows while the device asks something. */
export const deviceCard = (page: Page, name: string) => page.getByRole('region', {name: `Simulated ${name}`})

/** Presses one of its buttons. */
export const onDevice = (page: Page, device: string, name: string) =>
  deviceCard(page, device).getByRole('button', {name}).click()

const FIRST_IMPORT = {
  Ledger: {type: 'Ledger Hardware', pick: (page: Page) => button(page, 'Ledger (simulated)').click()},
  OneKey: {type: 'Onekey Hardware', pick: (page: Page) => button(page, 'OneKey (simulated)').click()},
  Keystone: {type: 'QR Hardware Wallet Device', pick: (page: Page) => onDevice(page, 'Keystone', 'Show sync code')},
}

/** Goes through the device's connect sheet, and gives the account of its first address. */
export async function connectDevice(page: Page, wallet: WalletDriver, device: keyof typeof FIRST_IMPORT) {
  const {type, pick} = FIRST_IMPORT[device]
  await wallet.open('ImportHardwareAddress')
  for (const name of [device, 'Next']) await button(page, name).click()
  await pick(page)
  await button(page, 'Done').click()
  const [address = ''] = await addressesOf(page, type)
  return {address: getAddress(address), type, brandName: device === 'Keystone' ? device : type}
}

/** The wallet's addresses of one keyring type, in the order of their import. */
export function addressesOf(page: Page, type: string): Promise<string[]> {
  return page.evaluate(
    async type => (await ferno.services.keyringService.getKeyringByType(type)?.getAccounts()) ?? [],
    type,
  )
}

/** From the screen that reports the first import. */
export async function importSecondAddress(page: Page, type: string) {
  await button(page, /more wallets/i).click()
  await expect(page.getByRole('checkbox').first()).toBeChecked()
  await page.getByRole('checkbox').nth(1).click()
  await button(page, 'Confirm').click()
  await expect.poll(() => addressesOf(page, type)).toHaveLength(2)
}

/** The sample shop, connected to the first address of that keyring type. */
export async function openShopFor(page: Page, wallet: WalletDriver, world: World, type: string): Promise<Dapp> {
  await page.evaluate(
    async ({origin, type}) => {
      const accounts = await ferno.services.keyringService.getAllVisibleAccountsArray()
      const currentAccount = accounts.find(account => account.type === type)
      await ferno.apisDapp.connectDapp({origin, chainId: 'ETH', currentAccount})
    },
    {origin: world.dappUrls[0] ?? '', type},
  )
  return wallet.openDapp()
}

/** From the sheet that lists a device's addresses. */
export async function openPathSettings(page: Page) {
  const settings = button(page, 'Custom Address HD Path')
  await outlastDoubleTap(settings)
  await settings.click()
}

/** A first payment to an address comes with a warning. */
export const acceptStranger = (page: Page) => button(page, 'Ignore all').click()

interface Signer {
  address: string
  /** Takes a request from its Sign button to the device's signature. */
  sign(): Promise<void>
}

/** A text, typed data and a payment: each signature must be that of the address, and the payment must be mined. */
export async function signAllKinds(page: Page, dapp: Dapp, world: World, {address, sign}: Signer) {
  async function answerTo(request: string): Promise<Hex> {
    await dapp.press(request)
    if (request === 'Send coins') await acceptStranger(page)
    await sign()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await expect(dapp.result).toHaveText(/^0x[0-9a-f]+$/)
    return (await dapp.result.textContent()) as Hex
  }

  const ofText = await recoverMessageAddress({message: TEXT, signature: await answerTo('Sign text')})
  const order = {...ORDER, domain: domain(1), primaryType: 'Order'} as const
  const ofOrder = await recoverTypedDataAddress({...order, signature: await answerTo('Sign typed data')})
  const node = createPublicClient({transport: http(world.rpcUrls[1])})
  const {from, status} = await node.waitForTransactionReceipt({hash: await answerTo('Send coins')})
  expect([ofText, ofOrder, from].map(signer => signer.toLowerCase())).toEqual([address, address, address])
  expect(status).toBe('success')
}

import type {Page} from '@playwright/test'
import {mnemonicToAccount, privateKeyToAddress} from 'viem/accounts'
import {button} from '../steps/buttons'
import {outlastDoubleTap} from '../steps/outlastDoubleTap'
import {pressBackdrop} from '../steps/pressBackdrop'
import {readQrCode} from '../steps/readQrCode'
import {PRIVATE_KEY, SEED_PHRASE} from '../wallet/contents'
import {ADDRESSES, expect, test} from '../walletTest'

const PASSWORD = 'correct horse'
const KEY = PRIVATE_KEY.slice(2)

const code = (page: Page) => page.getByRole('img', {name: 'QR Code'})

async function openDetail(page: Page, name: string) {
  await page.evaluate(() => {
    const {createGlobalBottomSheetModal: create, removeGlobalBottomSheetModal: remove} = ferno.apisAppWin2024
    const id = create({name: 'ADDRESS_QUICK_MANAGER', type: 'address', onCancel: () => void remove(id)})
  })
  await page.getByRole('button', {name: `Wallet detail, ${name}`}).click()
}

async function confirm(page: Page, typed?: string) {
  if (typed) await page.getByRole('textbox').fill(typed)
  await button(page, 'Confirm').click()
}

/** The page's address, every entry of its history, and its storage. */
function tracesOf(page: Page): Promise<string> {
  return page.evaluate(async () => {
    const result = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result)
        request.onerror = () => reject(request.error)
      })
    const traces: unknown[] = [navigation.entries().map(({url}) => url), history.state, localStorage, sessionStorage]
    for (const {name = ''} of await indexedDB.databases()) {
      const database = await result(indexedDB.open(name))
      for (const store of Array.from(database.objectStoreNames)) {
        traces.push(await result(database.transaction(store).objectStore(store).getAll()))
      }
    }
    return decodeURIComponent(location.href) + JSON.stringify(traces).replaceAll('%20', ' ')
  })
}

test('an account is renamed, pinned, trusted and deleted in its detail', async ({page, wallet: _}) => {
  await openDetail(page, ADDRESSES.seed2.slice(0, 8))
  await expect(page.getByText('Created by Seed Phrase')).toBeVisible()
  await expect(page.getByText('BIP44 #2')).toBeVisible()

  await page.getByRole('button', {name: ', Edit Name'}).click()
  await page.getByRole('textbox', {name: 'Edit Name'}).fill('Rent')
  await button(page, 'Done').click()
  await expect(button(page, 'Rent, Edit Name')).toBeVisible()

  await page.getByRole('switch', {name: 'Pin in Wallet List'}).click()
  const pins = () => page.evaluate(() => ferno.services.preferenceService.getPinAddresses().map(({address}) => address))
  await expect.poll(pins).toEqual([ADDRESSES.seed2])

  const whitelist = page.getByRole('switch', {name: 'Add to Whitelist'})
  await whitelist.click()
  await confirm(page)
  await expect(whitelist).toBeChecked()
  await expect(page.getByTestId('sheet')).toHaveCount(2)

  await button(page, 'Delete Wallet').click()
  await confirm(page)
  await expect(page.getByTestId('sheet')).toHaveCount(0)
  expect(await page.evaluate(it => ferno.services.keyringService.hasAddress(it), ADDRESSES.seed2)).toBe(false)
  expect(await pins()).toEqual([])
})

for (const password of [undefined, PASSWORD]) {
  test.describe(password ? 'with a password' : 'without a password', () => {
    test.use({walletOptions: {password}})

    async function startBackup(page: Page, name: 'seed' | 'key', title: string) {
      await page.evaluate(async it => ferno.openRoute('AddressDetail', await ferno.account(it)), name)
      await button(page, title).click()
      if (password) {
        await confirm(page, 'wrong')
        await expect(page.getByText('Incorrect password')).toBeVisible()
      }
      await confirm(page, password)
    }

    test('a seed phrase shows after the tap, leaves no trace and goes with the lock', async ({page, wallet: _}) => {
      await startBackup(page, 'seed', 'Backup Seed Phrase')
      await expect(button(page, 'Tap to show seed phrase')).toBeVisible()
      expect(await page.content()).not.toContain(SEED_PHRASE)
      await button(page, 'Tap to show seed phrase').click()
      await expect(page.getByText(SEED_PHRASE)).toBeVisible()
      await button(page, 'Show QR Code').click()
      await expect(async () => expect(await readQrCode(code(page).last())).toBe(SEED_PHRASE)).toPass()
      expect(await tracesOf(page)).not.toContain(SEED_PHRASE)

      if (!password) return
      await page.evaluate(() => ferno.requestLockWalletAndBackToUnlockScreen())
      await expect(page.getByText('Seed Phrase QR Code')).toHaveCount(0)
      await expect(page.getByText(SEED_PHRASE)).toHaveCount(0)
    })

    test('a key and its code show each after its own tap, and leave no trace', async ({page, wallet: _}) => {
      await startBackup(page, 'key', 'Backup Private Key')
      await expect(button(page, 'Tap to show private key')).toBeVisible()
      expect(await page.content()).not.toContain(KEY)
      await button(page, 'Tap to show private key').click()
      await expect(page.getByText(KEY)).toBeVisible()

      const mask = button(page, 'Tap to show QR code')
      await mask.evaluate(element => element.style.setProperty('opacity', '0'))
      expect(await readQrCode(code(page))).not.toContain(KEY)
      await mask.click()
      await expect.poll(() => readQrCode(code(page))).toBe(KEY)
      expect(await tracesOf(page)).not.toContain(KEY)
    })
  })
}

test('the key of a phrase with a passphrase is given only for that passphrase', async ({page, wallet}) => {
  await page.evaluate(async phrase => {
    await ferno.apiMnemonic.generateKeyringWithMnemonic(phrase, 'extra', true)
    await ferno.apiMnemonic.activeAndPersistAccountsByMnemonics(phrase, 'extra', [{address: '', index: 1}], true)
  }, SEED_PHRASE)
  const address = mnemonicToAccount(SEED_PHRASE, {passphrase: 'extra'}).address.toLowerCase()
  await wallet.reload()
  await openDetail(page, address.slice(0, 8))
  await expect(page.getByText('Imported by Seed Phrase (Passphrase)')).toBeVisible()
  await button(page, 'Backup Private Key').click()
  await confirm(page)
  await expect(button(page, 'Confirm')).toHaveCount(1)
  await confirm(page, 'wrong')
  await expect(page.getByText('The passphrase is incorrect')).toBeVisible()
  await confirm(page, 'extra')
  await button(page, 'Tap to show private key').click()
  const key = await page.getByText(/^[0-9a-f]{64}$/).textContent()
  expect(privateKeyToAddress(`0x${key}`).toLowerCase()).toBe(address)
})

test('the detail has the balance that arrived after the accounts were loaded', async ({page, wallet: _}) => {
  await page.evaluate(address => {
    const balance = {total_usd_value: 1234.5, evm_usd_value: 1234.5, chain_list: []}
    ferno.changeBalances([{address, balance}])
  }, ADDRESSES.watched)
  await page.evaluate(async () => ferno.openSheet('ADDRESS_DETAIL', {account: await ferno.account('watched')}))
  await expect(page.getByText('$1,234.50')).toBeVisible()
})

test('closing the further addresses of a phrase closes the detail under them', async ({page, wallet: _}) => {
  await openDetail(page, 'Main')
  const manage = page.getByRole('button', {name: /^Manage .* seed phrase/i})
  await outlastDoubleTap(manage)
  await manage.click()
  await confirm(page)
  await expect(page.getByRole('checkbox', {checked: true})).toHaveCount(2)
  await expect(page.getByTestId('sheet')).toHaveCount(3)
  await pressBackdrop(page, 20)
  await expect(page.getByTestId('sheet')).toHaveCount(0)
})

test('looking for addresses on another path does not move the next new one there', async ({page, wallet}) => {
  await openDetail(page, 'Main')
  const manage = page.getByRole('button', {name: /^Manage .* seed phrase/i})
  await outlastDoubleTap(manage)
  await manage.click()
  await confirm(page)
  await page.getByRole('button', {name: 'Custom Address HD Path'}).click()
  await page.getByRole('radio', {name: /^Legacy/}).click()
  await confirm(page)
  await expect(page.getByRole('checkbox', {name: /^0x1e59ce/})).toBeVisible()
  await pressBackdrop(page, 20)

  const keyrings = await page.evaluate(() => ferno.services.keyringService.getAllTypedAccounts())
  await wallet.open('CreateNewAddress', {useCurrentSeed: true, publicKey: keyrings.find(it => it.publicKey)?.publicKey})
  await expect(page.getByText(/^0x3c44cd/i)).toBeVisible()
})

test('addresses of other phones are announced at the start, and then removed', async ({page, wallet}) => {
  const retired = [`0x${'a'.repeat(40)}`, `0x${'b'.repeat(40)}`]
  await page.evaluate(async addresses => {
    const keyring = await ferno.apiKeyring.getKeyring('WalletConnect')
    await keyring.deserialize({accounts: addresses.map(address => ({address, brandName: 'Other'}))})
    await ferno.services.keyringService.persistAllKeyrings()
    for (const address of addresses) ferno.services.contactService.setAlias({address, alias: 'Old phone'})
  }, retired)
  await wallet.reload()
  await expect(page.getByRole('dialog').getByText(/^0x/)).toHaveText(['0xaaaaaa...aaaaaa', '0xbbbbbb...bbbbbb'])
  await button(page, 'Got it').click()
  await expect.poll(() => page.evaluate(async () => (await ferno.apisAddress.getAllAccounts()).length)).toBe(4)
})

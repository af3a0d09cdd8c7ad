/*
 * Checks how keyrings add, remove, store and restore accounts, and what a display view of one
 * exposes. The keyrings are real and filled with shared test keys and addresses. Steps within a
 * test build on each other, so their order matters.
 */
import {describe, expect, it} from 'vitest'
import {OTHER_KEY, PHRASE_ADDRESSES, PRIVATE_KEY} from '../testWallet'
import {DisplayKeyring} from './DisplayKeyring'
import {GnosisKeyring} from './GnosisKeyring'
import {MockWalletConnectKeyring} from './MockWalletConnectKeyring'
import {SimpleKeyring} from './SimpleKeyring'
import {WatchKeyring} from './WatchKeyring'

const [ADDRESS = '', OTHER_ADDRESS = ''] = PHRASE_ADDRESSES

it('private keys keep their order and give up the removed one only', async () => {
  const keyring = new SimpleKeyring([PRIVATE_KEY, OTHER_KEY])
  expect(await keyring.getAccounts()).toEqual([ADDRESS, OTHER_ADDRESS])
  // Removal has to ignore the case of the address.
  keyring.removeAccount(ADDRESS.toUpperCase())
  expect(await keyring.serialize()).toEqual([OTHER_KEY])
  expect(() => keyring.removeAccount(ADDRESS)).toThrow('not found')
  // Zero lies outside the valid range of secp256k1 private keys, which starts at 1.
  expect(() => new SimpleKeyring(['00'.repeat(32)])).toThrow()
})

it.each([WatchKeyring, GnosisKeyring])('%o lists an address once', async AddressKeyring => {
  const keyring = new AddressKeyring()
  await expect(keyring.addAccounts()).rejects.toThrow('There is no address to add')
  // Setting a malformed address passes; the refusal comes from `addAccounts`.
  keyring.setAccountToAdd('0x12')
  await expect(keyring.addAccounts()).rejects.toThrow('invalid')
  keyring.setAccountToAdd(ADDRESS)
  await keyring.addAccounts()
  // The address to add is still set after the first call, so the second one meets the duplicate.
  await expect(keyring.addAccounts()).rejects.toMatchObject({name: 'DuplicateAccountError', message: ADDRESS})

  const restored = new AddressKeyring()
  await restored.deserialize(await keyring.serialize())
  expect(await restored.getAccounts()).toEqual([ADDRESS])
  // Data without a list is refused here, whereas `MockWalletConnectKeyring` below ignores it.
  await expect(restored.deserialize({})).rejects.toThrow()
})

it('accounts of other wallets are told apart by their brand', async () => {
  const keyring = new MockWalletConnectKeyring()
  await expect(keyring.addAccounts()).rejects.toThrow('There is no address to add')
  for (const brandName of ['MetaMask', 'TP']) {
    keyring.setAccountToAdd({address: ADDRESS, brandName})
    await keyring.addAccounts()
  }
  const stored = await keyring.serialize()
  // Appends the TP account a second time. `stored` still has two entries because the keyring
  // replaced its list, which now has three.
  await keyring.addAccounts()
  expect(stored.accounts).toHaveLength(2)
  keyring.removeAccount(ADDRESS.toUpperCase(), 'TP')
  // Both TP entries went at once, and the same address under the other brand stayed.
  expect(await keyring.getAccountsWithBrand()).toMatchObject([{address: ADDRESS, brandName: 'MetaMask'}])
  expect(() => keyring.removeAccount(ADDRESS, 'TP')).toThrow(`Address ${ADDRESS} not found in watch keyring`)
  await keyring.deserialize({})
  expect(await keyring.getAccounts()).toEqual([ADDRESS])
})

describe('what screens see', () => {
  it('of a keyring is its accounts, not its keys', async () => {
    const view = new DisplayKeyring(new SimpleKeyring([PRIVATE_KEY]))
    // Wrapping a view again gives the same view, not a second layer.
    expect(new DisplayKeyring(view)).toBe(view)
    expect(await view.getAccounts?.()).toEqual([ADDRESS])
    // A member that the wrapped keyring lacks is missing on the view too.
    expect(view.getAccountsWithBrand).toBeUndefined()
    expect(view).not.toHaveProperty('exportAccount')
    expect(JSON.stringify(view)).not.toContain(PRIVATE_KEY)
  })
})

import {describe, expect, it, vi} from 'vitest'
import {KEYRING_TYPE} from './keyringTypes'
import {HdKeyring} from './kinds/HdKeyring'
import {MockWalletConnectKeyring} from './kinds/MockWalletConnectKeyring'
import {WatchKeyring} from './kinds/WatchKeyring'
import {OTHER_KEY, PHRASE, PHRASE_ADDRESSES, PRIVATE_KEY, startWallet} from './testWallet'

const [ADDRESS = '', OTHER_ADDRESS = ''] = PHRASE_ADDRESSES

async function openWallet() {
  const wallet = startWallet()
  await wallet.service.boot('password')
  return wallet
}

async function watch(service: Awaited<ReturnType<typeof openWallet>>['service'], address: string) {
  const keyring =
    service.getKeyringByType(KEYRING_TYPE.WatchAddressKeyring) ?? (await service.addKeyring(new WatchKeyring()))
  keyring.setAccountToAdd?.(address)
  return service.addNewAccount(keyring)
}

describe('one address in several keyrings', () => {
  it('is refused within a type and listed twice across types', async () => {
    const {service} = await openWallet()
    await watch(service, ADDRESS.toUpperCase().replace('0X', '0x'))
    await service.importPrivateKey(PRIVATE_KEY)

    const again = {name: 'DuplicateAccountError', message: ADDRESS}
    await expect(service.importPrivateKey(PRIVATE_KEY)).rejects.toMatchObject(again)
    await expect(watch(service, ADDRESS)).rejects.toMatchObject(again)
    expect((await service.getAllVisibleAccountsArray()).map(({type}) => type)).toEqual([
      'Watch Address',
      'Simple Key Pair',
    ])
    expect((await service.getKeyringForAccount(ADDRESS.toUpperCase(), undefined, false)).type).toBe('Simple Key Pair')
  })
})

describe('adding an account', () => {
  it('tells about every account of the keyring and names it', async () => {
    const {service, contactService} = await openWallet()
    const newAccount = vi.fn()
    service.on('newAccount', newAccount)
    const keyring = new MockWalletConnectKeyring()
    await service.addKeyring(keyring)
    for (const brandName of ['MetaMask', 'TP']) {
      keyring.setAccountToAdd({address: ADDRESS, brandName})
      await service.addNewAccount(keyring)
    }
    expect(newAccount.mock.calls.flat()).toEqual([ADDRESS, ADDRESS, ADDRESS])
    expect(contactService.getAliasByMap()[ADDRESS]?.alias).toBe('0xf39fd6...b92266')
  })

  it('fails when the wallet was locked and unlocked meanwhile', async () => {
    const {service} = await openWallet()
    const keyring = new WatchKeyring()
    await service.addKeyring(keyring)
    keyring.setAccountToAdd(ADDRESS)
    const adding = service.addNewAccount(keyring)
    await Promise.all([
      service.setLocked(),
      service.submitPassword('password'),
      expect(adding).rejects.toThrow('locked'),
    ])
  })
})

it('an import does not undo the lock that follows it', async () => {
  const {service} = await openWallet()
  await Promise.all([service.importPrivateKey(PRIVATE_KEY), service.setLocked()])
  expect(service.isUnlocked()).toBe(false)
  await service.submitPassword('password')
  expect(await service.getAccounts()).toEqual([ADDRESS])
})

describe('removing an account', () => {
  it.each([
    {removeEmptyKeyring: true, left: 0},
    {removeEmptyKeyring: false, left: 1},
  ])('leaves $left keyrings with removeEmptyKeyring $removeEmptyKeyring', async ({removeEmptyKeyring, left}) => {
    const {service} = await openWallet()
    await service.importPrivateKey(PRIVATE_KEY)
    const removed = vi.fn()
    service.on('removedAccount', removed)
    const state = await service.removeAccount(ADDRESS, 'Simple Key Pair', 'Simple Key Pair', removeEmptyKeyring)

    expect(state.keyrings).toHaveLength(left)
    expect(await service.getAllTypedVisibleAccounts()).toEqual([])
    expect(removed).toHaveBeenCalledWith(ADDRESS)
    await expect(service.removeAccount(ADDRESS, 'Simple Key Pair')).rejects.toThrow('No keyring found')
  })

  it('by public key takes the seed phrase with all its addresses and nothing else', async () => {
    const {service} = await openWallet()
    await service.importPrivateKey(OTHER_KEY)
    const {publicKey = ''} = await service.createKeyringWithMnemonics(PHRASE)
    await service.removeKeyringByPublicKey(publicKey)
    expect(service.keyrings.map(({type}) => type)).toEqual(['Simple Key Pair'])
  })
})

describe('seed phrases', () => {
  it('are refused with the key of their text when they are none', async () => {
    const {service} = await openWallet()
    await expect(service.createKeyringWithMnemonics('test test')).rejects.toThrow('background.error.invalidMnemonic')
  })

  it('get the number after the last one', async () => {
    const {service} = await openWallet()
    const numbered = async (index?: number) => {
      const keyring = new HdKeyring({index})
      if (index === undefined) service.updateHdKeyringIndex(keyring)
      await service.addKeyring(keyring)
      return keyring.index
    }
    expect([await numbered(), await numbered(), await numbered(5), await numbered()]).toEqual([0, 1, 5, 6])
  })

  it('wait for their backup behind the password', async () => {
    const {service} = await openWallet()
    const phrase = await service.generatePreMnemonic()
    expect(phrase.split(' ')).toHaveLength(12)
    await service.setLocked()
    await expect(service.getPreMnemonics()).rejects.toThrow('background.error.unlock')
    await service.submitPassword('password')
    expect(await service.getPreMnemonics()).toBe(phrase)
    service.removePreMnemonics()
    expect(await service.getPreMnemonics()).toBe('')
  })
})

describe('a vault from the browser extension', () => {
  const fromExtension = [
    {
      type: KEYRING_TYPE.HdKeyring,
      data: {
        mnemonic: PHRASE,
        byImport: false,
        index: 0,
        accountDetails: Object.fromEntries(
          PHRASE_ADDRESSES.slice(0, 2).map((address, index) => [
            address.toUpperCase().replace('0X', '0x'),
            {hdPath: "m/44'/60'/0'/0", hdPathType: 'BIP44', index},
          ]),
        ),
      },
    },
    {type: KEYRING_TYPE.WatchAddressKeyring, data: {accounts: [ADDRESS]}},
    {type: KEYRING_TYPE.WatchAddressKeyring, data: {accounts: [OTHER_ADDRESS]}},
  ]

  it('adds what is new, once', async () => {
    const {service} = await openWallet()
    const keyring = await service.createKeyringWithMnemonics(PHRASE)
    await service.addNewAccount(keyring)

    const added = await service.syncExtensionData(fromExtension)
    expect(added.map(({address, type}) => [address.toLowerCase(), type])).toEqual([
      [OTHER_ADDRESS, 'HD Key Tree'],
      [ADDRESS, 'Watch Address'],
      [OTHER_ADDRESS, 'Watch Address'],
    ])
    expect(await service.syncExtensionData(fromExtension)).toEqual([])
    expect((await service.getAllTypedAccounts()).map(({accounts}) => accounts.length)).toEqual([2, 2])
    expect(await service.exportAccount(OTHER_ADDRESS)).toBe(OTHER_KEY)
  })

  it('is not believed in what address a private key has', async () => {
    const {service} = await openWallet()
    await service.persistAllKeyrings()
    const entry = {type: KEYRING_TYPE.SimpleKeyring, data: [PRIVATE_KEY], addresses: [OTHER_ADDRESS]}
    expect(await service.syncExtensionData([entry])).toMatchObject([{address: ADDRESS}])
    await service.submitPassword('password')
    expect(await service.getAccounts()).toEqual([ADDRESS])
    expect(await service.exportAccount(ADDRESS)).toBe(PRIVATE_KEY)
  })

  it('changes nothing when one entry cannot be restored', async () => {
    const {service, writes} = await openWallet()
    await service.importPrivateKey(PRIVATE_KEY)
    const before = writes.length
    const keyrings = service.keyrings
    await expect(service.syncExtensionData([...fromExtension, {type: 'Unknown', data: {}}])).rejects.toThrow('Unknown')
    expect([writes.length, service.keyrings]).toEqual([before, keyrings])
  })
})

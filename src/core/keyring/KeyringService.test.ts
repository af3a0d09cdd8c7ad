/*
 * Drives the KeyringService through its public methods and checks what its keyrings, its vault and
 * its listeners hold afterwards. Each test opens its own unlocked wallet through `openWallet`, and
 * `watch` puts a watched address into it. Tests of failing writes and syncs finish their setup
 * first, take a snapshot or count the writes, and then expect the wallet to match that state after
 * the error.
 */
import {describe, expect, it, vi} from 'vitest'
import {KEYRING_TYPE} from './keyringTypes'
import {HdKeyring} from './kinds/HdKeyring'
import {MockWalletConnectKeyring} from './kinds/MockWalletConnectKeyring'
import {WatchKeyring} from './kinds/WatchKeyring'
import {OTHER_KEY, PHRASE, PHRASE_ADDRESSES, PRIVATE_KEY, startWallet} from './testWallet'

/**
 * PRIVATE_KEY belongs to ADDRESS and OTHER_KEY to OTHER_ADDRESS, so one address can turn up as
 * derived, imported and watched.
 */
const [ADDRESS = '', OTHER_ADDRESS = ''] = PHRASE_ADDRESSES

async function openWallet() {
  const wallet = startWallet()
  await wallet.service.boot('password')
  return wallet
}

/**
 * Reuses the watch keyring if there is one. The address has to be set before `addNewAccount`,
 * whose `addAccounts(1)` takes it from there.
 */
async function watch(service: Awaited<ReturnType<typeof openWallet>>['service'], address: string) {
  const keyring =
    service.getKeyringByType(KEYRING_TYPE.WatchAddressKeyring) ?? (await service.addKeyring(new WatchKeyring()))
  keyring.setAccountToAdd?.(address)
  return service.addNewAccount(keyring)
}

describe('one address in several keyrings', () => {
  it('is refused within a type and listed twice across types', async () => {
    const {service} = await openWallet()
    // Stored in upper case with a small 0x, so the checks below pass only if addresses are
    // compared without regard to case.
    await watch(service, ADDRESS.toUpperCase().replace('0X', '0x'))
    await service.importPrivateKey(PRIVATE_KEY)

    // The error names the address as the second attempt spells it, not as the keyring holds it.
    const again = {name: 'DuplicateAccountError', message: ADDRESS}
    await expect(service.importPrivateKey(PRIVATE_KEY)).rejects.toMatchObject(again)
    await expect(watch(service, ADDRESS)).rejects.toMatchObject(again)
    expect((await service.getAllVisibleAccountsArray()).map(({type}) => type)).toEqual([
      'Watch Address',
      'Simple Key Pair',
    ])
    // The watch keyring comes first in the list and would be the answer if the last argument did
    // not leave it out.
    expect((await service.getKeyringForAccount(ADDRESS.toUpperCase(), undefined, false)).type).toBe('Simple Key Pair')
    expect((await service.getKeyringsOf(ADDRESS.toUpperCase())).map(({type}) => type)).toEqual([
      'Watch Address',
      'Simple Key Pair',
    ])
    expect(await service.getKeyringsOf(OTHER_ADDRESS)).toEqual([])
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
    // One event for the first brand, then two for the second, because `addNewAccount` announces
    // all accounts of the keyring and not just the added one.
    expect(newAccount.mock.calls.flat()).toEqual([ADDRESS, ADDRESS, ADDRESS])
    expect(contactService.getAliasByMap()[ADDRESS]?.alias).toBe('0xf39fd6...b92266')
  })

  it('fails when the wallet was locked and unlocked meanwhile', async () => {
    const {service} = await openWallet()
    const keyring = new WatchKeyring()
    await service.addKeyring(keyring)
    keyring.setAccountToAdd(ADDRESS)
    // Not awaited: the lock has to enter the queue before this call comes to store its address.
    // Unlocking then restores other keyring objects, so this one is no longer listed.
    const adding = service.addNewAccount(keyring)
    // The rejection gets its handler in the same turn, or it could count as unhandled while the
    // unlock still runs.
    await Promise.all([
      service.setLocked(),
      service.submitPassword('password'),
      expect(adding).rejects.toThrow('locked'),
    ])
  })
})

it('an import does not undo the lock that follows it', async () => {
  const {service} = await openWallet()
  // Three steps queue up in this order: storing the key, locking, and announcing the import. The
  // last finds no password and leaves the wallet locked.
  await Promise.all([service.importPrivateKey(PRIVATE_KEY), service.setLocked()])
  expect(service.isUnlocked()).toBe(false)
  await service.submitPassword('password')
  // The key was stored before the lock, so unlocking brings it back.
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
    // Holds in both cases, since a keyring that stays without accounts is not among the visible
    // ones.
    expect(await service.getAllTypedVisibleAccounts()).toEqual([])
    expect(removed).toHaveBeenCalledWith(ADDRESS)
    await expect(service.removeAccount(ADDRESS, 'Simple Key Pair')).rejects.toThrow('No keyring found')
  })

  it('by public key takes the seed phrase with all its addresses and nothing else', async () => {
    const {service} = await openWallet()
    await service.importPrivateKey(OTHER_KEY)
    // Were the public key missing, the empty fallback would match no keyring, and the check below
    // would fail instead of passing by chance.
    const {publicKey = ''} = await service.createKeyringWithMnemonics(PHRASE)
    await service.removeKeyringByPublicKey(publicKey)
    expect(service.keyrings.map(({type}) => type)).toEqual(['Simple Key Pair'])
  })
})

describe('a change whose write fails', () => {
  // The passphrase gives the seed phrase other addresses than ADDRESS, which the private key, the
  // connected and the watch keyring share. "Another" is only set, not added: the last case of the
  // table adds it.
  async function walletOfEachKind() {
    const wallet = await openWallet()
    const {service} = wallet
    const phrase = new HdKeyring({mnemonic: PHRASE, passphrase: 'secret'})
    await phrase.addAccounts(2)
    const connected = new MockWalletConnectKeyring()
    await service.importPrivateKey(PRIVATE_KEY)
    await service.addKeyring(phrase)
    await service.addKeyring(connected)
    await watch(service, ADDRESS)
    connected.setAccountToAdd({address: ADDRESS, brandName: 'One'})
    await service.addNewAccount(connected)
    connected.setAccountToAdd({address: ADDRESS, brandName: 'Another'})
    return {...wallet, phrase, connected}
  }
  type Wallet = Awaited<ReturnType<typeof walletOfEachKind>>

  // Choosing [1, 5] mixes a held index with a new one: undoing it must take out 5 and leave 1.
  // Undoing the second brand must remove "Another" and not "One", though both have the same
  // address.
  it.each<[string, (wallet: Wallet) => Promise<unknown>]>([
    ['removing a private key', ({service}) => service.removeAccount(ADDRESS, 'Simple Key Pair')],
    ['removing a derived address', ({service, phrase}) => service.removeAccount(phrase.accounts[0] ?? '', phrase.type)],
    ['deriving the next address', ({service, phrase}) => service.addNewAccount(phrase)],
    ['choosing a held and a new address', ({service, phrase}) => service.activateAccounts(phrase, [1, 5])],
    ['watching an address', ({service}) => watch(service, OTHER_ADDRESS)],
    ['adding another brand of an address', ({service, connected}) => service.addNewAccount(connected)],
  ])('leaves no trace: %s', async (_, change) => {
    const wallet = await walletOfEachKind()
    const {service, phrase} = wallet
    // The clone keeps `before` from changing along with a keyring whose `serialize` gives its live
    // data.
    const contents = async () => structuredClone(await Promise.all(service.keyrings.map(each => each.serialize())))
    const before = await contents()
    const told = vi.fn()
    // Attached after the setup, whose own events would otherwise be counted.
    service.on('newAccount', told).on('removedAccount', told)
    // Stands for a failing disk: an error thrown by a subscriber reaches the change that updated
    // the store.
    service.store.subscribe(() => {
      throw new Error('disk full')
    })

    await expect(change(wallet)).rejects.toThrow('disk full')
    expect(await contents()).toEqual(before)
    expect(told).not.toHaveBeenCalled()
    // The live keyring must still have its key after a failed removal: 64 hex digits are 32 bytes.
    await expect(phrase.exportAccount(phrase.accounts[0] ?? '')).resolves.toHaveLength(64)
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
      // Has to run before `addKeyring`, because a keyring that is already listed keeps its number.
      if (index === undefined) service.updateHdKeyringIndex(keyring)
      await service.addKeyring(keyring)
      return keyring.index
    }
    // The first gets max(-1) + 1 = 0. After 0, 1 and 5 the next is max(2, 0, 1, 5) + 1 = 6, so
    // gaps are not filled.
    expect([await numbered(), await numbered(), await numbered(5), await numbered()]).toEqual([0, 1, 5, 6])
  })

  it('wait for their backup behind the password', async () => {
    const {service} = await openWallet()
    const phrase = await service.generatePreMnemonic()
    expect(phrase.split(' ')).toHaveLength(12)
    // The phrase stays in memory in encrypted form, and the lock takes only the password needed to
    // read it.
    await service.setLocked()
    await expect(service.getPreMnemonics()).rejects.toThrow('background.error.unlock')
    await service.submitPassword('password')
    expect(await service.getPreMnemonics()).toBe(phrase)
    service.removePreMnemonics()
    expect(await service.getPreMnemonics()).toBe('')
  })
})

describe('a vault from the browser extension', () => {
  // The seed entry spells its addresses in upper case, and the two watched addresses come in
  // separate entries of one type.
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
    // A keyring made from a phrase starts without addresses. This derives the first, so the sync
    // has only the second to add.
    await service.addNewAccount(keyring)

    const added = await service.syncExtensionData(fromExtension)
    // Known accounts are told apart by address and type together: ADDRESS is held as a derived one
    // but still new as a watched one.
    expect(added.map(({address, type}) => [address.toLowerCase(), type])).toEqual([
      [OTHER_ADDRESS, 'HD Key Tree'],
      [ADDRESS, 'Watch Address'],
      [OTHER_ADDRESS, 'Watch Address'],
    ])
    expect(await service.syncExtensionData(fromExtension)).toEqual([])
    // Two keyrings of two accounts: both watch entries ended up in one.
    expect((await service.getAllTypedAccounts()).map(({accounts}) => accounts.length)).toEqual([2, 2])
    // The first holder is asked for the key, so the seed phrase has to stay ahead of the watch
    // keyring.
    expect(await service.exportAccount(OTHER_ADDRESS)).toBe(OTHER_KEY)
  })

  it('is not believed in what address a private key has', async () => {
    const {service} = await openWallet()
    // Makes sure that there is a vault, without which a sync is refused.
    await service.persistAllKeyrings()
    const entry = {type: KEYRING_TYPE.SimpleKeyring, data: [PRIVATE_KEY], addresses: [OTHER_ADDRESS]}
    expect(await service.syncExtensionData([entry])).toMatchObject([{address: ADDRESS}])
    // Unlocking again reads the vault, which shows that the claimed address was not stored either.
    await service.submitPassword('password')
    expect(await service.getAccounts()).toEqual([ADDRESS])
    expect(await service.exportAccount(ADDRESS)).toBe(PRIVATE_KEY)
  })

  // Well-formed with its 40 hex digits, so only deriving from the phrase can show that it does not
  // belong.
  const FOREIGN = `0x${'ba'.repeat(20)}`
  const detail = (index: unknown) => ({hdPath: "m/44'/60'/0'/0", hdPathType: 'BIP44', index})

  it.each([
    ['no phrase', {accountDetails: {[FOREIGN]: detail(1)}}],
    ['words that are no phrase', {mnemonic: 'test test', accountDetails: {}}],
    ['a foreign address', {mnemonic: PHRASE, accountDetails: {[ADDRESS]: detail(0), [FOREIGN]: detail(1)}}],
    ['an own address at a wrong index', {mnemonic: PHRASE, accountDetails: {[ADDRESS]: detail(7)}}],
    ['an address without details', {mnemonic: PHRASE, accounts: [FOREIGN]}],
    ['null for its details', {mnemonic: PHRASE, accountDetails: null}],
    ['an impossible index', {mnemonic: PHRASE, needPassphrase: true, accountDetails: {[FOREIGN]: detail(-1)}}],
  ])('changes nothing when a seed entry has %s', async (_, data) => {
    const {service, writes} = await openWallet()
    await service.addNewAccount(await service.createKeyringWithMnemonics(PHRASE))
    // Counted after the setup, so that one more write by the refused sync would show.
    const before = writes.length
    await expect(service.syncExtensionData([{type: KEYRING_TYPE.HdKeyring, data}])).rejects.toThrow('synced')
    expect([writes.length, await service.getAccounts()]).toEqual([before, [ADDRESS]])
    expect(await service.exportAccount(ADDRESS)).toBe(PRIVATE_KEY)
  })

  it('keeps the wallet of a phrase apart from that under its passphrase', async () => {
    const {service} = await openWallet()
    const hidden = new HdKeyring({mnemonic: PHRASE, passphrase: 'secret'})
    const [first] = await hidden.addAccounts()
    await service.addKeyring(hidden)
    const inExtension = new HdKeyring({mnemonic: PHRASE, passphrase: 'secret'})
    // Indexes count from 0 here, so this is the second address under the passphrase, which the
    // wallet does not hold yet.
    const [second] = await inExtension.activeAccounts([1])

    await service.syncExtensionData([
      {type: KEYRING_TYPE.HdKeyring, data: {mnemonic: PHRASE, accountDetails: {[ADDRESS]: detail(0)}}},
      {type: KEYRING_TYPE.HdKeyring, data: await inExtension.serialize()},
    ])
    // The second address joins the keyring with the same passphrase, while the bare phrase becomes
    // a keyring of its own behind it.
    expect(await Promise.all(service.keyrings.map(each => each.getAccounts()))).toEqual([[first, second], [ADDRESS]])
  })

  it.each([
    {type: 'Unknown', data: {}},
    {type: KEYRING_TYPE.WatchAddressKeyring, data: {accounts: ['no address']}},
  ])('changes nothing when one entry of the type $type cannot be restored', async entry => {
    const {service, writes} = await openWallet()
    await service.importPrivateKey(PRIVATE_KEY)
    const before = writes.length
    const keyrings = service.keyrings
    // The bad entry follows three good ones, which must not be stored either: writing starts only
    // after all entries were restored and checked.
    await expect(service.syncExtensionData([...fromExtension, entry])).rejects.toThrow(entry.type)
    expect([writes.length, service.keyrings]).toEqual([before, keyrings])
  })
})

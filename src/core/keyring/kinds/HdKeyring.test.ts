/*
 * Checks the HD keyring from the derivation of keys up to storing and restoring. Published vectors
 * first pin the seed and key functions, then derived addresses are compared with those that viem
 * computes for the same phrase and path. The later cases pass the output of `serialize` to a new
 * keyring and expect the same accounts and keys, with a passphrase as the one thing that must be
 * supplied again.
 */
import {bytesToHex, hexToBytes} from '@noble/hashes/utils.js'
import {HDKey} from '@scure/bip32'
import {mnemonicToAccount, privateKeyToAccount} from 'viem/accounts'
import {describe, expect, it} from 'vitest'
import {HD_PATH_TEMPLATES} from '../seed/hdPaths'
import {seedOfPhrase} from '../seed/seedOfPhrase'
import {PHRASE, PHRASE_ADDRESSES, PRIVATE_KEY} from '../testWallet'
import {HdKeyring} from './HdKeyring'

describe('published vectors', () => {
  it.each([
    {
      phrase: 'abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon about',
      seed: 'c55257c360c07c72029aebc1b53c05ed0362ada38ead3e3e9efa3708e53495531f09a6987599d18264c1e1c92f2cf141630c7a3c4ab7c81b2f001698e7463b04',
      masterKey:
        'xprv9s21ZrQH143K3h3fDYiay8mocZ3afhfULfb5GX8kCBdno77K4HiA15Tg23wpbeF1pLfs1c5SPmYHrEpTuuRhxMwvKDwqdKiGJS9XFKzUsAF',
    },
    {
      phrase: 'legal winner thank year wave sausage worth useful legal winner thank yellow',
      seed: '2e8905819b8723fe2c1d161860e5ee1830318dbf49a83bd451cfb8440c28bd6fa457fe1296106559a3c80937a1c1069be3a3a5bd381ee6260e8d9739fce1f607',
      masterKey:
        'xprv9s21ZrQH143K2gA81bYFHqU68xz1cX2APaSq5tt6MFSLeXnCKV1RVUJt9FWNTbrrryem4ZckN8k4Ls1H6nwdvDTvnV7zEXs2HgPezuVccsq',
    },
  ])('BIP-39: $phrase', async ({phrase, seed, masterKey}) => {
    // The published BIP-39 vectors use this passphrase throughout; another one would give other
    // seeds.
    const computed = await seedOfPhrase(phrase, 'TREZOR')
    expect(bytesToHex(computed)).toBe(seed)
    expect(HDKey.fromMasterSeed(computed).privateExtendedKey).toBe(masterKey)
  })

  it('BIP-32', () => {
    const master = HDKey.fromMasterSeed(hexToBytes('000102030405060708090a0b0c0d0e0f'))
    // The path mixes hardened and normal steps, and its last index, 1000000000, is still below
    // 2³¹, so it is a normal one.
    expect(master.derive("m/0'/1/2'/2/1000000000").privateExtendedKey).toBe(
      'xprvA41z7zogVVwxVSgdKUHDy1SKmdb533PjDz7J6N6mV6uS3ze1ai8FHa8kmHScGpWmj4WggLyQjgPie1rFSruoUihUZREPSL39UNdE3BBDu76',
    )
  })
})

describe('deriving', () => {
  // The index sits in another place in each template: at the end for BIP44 and Legacy, one level
  // apart, and in the hardened account step for LedgerLive.
  it.each([
    {type: 'BIP44', path: "m/44'/60'/0'/0/3"},
    {type: 'Legacy', path: "m/44'/60'/0'/3"},
    {type: 'LedgerLive', path: "m/44'/60'/3'/0/0"},
  ] as const)('takes index 3 of $type from $path', async ({type, path}) => {
    const keyring = new HdKeyring({mnemonic: PHRASE})
    const [address = ''] = await keyring.activeAccounts([3], HD_PATH_TEMPLATES[type])
    // viem returns the address in checksum case, while the keyring keeps lower case.
    expect(address).toBe(mnemonicToAccount(PHRASE, {path}).address.toLowerCase())
    expect(keyring.getInfoByAddress(address)).toMatchObject({hdPathType: type, index: 3})
  })

  it.each(['BIP44', 'LedgerLive'] as const)('takes only indexes from 0 to 2³¹ − 1 of %s', async type => {
    const keyring = new HdKeyring({mnemonic: PHRASE})
    const template = HD_PATH_TEMPLATES[type]
    // From 2³¹ on, BIP-32 numbers mean hardened steps, so 2³¹ − 1 is the last index that a
    // template can take. The valid 0 goes in front of each bad index to show that a call fails as
    // a whole.
    for (const index of [-1, 0.5, 2 ** 31, Number.NaN]) {
      await expect(keyring.activeAccounts([0, index], template)).rejects.toThrow('derivation index')
    }
    await expect(keyring.getAddresses(-1, 1, template)).rejects.toThrow('derivation index')
    // After four failed calls not even index 0 is active: indexes are checked before anything is
    // kept.
    expect(await keyring.serialize()).toMatchObject({accounts: [], activeIndexes: []})

    const [last = ''] = await keyring.activeAccounts([2 ** 31 - 1], template)
    // The export comes without 0x. Computing the address from the key again proves that key and
    // address belong together at the upper limit too.
    expect(privateKeyToAccount(`0x${await keyring.exportAccount(last)}`).address.toLowerCase()).toBe(last)
  })

  it('lists candidates five a page, numbered from 1', async () => {
    const keyring = new HdKeyring({mnemonic: PHRASE})
    const indexes = async (page: Promise<{index: number}[]>) => (await page).map(({index}) => index)
    expect((await keyring.getFirstPage())[0]?.address).toBe(PHRASE_ADDRESSES[0])
    // The page is remembered between calls: the first gave 1 to 5, the next gives 6 to 10, and
    // going back gives 1 to 5 again.
    expect(await indexes(keyring.getNextPage())).toEqual([6, 7, 8, 9, 10])
    expect(await indexes(keyring.getPreviousPage())).toEqual([1, 2, 3, 4, 5])
    // Going back from the first page stays there instead of running into numbers below 1.
    expect(await indexes(keyring.getPreviousPage())).toEqual([1, 2, 3, 4, 5])
  })

  it('fills the gaps when accounts are added', async () => {
    const keyring = new HdKeyring({mnemonic: PHRASE})
    await keyring.activeAccounts([0, 2])
    const added = await keyring.addAccounts(2)
    // With 0 and 2 active, the lowest free indexes are 1 and then 3.
    expect(added.map(address => keyring.getInfoByAddress(address)?.index)).toEqual([1, 3])
  })

  it('makes a phrase when there is none', async () => {
    const keyring = new HdKeyring()
    // Asking for accounts creates nothing; the phrase is made by the first `addAccounts`.
    expect(await keyring.getAccounts()).toEqual([])
    await keyring.addAccounts()
    expect(HdKeyring.validateMnemonic(keyring.mnemonic ?? '')).toBe(true)
    expect(keyring.publicKey).not.toBe('')
  })
})

describe('a stored phrase', () => {
  it('gives every account its key again, each along its own path', async () => {
    const keyring = new HdKeyring({mnemonic: PHRASE})
    // Takes index 0 of the default template, so the three accounts come from three templates and
    // two of them share an index. Restoring by index alone would mix them up.
    await keyring.addAccounts()
    await keyring.activeAccounts([0], HD_PATH_TEMPLATES.Legacy)
    await keyring.activeAccounts([4], HD_PATH_TEMPLATES.LedgerLive)
    // The trip through JSON shows that the record survives as plain text, with nothing in it that
    // only lives in memory.
    const stored = JSON.parse(JSON.stringify(await keyring.serialize()))

    const restored = new HdKeyring()
    await restored.deserialize(stored)
    expect(await restored.serialize()).toEqual(stored)
    for (const address of await keyring.getAccounts()) {
      expect(await restored.exportAccount(address)).toBe(await keyring.exportAccount(address))
    }
    // Ties the comparison to a known key, as two keyrings could agree on a wrong one.
    expect(await restored.exportAccount(PHRASE_ADDRESSES[0] ?? '')).toBe(PRIVATE_KEY)
  })

  it('activates the indexes of a record that has no addresses yet', async () => {
    const keyring = new HdKeyring()
    // A record may name indexes without addresses; deserializing derives them and returns the
    // addresses in the order of the indexes.
    expect(await keyring.deserialize({mnemonic: PHRASE, activeIndexes: [0, 2]})).toEqual([
      PHRASE_ADDRESSES[0],
      PHRASE_ADDRESSES[2],
    ])
  })

  it('forgets a removed account in whatever letter case', async () => {
    const keyring = new HdKeyring({mnemonic: PHRASE})
    await keyring.activeAccounts([0, 1])
    // In checksum case, unlike the lower-case address that the keyring holds.
    const address = mnemonicToAccount(PHRASE).address
    keyring.removeAccount(address)
    // Address and index must go together, or the remaining account would be paired with the index
    // of the removed one.
    expect(await keyring.serialize()).toMatchObject({accounts: [PHRASE_ADDRESSES[1]], activeIndexes: [1]})
    await expect(keyring.exportAccount(address)).rejects.toThrow('not found')
  })
})

describe('a passphrase', () => {
  it('is never stored; without it accounts are listed and nothing is signed or derived', async () => {
    const keyring = new HdKeyring({mnemonic: PHRASE, passphrase: 'right'})
    const [address = ''] = await keyring.addAccounts()
    const stored = await keyring.serialize()
    expect(JSON.stringify(stored)).not.toContain('right')

    const restored = new HdKeyring(stored)
    // The stored record says that a passphrase is needed and lists the addresses, so accounts can
    // be shown before it is entered.
    expect([restored.needPassphrase, await restored.getAccounts()]).toEqual([true, [address]])
    for (const passphrase of ['', 'wrong']) {
      // Setting a wrong passphrase does not throw. The refusal comes with the first call that
      // needs the keys, and so it does for an empty one.
      await restored.setPassphrase(passphrase)
      expect(await restored.checkPassphrase(passphrase)).toBe(false)
      await expect(restored.exportAccount(address)).rejects.toThrow('passphrase')
      await expect(restored.addAccounts()).rejects.toThrow('passphrase')
      // Listing candidates is refused as well, since a wrong passphrase would yield valid
      // addresses of a different wallet.
      await expect(restored.getAddresses(0, 1)).rejects.toThrow('passphrase')
    }
    expect(await restored.checkPassphrase('right')).toBe(true)
    await restored.setPassphrase('right')
    expect(await restored.exportAccount(address)).toBe(await keyring.exportAccount(address))
  })

  it('is awaited by indexes that have no addresses yet', async () => {
    // Here there are no addresses to list and none may be derived yet, so the list stays empty
    // until the passphrase arrives and index 0 can be activated.
    const keyring = new HdKeyring({mnemonic: PHRASE, activeIndexes: [0], needPassphrase: true})
    expect(await keyring.getAccounts()).toEqual([])
    await keyring.setPassphrase('right')
    expect(await keyring.getAccounts()).toEqual(
      await new HdKeyring({mnemonic: PHRASE, passphrase: 'right'}).addAccounts(),
    )
  })

  it('makes another wallet of the same phrase, whatever the template', async () => {
    const publicKeyOf = async (passphrase: string, hdPath?: string) => {
      const keyring = new HdKeyring({mnemonic: PHRASE, passphrase, hdPath})
      // The seed is derived asynchronously, which a constructor cannot await, so this call is
      // awaited before the public key is read.
      await keyring.getAccounts()
      return keyring.publicKey
    }
    // The public key depends on phrase and passphrase but not on the path template, so it can
    // identify a wallet whose accounts lie along different paths.
    expect(await publicKeyOf('a')).toBe(await publicKeyOf('a', "m/44'/60'/0'"))
    expect(await publicKeyOf('a')).not.toBe(await publicKeyOf(''))
  })
})

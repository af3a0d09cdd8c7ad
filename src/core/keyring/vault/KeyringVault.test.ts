import {describe, expect, it, vi} from 'vitest'
import {KEYRING_TYPE} from '../keyringTypes'
import type {HdKeyring} from '../kinds/HdKeyring'
import {OTHER_KEY, PHRASE, PRIVATE_KEY, startWallet} from '../testWallet'

/** A wallet with a private key and a watched address, and what it has stored. */
async function storedWallet() {
  const wallet = startWallet()
  await wallet.service.boot('old')
  await wallet.service.importPrivateKey(PRIVATE_KEY)
  await wallet.service.addNewKeyring(KEYRING_TYPE.WatchAddressKeyring)
  return {...wallet, stored: () => structuredClone(wallet.service.store.getState())}
}

const types = (list: {type: string}[]) => list.map(({type}) => type)

describe('the first start', () => {
  it('boots unlocked without an "unlock" and without a vault', async () => {
    const {service} = startWallet()
    const unlock = vi.fn()
    service.on('unlock', unlock)
    await service.boot('old')

    expect([service.isBooted(), service.hasVault(), service.isUnlocked()]).toEqual([true, false, true])
    expect(unlock).not.toHaveBeenCalled()
  })

  it('writes an empty vault when the next process unlocks', async () => {
    const first = startWallet()
    await first.service.boot('old')
    const {service} = startWallet(first.writes.at(-1))
    await service.submitPassword('old')

    expect(service.hasVault()).toBe(true)
    expect(service.store.getState()).toMatchObject({unencryptedKeyringData: [], hasEncryptedKeyringData: false})
  })
})

describe('unlock and lock', () => {
  it('restores the keyrings in their order, once, although it is asked twice', async () => {
    const {stored} = await storedWallet()
    const {service} = startWallet(stored())
    const unlock = vi.fn()
    service.on('unlock', unlock)

    const first = service.submitPassword('old')
    expect((await service.submitPassword('old')).isUnlocked).toBe(false)
    expect(types((await first).keyrings)).toEqual(['Simple Key Pair', 'Watch Address'])
    expect(unlock).toHaveBeenCalledTimes(1)
  })

  it('takes the right password after a wrong one', async () => {
    const {stored} = await storedWallet()
    const {service} = startWallet(stored())
    await expect(service.submitPassword('wrong')).rejects.toThrow('Incorrect password')
    expect(service.isUnlocked()).toBe(false)
    await service.submitPassword('old')
    expect(service.keyrings).toHaveLength(2)
  })

  it('opens with the right password when the proof of it was lost, and proves it again', async () => {
    const {stored} = await storedWallet()
    const {service, writes} = startWallet({...stored(), booted: undefined})
    expect(service.isBooted()).toBe(true)
    await expect(service.submitPassword('wrong')).rejects.toThrow('Incorrect password')
    await service.submitPassword('old')
    expect(service.keyrings).toHaveLength(2)
    await startWallet(writes.at(-1)).service.verifyPassword('old')
    expect(writes.at(-1)?.booted).toBeDefined()
  })

  it('opens on a full disk, also when all but the vault was lost', async () => {
    const {stored} = await storedWallet()
    const {service} = startWallet({vault: stored().vault})
    service.store.subscribe(() => {
      throw new Error('disk full')
    })
    await service.submitPassword('old')
    expect(service.keyrings).toHaveLength(2)
  })

  it('holds nothing and writes nothing while locked', async () => {
    const {service, writes} = await storedWallet()
    const before = writes.length
    await service.setLocked()

    expect([service.isUnlocked(), service.keyrings]).toEqual([false, []])
    await expect(service.persistAllKeyrings()).rejects.toThrow('KeyringService - password is not a string')
    await expect(service.importPrivateKey(OTHER_KEY)).rejects.toThrow('KeyringService - password is not a string')
    await expect(service.updatePassword('old', 'new')).rejects.toThrow('KeyringService - password is not a string')
    await expect(service.dangerouslyResetPasswordAndKeyrings('old', 'new')).rejects.toThrow('not a string')
    expect(writes).toHaveLength(before)
  })

  it('never writes a half-restored list', async () => {
    const {service, writes} = await storedWallet()
    await Promise.all([
      service.submitPassword('old'),
      service.persistAllKeyrings(),
      service.importPrivateKey(OTHER_KEY),
      service.unlockKeyrings('old'),
      service.persistAllKeyrings(),
    ])
    const {service: next} = startWallet(writes.at(-1))
    await next.submitPassword('old')
    expect(types(next.keyrings)).toEqual(['Simple Key Pair', 'Watch Address', 'Simple Key Pair'])
  })
})

describe('the clear copy', () => {
  it('holds no secret, and tells whether the vault does', async () => {
    const {service} = startWallet()
    await service.boot('old')
    await service.addNewKeyring(KEYRING_TYPE.SimpleKeyring, [])
    await service.addNewKeyring(KEYRING_TYPE.WatchAddressKeyring)
    expect(service.getUnencryptedKeyringTypes()).toEqual(['Watch Address'])
    expect(service.hasEncryptedKeyringData()).toBe(false)

    await service.createKeyringWithMnemonics(PHRASE)
    expect(service.getUnencryptedKeyringTypes()).toEqual(['Watch Address'])
    expect(service.hasEncryptedKeyringData()).toBe(true)
    expect(JSON.stringify(service.store.getState())).not.toContain('junk')
  })
})

describe('entries that cannot be restored', () => {
  const LEDGER = {type: 'Ledger Hardware', data: {hdPath: "m/44'/60'/0'", accounts: ['0x1']}}
  const UNKNOWN = {type: 'Future Keyring', data: {seed: 'secret'}}
  const DAMAGED = {type: 'Simple Key Pair', data: ['no key']}
  const NAMELESS = {data: {mnemonic: PHRASE}}
  const NOBODY = {type: 'Watch Address', data: {accounts: [null]}}

  it('stay in every later vault as they are, unknown types in nothing else', async () => {
    const {service, stored} = await storedWallet()
    const entries = [LEDGER, UNKNOWN, DAMAGED, NAMELESS, NOBODY]
    const vault = await service.encryptor.encrypt('old', entries)

    const {service: next} = startWallet({...stored(), vault})
    await next.submitPassword('old')
    expect(next.getUnrestoredKeyrings()).toHaveLength(entries.length)
    await next.importPrivateKey(OTHER_KEY)
    await next.updatePassword('old', 'new')

    const {vault: last = '', unencryptedKeyringData} = next.store.getState()
    expect(await next.encryptor.decrypt('new', last)).toEqual([
      expect.objectContaining({type: 'Simple Key Pair', data: [OTHER_KEY]}),
      ...entries,
    ])
    expect(unencryptedKeyringData).toEqual([LEDGER, NOBODY])
  })

  it('a vault that does not open is never written over, and opens with its own password', async () => {
    const {stored} = await storedWallet()
    const other = startWallet()
    await other.service.boot('new')
    const {service, writes} = startWallet({...stored(), booted: other.service.store.getState().booted})

    await service.submitPassword('new')
    expect(service.getVaultError()).toBeInstanceOf(Error)
    for (const write of [
      () => service.importPrivateKey(OTHER_KEY),
      () => service.resetPassword('next'),
      () => service.updatePassword('new', 'next'),
      () => service.boot('new'),
    ]) {
      await expect(write()).rejects.toThrow()
    }
    expect(writes).toEqual([])

    await service.boot('old')
    expect(service.keyrings).toHaveLength(2)
  })
})

describe('another password', () => {
  it('opens the same keyrings, and the old one opens nothing', async () => {
    const {service, stored} = await storedWallet()
    const told = vi.fn()
    service.on('beforeUpdatePassword', told)
    const before = stored()
    await service.updatePassword('old', 'new')

    expect(told).toHaveBeenCalledWith({keyringState: before})
    const {service: next} = startWallet(stored())
    await expect(next.verifyPassword('old')).rejects.toThrow()
    await next.submitPassword('new')
    expect(types(next.keyrings)).toEqual(['Simple Key Pair', 'Watch Address'])
  })

  it('is not taken when it could not be stored', async () => {
    const {service} = await storedWallet()
    const stop = service.store.subscribe(() => {
      throw new Error('disk full')
    })
    await expect(service.updatePassword('old', 'new')).rejects.toThrow('disk full')
    await expect(service.importPrivateKey(OTHER_KEY)).rejects.toThrow('disk full')
    expect(service.keyrings).toHaveLength(2)
    stop()
    await service.persistAllKeyrings()
    await service.verifyPassword('old')
  })

  it('leaves a new seed phrase readable that waits for its backup', async () => {
    const {service} = await storedWallet()
    const phrase = await service.generatePreMnemonic()
    await service.updatePassword('old', 'new')
    expect(await service.getPreMnemonics()).toBe(phrase)

    let latest: Promise<string> | undefined
    service.on('beforeUpdatePassword', () => {
      latest = service.generatePreMnemonic()
    })
    await service.updatePassword('new', 'next')
    expect(await service.getPreMnemonics()).toBe(await latest)
  })

  it('is set without the old one only while no keyring holds an account', async () => {
    const {service, stored} = await storedWallet()
    await expect(service.resetPassword('new')).rejects.toThrow("You're trying to overwrite password")
    await expect(startWallet(stored()).service.resetPassword('new')).rejects.toThrow("You're trying to overwrite")

    const empty = startWallet()
    await empty.service.boot('old')
    await empty.service.createKeyringWithMnemonics(PHRASE)
    await empty.service.resetPassword('new')
    const {service: next} = startWallet(empty.writes.at(-1))
    await next.submitPassword('new')
    expect(next.keyrings[0]).toMatchObject({mnemonic: PHRASE} satisfies Partial<HdKeyring>)
  })
})

describe('deleting every key', () => {
  it('needs the password first', async () => {
    const {service, writes} = await storedWallet()
    const before = writes.length
    await expect(service.dangerouslyResetPasswordAndKeyrings('wrong', 'new')).rejects.toThrow()
    expect([service.keyrings.length, writes.length]).toEqual([2, before])
  })

  it('leaves an empty vault under the new password, or no wallet at all', async () => {
    const {service, stored} = await storedWallet()
    await service.dangerouslyResetPasswordAndKeyrings('old', 'new')
    const {service: next} = startWallet(stored())
    await next.submitPassword('new')
    expect(next.keyrings).toEqual([])

    await next.dangerouslyResetPasswordAndKeyrings('new')
    expect([next.isBooted(), next.hasVault(), next.isUnlocked()]).toEqual([false, false, false])
  })
})

import {validateMnemonic} from '@scure/bip39'
import {wordlist} from '@scure/bip39/wordlists/english.js'
import type {KeyringAccount, TypedAccounts} from '@/core/accounts/Account'
import type {ContactBookService} from '@/core/accounts/contacts/ContactBookService'
import {add0x, isValidHexAddress} from '@/core/foundation/format/address'
import type {BrandedAccount, Keyring, KeyringSerializedData, SignOptions, UnsignedTransaction} from './Keyring'
import {KEYRING_TYPE} from './keyringTypes'
import {DuplicateAccountError} from './kinds/DuplicateAccountError'
import {HdKeyring} from './kinds/HdKeyring'
import type {OnSetAddressAlias} from './onSetAddressAlias'
import {generatePhrase} from './seed/generatePhrase'
import {checkSyncedEntry} from './vault/checkSyncedEntry'
import type {KeyringMemState} from './vault/KeyringState'
import {holdsSeedPhrase, KeyringVault, type KeyringVaultOptions} from './vault/KeyringVault'
import {mergeVault} from './vault/mergeVault'
import {
  addedAccount,
  comparable,
  comparableAccounts,
  displayForKeyring,
  displayForKeyrings,
  flattenAccounts,
  listAccounts,
} from './vault/typedAccounts'

interface KeyringServiceOptions extends KeyringVaultOptions {
  onSetAddressAlias?: OnSetAddressAlias
  contactService?: ContactBookService
}

interface Message {
  from: string
  data: string
}

/** The one owner of the wallet's keys: what can be done with them while the wallet is unlocked. */
export class KeyringService extends KeyringVault {
  readonly contactService?: ContactBookService
  readonly #onSetAddressAlias?: OnSetAddressAlias

  constructor({onSetAddressAlias, contactService, ...options}: KeyringServiceOptions) {
    super(options)
    this.contactService = contactService
    this.#onSetAddressAlias = onSetAddressAlias
  }

  isKeyringTypeOf(keyring: Keyring, type: string): boolean {
    return keyring.type === type
  }

  getKeyringByType(type: string): Keyring | undefined {
    return this.keyrings.find(keyring => keyring.type === type)
  }

  getKeyringsByType(type: string): Keyring[] {
    return this.keyrings.filter(keyring => keyring.type === type)
  }

  async getKeyringForAccount(address: string, type?: string, includeWatchKeyring = true): Promise<Keyring> {
    const candidates = this.keyrings.filter(
      keyring =>
        (type === undefined || keyring.type === type) &&
        (includeWatchKeyring || keyring.type !== KEYRING_TYPE.WatchAddressKeyring),
    )
    const [owner] = await holdersOf(address, candidates)
    if (!owner) throw new Error('No keyring found for the requested account.')
    return owner
  }

  /** Several may hold an address: one watches it, and another has its key. */
  getKeyringsOf(address: string): Promise<Keyring[]> {
    return holdersOf(address, this.keyrings)
  }

  async addNewKeyring(type: string, options?: unknown): Promise<Keyring> {
    const keyringClass = this.getKeyringClassForType(type)
    if (!keyringClass) throw new Error(`No keyring class for the type "${type}"`)
    return this.addKeyring(new keyringClass(options))
  }

  /** The keyring is in the list, and in the vault, once this has resolved. */
  addKeyring(keyring: Keyring): Promise<Keyring> {
    return this.exclusive(async () => {
      await this.checkForDuplicate(keyring.type, await keyring.getAccounts())
      await this.commit([...this.keyrings, keyring])
      return keyring
    })
  }

  /** Numbers a new seed phrase and stores it. Gives the wallet's own keyring instead when it has the phrase already. */
  addSeedPhrase(keyring: HdKeyring): Promise<HdKeyring> {
    return this.exclusive(async () => {
      await this.checkForDuplicate(keyring.type, await keyring.getAccounts())
      const known = this.keyrings.find(other => keyring.isSameWallet(other))
      if (known instanceof HdKeyring) return known
      this.updateHdKeyringIndex(keyring)
      await this.commit([...this.keyrings, keyring])
      return keyring
    })
  }

  /** Only keyrings of one type are compared: a watched address may get its private key. */
  async checkForDuplicate(type: string, newAccounts: string[]): Promise<string[]> {
    const known = (await Promise.all(this.getKeyringsByType(type).map(comparableAccounts))).flat()
    const duplicate = newAccounts.find(address => known.includes(comparable(address)))
    if (duplicate !== undefined) throw new DuplicateAccountError(duplicate)
    return newAccounts
  }

  /** A device may take its time here, so only the write runs in the queue: the wallet can lock meanwhile. */
  async addNewAccount(keyring: Keyring): Promise<(string | BrandedAccount)[]> {
    if (!keyring.addAccounts) throw new Error(`Keyring ${keyring.type} doesn't support adding accounts`)
    const isListed = this.keyrings.includes(keyring)
    const addresses = await keyring.addAccounts(1)
    await this.exclusive(() => {
      if (isListed) this.#assertListed(keyring)
      return this.#storeAdded(keyring, addresses)
    })

    const accounts = await listAccounts(keyring)
    await Promise.all(
      accounts.map(account => {
        const added = addedAccount(keyring, account)
        this.emit('newAccount', added.address)
        return this.#onSetAddressAlias?.(keyring, added, this.contactService)
      }),
    )
    this.fullUpdate()
    return accounts
  }

  /**
   * Derives and stores addresses of one of the wallet's seed phrases. `indexes` count from 0. Without a template they lie
   * where the phrase's next address does.
   */
  activateAccounts(keyring: HdKeyring, indexes: number[], hdPath?: string): Promise<string[]> {
    return this.exclusive(async () => {
      this.#assertListed(keyring)
      const held = await keyring.getAccounts()
      const {activeIndexes} = keyring
      const addresses = await keyring.activeAccounts(indexes, hdPath)
      const added = addresses.filter(address => !held.includes(address))
      await this.#storeAdded(keyring, added).catch(error => {
        keyring.activeIndexes = activeIndexes
        throw error
      })
      return addresses
    })
  }

  /** `privateKey` is hex text without 0x. */
  async importPrivateKey(privateKey: string): Promise<Keyring> {
    const keyring = await this.addNewKeyring(KEYRING_TYPE.SimpleKeyring, [privateKey])
    const [address] = await keyring.getAccounts()
    if (address) {
      const account = {address, type: keyring.type, brandName: keyring.type}
      await this.#onSetAddressAlias?.(keyring, account, this.contactService)
    }
    await this.#announceImport()
    return keyring
  }

  async createKeyringWithMnemonics(mnemonic: string): Promise<Keyring> {
    if (!validateMnemonic(mnemonic, wordlist)) throw new Error('background.error.invalidMnemonic')
    const keyring = await this.addSeedPhrase(new HdKeyring({mnemonic}))
    await this.#announceImport()
    return keyring
  }

  /** Gives a new seed phrase the number after the last one. */
  updateHdKeyringIndex(keyring: Keyring & {index?: number}) {
    if (keyring.type !== KEYRING_TYPE.HdKeyring || this.keyrings.includes(keyring)) return
    const others: (Keyring & {index?: number})[] = this.getKeyringsByType(KEYRING_TYPE.HdKeyring)
    keyring.index = Math.max(others.length - 1, ...others.map(({index = 0}) => index)) + 1
  }

  removeAccount(
    address: string,
    type: string,
    brandName?: string,
    removeEmptyKeyring = true,
  ): Promise<KeyringMemState> {
    return this.exclusive(async () => {
      const keyring = await this.getKeyringForAccount(address, type)
      if (!keyring.removeAccount) {
        throw new Error(`Keyring ${keyring.type} doesn't support account removal operations`)
      }
      // The live keyring lets go of the key only after the vault was stored without it.
      const draft = await this.copyOf(keyring)
      await draft.removeAccount?.(address, brandName)
      const isDropped = removeEmptyKeyring && (await draft.getAccounts()).length === 0
      const kept = isDropped ? this.keyrings.filter(other => other !== keyring) : this.keyrings
      await this.write(kept.map(other => (other === keyring ? draft : other)))

      await keyring.removeAccount(address, brandName)
      await this.show(kept)
      this.emit('removedAccount', address)
      if (isDropped) await keyring.forgetDevice?.()
      return this.fullUpdate()
    })
  }

  /** Writes nothing. A seed phrase without an address stays: it would be gone with the next write. */
  removeEmptyKeyrings(): Promise<void> {
    return this.exclusive(async () => {
      const accounts = await Promise.all(this.keyrings.map(keyring => keyring.getAccounts()))
      await this.show(this.keyrings.filter((keyring, index) => holdsSeedPhrase(keyring) || accounts[index]?.length))
    })
  }

  removeKeyringByPublicKey(publicKey: string): Promise<KeyringMemState> {
    return this.exclusive(() =>
      this.commit(this.keyrings.filter(keyring => !keyring.publicKey || keyring.publicKey !== publicKey)),
    )
  }

  async getAccounts(): Promise<string[]> {
    const accounts = await Promise.all(this.keyrings.map(keyring => keyring.getAccounts()))
    return accounts.flat().map(add0x)
  }

  displayForKeyring(keyring: Keyring): Promise<TypedAccounts> {
    return displayForKeyring(keyring)
  }

  getAllTypedAccounts(): Promise<TypedAccounts[]> {
    return displayForKeyrings(this.keyrings)
  }

  async getAllTypedVisibleAccounts(): Promise<TypedAccounts[]> {
    return (await this.getAllTypedAccounts()).filter(({accounts}) => accounts.length > 0)
  }

  async getAllVisibleAccountsArray(): Promise<KeyringAccount[]> {
    return flattenAccounts(await this.getAllTypedVisibleAccounts())
  }

  async getAllAddresses(): Promise<KeyringAccount[]> {
    return flattenAccounts(await this.getAllTypedAccounts())
  }

  async hasAddress(address: string): Promise<boolean> {
    return (await this.getAccounts()).some(account => comparable(account) === comparable(address))
  }

  async exportAccount(address: string): Promise<string> {
    const keyring = await this.getKeyringForAccount(address)
    if (!keyring.exportAccount) throw cannotDo(keyring, 'export accounts')
    return keyring.exportAccount(add0x(address))
  }

  async signTransaction(keyring: Keyring, transaction: UnsignedTransaction, from: string, options: SignOptions = {}) {
    if (!keyring.signTransaction) throw cannotDo(keyring, 'sign transactions')
    return keyring.signTransaction(add0x(from), transaction, options)
  }

  async signMessage({from, data}: Message, options: SignOptions = {}): Promise<string> {
    const keyring = await this.getKeyringForAccount(from)
    if (!keyring.signMessage) throw cannotDo(keyring, 'sign messages')
    return keyring.signMessage(add0x(from), data, options)
  }

  async signPersonalMessage(keyring: Keyring, {from, data}: Message, options: SignOptions = {}): Promise<string> {
    if (!keyring.signPersonalMessage) throw cannotDo(keyring, 'sign messages')
    return keyring.signPersonalMessage(add0x(from), data, options)
  }

  async signTypedMessage(
    keyring: Keyring,
    {from, data}: {from: string; data: unknown},
    options: SignOptions = {version: 'V1'},
  ): Promise<string> {
    if (!keyring.signTypedData) throw cannotDo(keyring, 'sign typed data')
    return keyring.signTypedData(add0x(from), data, options)
  }

  generateMnemonic(): string {
    return generatePhrase()
  }

  /** Keeps a new seed phrase in memory until its user has written it down. */
  generatePreMnemonic(): Promise<string> {
    return this.exclusive(async () => {
      if (!this.password) throw new Error('background.error.unlock')
      const mnemonic = this.generateMnemonic()
      this.memStore.updateState({preMnemonics: await this.encryptor.encrypt(this.password, mnemonic)})
      return mnemonic
    })
  }

  getPreMnemonics(): Promise<string> {
    return this.exclusive(async () => {
      const {preMnemonics} = this.memStore.getState()
      if (!preMnemonics) return ''
      if (!this.password) throw new Error('background.error.unlock')
      return String(await this.encryptor.decrypt(this.password, preMnemonics))
    })
  }

  removePreMnemonics() {
    this.memStore.updateState({preMnemonics: ''})
  }

  /**
   * Unites the keyrings of the browser-extension edition with these. The result is built aside and stored before it
   * becomes live: a failure at any step leaves the wallet as it was.
   */
  syncExtensionData(vault: KeyringSerializedData[]): Promise<KeyringAccount[]> {
    return this.exclusive(async () => {
      if (!this.hasVault()) throw new Error('Cannot unlock without a previous vault')
      const incoming = await Promise.all(vault.map(checkSyncedEntry))
      const newAccounts = await this.#accountsOnlyIn(await this.#restoreAll(incoming))
      const merged = await this.#restoreAll(mergeVault(await this.serialized(this.keyrings), incoming))
      await this.persist(merged)
      return newAccounts
    })
  }

  /** After a lock or a sync the wallet has other keyrings: what is added to an earlier one would never be stored. */
  #assertListed(keyring: Keyring) {
    if (!this.keyrings.includes(keyring)) throw new Error('background.error.lockedMeanwhile')
  }

  /** Stores addresses that the keyring has just taken, or takes them out of it again. Inside `exclusive` only. */
  async #storeAdded(keyring: Keyring, addresses: string[]) {
    try {
      await this.persist(this.keyrings)
    } catch (error) {
      // One address may be held under several brands: the last one is the new one.
      const newestFirst = [...(await displayForKeyring(keyring)).accounts].reverse()
      for (const address of addresses) {
        const account = newestFirst.find(other => comparable(other.address) === comparable(address))
        await keyring.removeAccount?.(address, account?.brandName)
      }
      await this.show(this.keyrings)
      throw error
    }
  }

  async #restoreAll(entries: KeyringSerializedData[]): Promise<Keyring[]> {
    const {keyrings, unrestored} = await this.restoreAside(entries)
    if (unrestored[0]) throw unrestored[0].error
    return keyrings
  }

  async #accountsOnlyIn(keyrings: Keyring[]): Promise<KeyringAccount[]> {
    const identity = ({address, type}: KeyringAccount) => `${comparable(address)} ${type}`
    const known = new Set((await this.getAllVisibleAccountsArray()).map(identity))
    const accounts = flattenAccounts(await displayForKeyrings(keyrings))
    const malformed = accounts.find(({address}) => !isValidHexAddress(address))
    if (malformed) throw new Error(`A synced "${malformed.type}" entry lists something that is not an address`)
    return accounts
      .filter(account => !known.has(identity(account)))
      .map(({address, brandName, type}) => ({address, brandName, type}))
  }

  /** An import unlocks, as the first thing that happens in a new wallet. It does not undo a lock that came after it. */
  #announceImport(): Promise<void> {
    return this.exclusive(() => {
      if (!this.password) return
      this.setUnlocked()
      this.fullUpdate()
    })
  }
}

async function holdersOf(address: string, keyrings: readonly Keyring[]): Promise<Keyring[]> {
  const accounts = await Promise.all(keyrings.map(comparableAccounts))
  return keyrings.filter((_, index) => accounts[index]?.includes(comparable(address)))
}

function cannotDo(keyring: Keyring, action: string): Error {
  return new Error(`Keyring ${keyring.type} can't ${action}`)
}

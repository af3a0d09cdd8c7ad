import {EventEmitter} from 'eventemitter3'
import PQueue from 'p-queue'
import {toError} from '@/core/foundation/errors'
import {reportError} from '@/platform/crashReports'
import {secretOf} from '../accountKinds'
import type {Keyring, KeyringClass, KeyringSerializedData} from '../Keyring'
import {KEYRING_TYPE} from '../keyringTypes'
import type {Encryptor} from './encryptor'
import type {KeyringMemState, KeyringState} from './KeyringState'
import {ObservableRecord} from './ObservableRecord'
import {type KeyringBuilder, restoreKeyring, restoreKeyrings, type UnrestoredEntry} from './restoreKeyrings'
import {StoredVault} from './StoredVault'
import {displayForKeyrings} from './typedAccounts'

export interface KeyringVaultOptions {
  encryptor: Pick<Encryptor, 'encrypt' | 'decrypt' | 'forget'>
  keyringClasses: KeyringClass[] | Record<string, KeyringClass>
  onCreateKeyring: (keyringClass: KeyringClass) => Keyring
}

/**
 * The password, the live keyrings and their only copy on the device.
 *
 * Whatever reads or changes the list of keyrings runs in one queue, and a list becomes the live one after it was
 * stored. So no write catches a half-restored list, and what was reported as done survives the process.
 */
export class KeyringVault extends EventEmitter {
  /** The live keyrings in the vault's order; empty while locked. */
  keyrings: Keyring[] = []
  keyringClasses: KeyringClass[]
  readonly encryptor: KeyringVaultOptions['encryptor']
  /** In-memory facts for the screens. */
  readonly memStore: ObservableRecord<KeyringMemState>
  _isSubmittingPassword = false

  readonly #stored: StoredVault
  readonly #builder: KeyringBuilder
  readonly #queue = new PQueue({concurrency: 1})
  #password: string | null = null
  /** `keyrings` and `#unrestored` together are all that is stored. Only then the vault may be written over. */
  #isOpen = false
  #openError: Error | null = null
  #unrestored: UnrestoredEntry[] = []

  constructor({encryptor, keyringClasses, onCreateKeyring}: KeyringVaultOptions) {
    super()
    this.encryptor = encryptor
    this.keyringClasses = Object.values(keyringClasses)
    this.memStore = new ObservableRecord<KeyringMemState>({
      isUnlocked: false,
      keyringTypes: this.keyringClasses.map(({type}) => type),
      keyrings: [],
      preMnemonics: '',
    })
    this.#stored = new StoredVault(encryptor)
    this.#builder = {
      classFor: type => this.getKeyringClassForType(type),
      create: onCreateKeyring,
    }
  }

  loadStore(state: Partial<KeyringState>) {
    this.#stored.load(state)
  }

  /** The persisted record. Whoever stores it subscribes; a subscriber that throws undoes the change. */
  get store(): ObservableRecord<KeyringState> {
    return this.#stored.state
  }

  /** The registered classes, not their type texts. */
  get keyringTypes(): KeyringClass[] {
    return this.keyringClasses
  }

  set keyringTypes(classes: KeyringClass[]) {
    this.keyringClasses = classes
  }

  getKeyringClassForType(type: string): KeyringClass | undefined {
    return this.keyringClasses.find(keyringClass => keyringClass.type === type)
  }

  isBooted(): boolean {
    return this.#stored.proof !== undefined
  }

  hasVault(): boolean {
    return this.#stored.exists
  }

  isUnlocked(): boolean {
    return this.memStore.getState().isUnlocked
  }

  savedUnencryptedKeyringData(): boolean {
    return this.store.getState().unencryptedKeyringData !== undefined
  }

  hasEncryptedKeyringData(): boolean {
    return this.store.getState().hasEncryptedKeyringData
  }

  hasUnencryptedKeyringData(): boolean {
    return this.getUnencryptedKeyringTypes().length > 0
  }

  getUnencryptedKeyringTypes(): string[] {
    return (this.store.getState().unencryptedKeyringData ?? []).map(({type}) => type)
  }

  /** Why the stored vault did not open although the password was right. Nothing is written over it meanwhile. */
  getVaultError(): Error | null {
    return this.#openError
  }

  /** Entries of the vault that no keyring could be made of. Every write keeps them as they are. */
  getUnrestoredKeyrings(): {type: string; error: Error}[] {
    return this.#unrestored.map(({entry, error}) => ({type: entry.type, error}))
  }

  /** The first start with a password. Where a vault exists only the password that opens it is taken, and opens it. */
  boot(password: string): Promise<void> {
    return this.exclusive(async () => {
      assertPassword(password)
      await this.#open(password)
      await this.#stored.writeProof(password)
      this.#password = password
      this.memStore.updateState({isUnlocked: true})
    })
  }

  resetBooted() {
    this.#stored.removeProof()
  }

  verifyPassword(password: string): Promise<void> {
    return this.exclusive(() => this.#stored.verify(password))
  }

  /** Unlocks. A second submission during one changes nothing. */
  async submitPassword(password: string): Promise<KeyringMemState> {
    if (this._isSubmittingPassword) return this.memStore.getState()
    this._isSubmittingPassword = true
    try {
      return await this.exclusive(() => this.#unlock(password))
    } finally {
      this._isSubmittingPassword = false
    }
  }

  unlockKeyrings(password: string): Promise<Keyring[]> {
    return this.exclusive(async () => {
      if (!this.#stored.exists) throw new Error('Cannot unlock without a previous vault')
      await this.#open(password)
      return this.keyrings
    })
  }

  restoreKeyring(entry: KeyringSerializedData): Promise<Keyring> {
    return this.exclusive(async () => {
      const keyring = await restoreKeyring(entry, this.#builder)
      await this.show([...this.keyrings, keyring])
      return keyring
    })
  }

  /** Empties memory, not the vault: nothing is written before the next unlock. */
  clearKeyrings(): Promise<void> {
    return this.exclusive(() => this.#close())
  }

  setLocked(): Promise<KeyringMemState> {
    return this.exclusive(() => this.#lock())
  }

  setUnlocked() {
    this.memStore.updateState({isUnlocked: true})
    this.emit('unlock')
  }

  fullUpdate(): KeyringMemState {
    const state = this.memStore.getState()
    this.emit('update', state)
    return state
  }

  persistAllKeyrings(): Promise<boolean> {
    return this.exclusive(async () => {
      await this.persist(this.keyrings)
      return true
    })
  }

  updatePassword(oldPassword: string, newPassword: string): Promise<void> {
    return this.exclusive(async () => {
      await this.#stored.verify(oldPassword)
      assertPassword(this.#password)
      this.emit('beforeUpdatePassword', {keyringState: this.store.getState()})
      await this.#rekey(this.keyrings, newPassword)
    })
  }

  /** Asks for no old password, so it needs an open wallet without accounts. A seed phrase without one yet is kept. */
  resetPassword(password: string): Promise<void> {
    return this.exclusive(async () => {
      const isHidden = this.#stored.exists && !this.#isOpen
      if (isHidden || (await this.getCountOfAccountsInKeyring()) > 0) {
        throw new Error("You're trying to overwrite password on existing keyrings.")
      }
      await this.#rekey(this.keyrings.filter(holdsSeedPhrase), password)
    })
  }

  /**
   * Deletes every key. Without a new password the wallet is as on its first start, and locks. With one it must be
   * unlocked, stays so, and tells those who hold secrets in memory with the event "deletedAllKeys".
   */
  dangerouslyResetPasswordAndKeyrings(password: string, newPassword?: string): Promise<void> {
    return this.exclusive(async () => {
      await this.#stored.verify(password)
      if (newPassword === undefined) {
        this.#stored.remove()
        this.memStore.updateState({preMnemonics: ''})
        await this.#lock()
        return
      }
      assertPassword(this.#password)
      assertPassword(newPassword)
      this.emit('beforeUpdatePassword', {keyringState: this.store.getState()})
      await this.#stored.rekey([], newPassword)
      this.memStore.updateState({preMnemonics: ''})
      await this.#close()
      this.#password = newPassword
      this.#isOpen = true
      this.emit('deletedAllKeys')
    })
  }

  /** Keyrings that hold an account. */
  async getCountOfAccountsInKeyring(): Promise<number> {
    const lists = await Promise.all(this.keyrings.map(keyring => keyring.getAccounts()))
    return lists.filter(accounts => accounts.length > 0).length
  }

  /** Runs after everything that was started before. A job must not wait for another one. */
  protected exclusive<T>(job: () => T | Promise<T>): Promise<T> {
    return this.#queue.add(async () => job())
  }

  /** Stores the keyrings and then makes them the live ones. Inside `exclusive` only, like the three below. */
  protected async persist(keyrings: Keyring[]) {
    await this.write(keyrings)
    await this.show(keyrings)
  }

  /** Stores the keyrings and leaves the live ones as they are. */
  protected async write(keyrings: Keyring[]) {
    const password = assertPassword(this.#password)
    await this.#stored.write(await this.#entriesOf(keyrings), password)
    this.#isOpen = true
  }

  /** Makes the keyrings the live ones without a write. */
  protected async show(keyrings: Keyring[]) {
    const display = await displayForKeyrings(keyrings)
    this.keyrings = keyrings
    this.memStore.updateState({keyrings: display})
  }

  protected async commit(keyrings: Keyring[]): Promise<KeyringMemState> {
    await this.persist(keyrings)
    return this.fullUpdate()
  }

  protected restoreAside(entries: KeyringSerializedData[]) {
    return restoreKeyrings(entries, this.#builder)
  }

  protected get password(): string | null {
    return this.#password
  }

  protected serialized(keyrings: Keyring[]): Promise<KeyringSerializedData[]> {
    return Promise.all(keyrings.map(entryOf))
  }

  /** The keyring as the next unlock would restore it. It shares no list or record with the original. */
  protected async copyOf(keyring: Keyring): Promise<Keyring> {
    return restoreKeyring(JSON.parse(JSON.stringify(await entryOf(keyring))), this.#builder)
  }

  async #unlock(password: string): Promise<KeyringMemState> {
    await this.#stored.verify(password)
    this.#password = password
    try {
      await this.#open(password)
    } catch (error) {
      // The wallet opens without keyrings. The vault stays as it is until it opens or a person deletes it.
      await this.#close()
      this.#openError = toError(error)
    }
    this.setUnlocked()
    // A full disk keeps nobody from the keys.
    if (!this.store.getState().booted) await this.#stored.writeProof(password).catch(reportError)
    if (this.#isOpen && !this.savedUnencryptedKeyringData()) await this.write(this.keyrings).catch(reportError)
    return this.fullUpdate()
  }

  /** Reads the stored vault, if there is one, and swaps the whole list in. */
  async #open(password: string) {
    const entries = this.#stored.exists ? await this.#stored.read(password) : []
    const {keyrings, unrestored} = await this.restoreAside(entries)
    await this.show(keyrings)
    this.#unrestored = unrestored
    this.#openError = null
    this.#isOpen = true
  }

  async #close() {
    this.#isOpen = false
    this.#openError = null
    this.#unrestored = []
    // Nobody can reach these keyrings afterwards, so a device would go on asking.
    for (const keyring of this.keyrings) keyring.cancelSigning?.()
    await this.show([])
  }

  async #lock(): Promise<KeyringMemState> {
    this.#password = null
    this.encryptor.forget()
    this.memStore.updateState({isUnlocked: false})
    await this.#close()
    this.emit('lock')
    return this.fullUpdate()
  }

  async #rekey(keyrings: Keyring[], password: string) {
    assertPassword(password)
    const preMnemonics = await this.#reencryptedPreMnemonics(password)
    await this.#stored.rekey(await this.#entriesOf(keyrings), password)
    this.#password = password
    this.#isOpen = true
    this.memStore.updateState({preMnemonics})
    await this.show(keyrings)
  }

  /** A wallet is often created first and given its password while the new phrase still waits for its backup. */
  async #reencryptedPreMnemonics(password: string): Promise<string> {
    const {preMnemonics} = this.memStore.getState()
    if (!preMnemonics || !this.#password) return preMnemonics
    return this.encryptor.encrypt(password, await this.encryptor.decrypt(this.#password, preMnemonics))
  }

  async #entriesOf(keyrings: Keyring[]): Promise<KeyringSerializedData[]> {
    if (this.#stored.exists && !this.#isOpen) {
      throw new Error('The stored vault is not open, so nothing was written over it', {cause: this.#openError})
    }
    return [...(await this.serialized(keyrings)), ...this.#unrestored.map(({entry}) => entry)]
  }
}

async function entryOf(keyring: Keyring): Promise<KeyringSerializedData> {
  const entry = {type: keyring.type, data: await keyring.serialize()}
  return keyring.type === KEYRING_TYPE.SimpleKeyring ? {...entry, addresses: await keyring.getAccounts()} : entry
}

function assertPassword(password: string | null): string {
  if (!password) throw new Error('KeyringService - password is not a string')
  return password
}

export function holdsSeedPhrase({type}: Keyring): boolean {
  return secretOf(type) === 'seedPhrase'
}

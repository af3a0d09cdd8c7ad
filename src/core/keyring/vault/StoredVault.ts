import type {KeyringSerializedData} from '../Keyring'
import {KEYRING_TYPE} from '../keyringTypes'
import type {Encryptor} from './encryptor'
import type {KeyringState} from './KeyringState'
import {ObservableRecord} from './ObservableRecord'

const SECRET_TYPES: readonly string[] = [KEYRING_TYPE.SimpleKeyring, KEYRING_TYPE.HdKeyring]

/** A type that this release does not know may hold secrets: it stays inside the vault. */
const CLEAR_TYPES = Object.values<string>(KEYRING_TYPE).filter(type => !SECRET_TYPES.includes(type))

/** The vault as it is stored. Each operation that writes makes exactly one change of the record. */
export class StoredVault {
  readonly state = new ObservableRecord<KeyringState>({hasEncryptedKeyringData: false})

  constructor(private readonly encryptor: Pick<Encryptor, 'encrypt' | 'decrypt'>) {}

  load({booted, vault, unencryptedKeyringData, hasEncryptedKeyringData}: Partial<KeyringState>) {
    this.state.updateState({
      booted: booted || undefined,
      vault: vault || undefined,
      unencryptedKeyringData: unencryptedKeyringData || undefined,
      hasEncryptedKeyringData: hasEncryptedKeyringData === true,
    })
  }

  get exists(): boolean {
    return this.state.getState().vault !== undefined
  }

  /** Fails with the encryptor's error when the password is wrong. */
  async verify(password: string) {
    const {booted} = this.state.getState()
    if (!booted) throw new Error('Cannot unlock without a previous vault')
    await this.encryptor.decrypt(password, booted)
  }

  async read(password: string): Promise<KeyringSerializedData[]> {
    const {vault} = this.state.getState()
    if (!vault) throw new Error('Cannot unlock without a previous vault')
    const entries = await this.encryptor.decrypt(password, vault)
    if (!isEntryList(entries)) throw new Error('The vault does not hold a list of keyrings')
    return entries
  }

  async writeProof(password: string) {
    this.state.updateState({booted: await this.encryptor.encrypt(password, 'true')})
  }

  async write(entries: KeyringSerializedData[], password: string) {
    this.state.updateState(await this.#encrypted(entries, password))
  }

  /** The proof and the vault change together: there is no moment at which they need different passwords. */
  async rekey(entries: KeyringSerializedData[], password: string) {
    const booted = await this.encryptor.encrypt(password, 'true')
    this.state.updateState({booted, ...(await this.#encrypted(entries, password))})
  }

  removeProof() {
    this.state.updateState({booted: undefined})
  }

  remove() {
    this.state.updateState({
      booted: undefined,
      vault: undefined,
      unencryptedKeyringData: [],
      hasEncryptedKeyringData: false,
    })
  }

  async #encrypted(entries: KeyringSerializedData[], password: string) {
    return {
      vault: await this.encryptor.encrypt(password, entries),
      unencryptedKeyringData: entries.filter(({type}) => CLEAR_TYPES.includes(type)),
      hasEncryptedKeyringData: entries.some(holdsSecret),
    }
  }
}

function holdsSecret({type, data}: KeyringSerializedData): boolean {
  if (type === KEYRING_TYPE.HdKeyring) return true
  return type === KEYRING_TYPE.SimpleKeyring && Array.isArray(data) && data.length > 0
}

function isEntryList(value: unknown): value is KeyringSerializedData[] {
  return Array.isArray(value) && value.every(entry => typeof entry?.type === 'string')
}

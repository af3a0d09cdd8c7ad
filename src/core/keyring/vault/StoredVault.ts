import {accountKind, secretOf} from '../accountKinds'
import type {KeyringSerializedData} from '../Keyring'
import {KEYRING_TYPE} from '../keyringTypes'
import type {Encryptor} from './encryptor'
import type {KeyringState} from './KeyringState'
import {ObservableRecord} from './ObservableRecord'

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

  /** What only the password opens. A vault whose proof was lost proves it too. */
  get proof(): string | undefined {
    const {booted, vault} = this.state.getState()
    return booted ?? vault
  }

  /** Fails with the encryptor's error when the password is wrong. */
  async verify(password: string) {
    if (!this.proof) throw new Error('Cannot unlock without a previous vault')
    await this.encryptor.decrypt(password, this.proof)
  }

  async read(password: string): Promise<KeyringSerializedData[]> {
    const {vault} = this.state.getState()
    if (!vault) throw new Error('Cannot unlock without a previous vault')
    const entries = await this.encryptor.decrypt(password, vault)
    if (!Array.isArray(entries)) throw new Error('The vault does not hold a list of keyrings')
    return entries.filter(entry => entry !== null)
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
      unencryptedKeyringData: entries.filter(isClear),
      hasEncryptedKeyringData: entries.some(holdsSecret),
    }
  }
}

/** A type that this release does not know may hold secrets: it stays inside the vault. */
function isClear({type}: KeyringSerializedData): boolean {
  return accountKind(type) !== undefined && !secretOf(type)
}

function holdsSecret({type, data}: KeyringSerializedData): boolean {
  if (type === KEYRING_TYPE.HdKeyring) return true
  return type === KEYRING_TYPE.SimpleKeyring && Array.isArray(data) && data.length > 0
}

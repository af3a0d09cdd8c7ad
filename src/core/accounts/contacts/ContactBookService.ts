import {record, text, usableEntries} from '@/core/foundation/api/shapes/Shape'
import {ellipsisAddress, isSameAddress} from '@/core/foundation/format/address'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'

interface ContactRecord {
  address: string
  /** The note shown for the address. */
  name: string
  [field: string]: unknown
}

interface AliasRecord {
  address: string
  /** Empty when the user wants to see the address itself. */
  alias: string
}

interface ContactBookStore {
  /** Both by lower-case address. */
  contacts: Record<string, ContactRecord>
  aliases: Record<string, AliasRecord>
}

const shape = record<ContactBookStore>({
  contacts: usableEntries(record<ContactRecord>({address: text})),
  aliases: usableEntries(record<AliasRecord>({address: text, alias: text})),
})

/** Names of addresses. */
export class ContactBookService {
  private readonly store: ContactBookStore

  constructor({storageAdapter}: {storageAdapter: StorageAdapter}) {
    this.store = createPersistStore<ContactBookStore>(
      {name: APP_STORE_NAMES.contactBook, template: {contacts: {}, aliases: {}}, shape},
      {storage: storageAdapter},
    )
  }

  addContact(contacts: ContactRecord | ContactRecord[]) {
    this.store.contacts = {...this.store.contacts, ...byAddress(contacts)}
  }

  listContacts() {
    return Object.values(this.store.contacts)
  }

  getContactByAddress(address: string): ContactRecord | undefined {
    return this.store.contacts[address.toLowerCase()]
  }

  getContactsByMap() {
    return {...this.store.contacts}
  }

  setAlias(aliases: AliasRecord | AliasRecord[]) {
    this.store.aliases = {...this.store.aliases, ...byAddress(aliases)}
  }

  listAlias() {
    return Object.values(this.store.aliases)
  }

  /** The shortened address takes the place of an alias that was never given. Older wallets have stored it with capitals. */
  getAliasByAddress(address: string | undefined): AliasRecord | undefined {
    if (!address) return undefined
    const key = address.toLowerCase()
    const unnamed = {address: key, alias: ellipsisAddress(key)}
    const stored = this.store.aliases[key] ?? unnamed
    return isSameAddress(stored.alias, unnamed.alias) ? unnamed : stored
  }

  getAliasByMap() {
    return {...this.store.aliases}
  }

  updateAlias({address, name}: {address: string; name: string}) {
    this.setAlias({address: address.toLowerCase(), alias: name})
  }

  /** An address that is a contact too keeps its alias and loses the contact. */
  removeAlias(address: string) {
    const key = address.toLowerCase()
    if (!this.store.aliases[key]) return
    delete this.store[this.store.contacts[key] ? 'contacts' : 'aliases'][key]
  }
}

function byAddress<T extends {address: string}>(records: T | T[]): Record<string, T> {
  const list = Array.isArray(records) ? records : [records]
  return Object.fromEntries(list.map(record => [record.address.toLowerCase(), record]))
}

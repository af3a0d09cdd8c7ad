import {isSameAddress} from '@/core/foundation/format/address'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'

interface WhitelistStore {
  enabled: boolean
  /** In lower case, each once. */
  whitelists: string[]
}

/** Addresses that money may be sent to without a further question. */
export class WhitelistService {
  readonly store: WhitelistStore

  constructor({storageAdapter}: {storageAdapter: StorageAdapter}) {
    this.store = createPersistStore<WhitelistStore>(
      {name: APP_STORE_NAMES.whitelist, template: {enabled: true, whitelists: []}},
      {storage: storageAdapter},
    )
    // Switching it off lasts until the next start.
    if (!this.store.enabled) this.store.enabled = true
  }

  getWhitelist() {
    return this.store.whitelists
  }

  setWhitelist(addresses: string[]) {
    this.store.whitelists = [...new Set(addresses.map(address => address.toLowerCase()))]
  }

  addWhitelist(address: string) {
    if (!address || this.isInWhiteList(address)) return
    this.store.whitelists = [...this.store.whitelists, address.toLowerCase()]
  }

  removeWhitelist(address: string) {
    if (!this.isInWhiteList(address)) return
    this.store.whitelists = this.store.whitelists.filter(item => !isSameAddress(item, address))
  }

  isInWhiteList(address: string) {
    return this.store.whitelists.some(item => isSameAddress(item, address))
  }

  enableWhitelist() {
    this.store.enabled = true
  }

  disableWhiteList() {
    this.store.enabled = false
  }

  isWhitelistEnabled() {
    return this.store.enabled
  }
}

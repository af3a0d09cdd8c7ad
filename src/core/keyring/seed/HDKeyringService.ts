import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {unixNow} from '@/core/foundation/unixNow'

/** When an address was last added to each seed phrase: seconds since the epoch by the keyring's base public key. */
type AddTimes = Record<string, number>

export class HDKeyringService {
  readonly #store: AddTimes

  constructor({storageAdapter}: {storageAdapter: StorageAdapter}) {
    this.#store = createPersistStore<AddTimes>(
      {name: APP_STORE_NAMES.HDKeyRingLastAddAddrTime, template: {}},
      {storage: storageAdapter},
    )
  }

  addUnixRecord(basePublicKey: string) {
    this.#store[basePublicKey] = unixNow()
  }

  getStore(): AddTimes {
    return this.#store
  }
}

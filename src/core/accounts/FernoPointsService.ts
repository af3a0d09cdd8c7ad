/*
 * Keeps one signature per address in a persisted store. Addresses are put in lower case on every
 * write, read and removal, so their spelling does not matter. Each change assigns a whole new
 * record and leaves the earlier one as it was.
 */
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'

interface FernoPointsStore {
  /** By lower-case address. */
  signatures: Record<string, string>
}

/** Logins of the points programme. Its storage must be encrypted. */
export class FernoPointsService {
  readonly store: FernoPointsStore

  constructor({storageAdapter}: {storageAdapter: StorageAdapter}) {
    this.store = createPersistStore<FernoPointsStore>(
      {name: APP_STORE_NAMES.FernoPoints, template: {signatures: {}}},
      {storage: storageAdapter},
    )
  }

  setSignature(address: string, signature: string) {
    this.store.signatures = {...this.store.signatures, [address.toLowerCase()]: signature}
  }

  getSignature(address: string): string | undefined {
    return this.store.signatures[address.toLowerCase()]
  }

  clearSignatureByAddr(address: string) {
    // The rest pattern leaves this one key out; for an address without a signature it gives an
    // equal copy, so clearing twice does no harm.
    const {[address.toLowerCase()]: _, ...others} = this.store.signatures
    this.store.signatures = others
  }

  clearSignature() {
    this.store.signatures = {}
  }
}

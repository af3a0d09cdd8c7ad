/*
 * Remembers, in a persisted store, the chains whose offline notice was closed, so that the list
 * survives a restart; callers read it whole and extend it.
 */
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'

interface OfflineChainStore {
  /** In the order closed. */
  closeTipsChains: ChainServerId[]
}

/** Chains whose notice of going offline the person closed. */
export class OfflineChainService {
  readonly store: OfflineChainStore

  constructor({storageAdapter}: {storageAdapter: StorageAdapter}) {
    this.store = createPersistStore<OfflineChainStore>(
      {name: APP_STORE_NAMES.offlineChain, template: {closeTipsChains: []}},
      {storage: storageAdapter},
    )
  }

  getCloseTipsChains() {
    return this.store.closeTipsChains
  }

  /** Adds to those closed before. */
  setCloseTipsChains(chains: readonly ChainServerId[]) {
    // Assigns a new array instead of changing the old one. Duplicates are not filtered: a chain
    // passed twice is listed twice.
    this.store.closeTipsChains = [...this.store.closeTipsChains, ...chains]
  }
}

import {fetchPublishedList} from '@/core/foundation/api/fetchPublishedList'
import {isFresh} from '@/core/foundation/isFresh'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {StoreServiceBase} from '@/core/foundation/storage/StoreServiceBase'
import {dappIdOf} from './DappRecord'

interface MetamaskModeStore {
  /** `sites` are host names. `updatedAt`: last download, in milliseconds since the epoch. */
  data: {sites: unknown[]; updatedAt: number}
}

const FRESH_MS = 25 * 60 * 1000
const PERIOD_MS = 30 * 60 * 1000

/** Sites whose pages need the provider to pass for another wallet's. */
export class MetamaskModeService extends StoreServiceBase<MetamaskModeStore> {
  timer: ReturnType<typeof setInterval> | null = null

  constructor(options: {storageAdapter: StorageAdapter}) {
    super(APP_STORE_NAMES.metamaskMode, {data: {sites: [], updatedAt: 0}}, options)
    void this.syncMetamaskModeList()
    this.resetTimer()
  }

  async syncMetamaskModeList() {
    if (isFresh(this.store.data.updatedAt, FRESH_MS)) return []
    try {
      const sites = await fetchPublishedList('fake_mm_dapps.json')
      this.store.data = {sites, updatedAt: Date.now()}
    } catch {
      // Offline, most likely: the stored list stays until the next try.
    }
  }

  getHosts(): readonly unknown[] {
    return this.store.data.sites
  }

  /** Takes an origin. */
  checkIsMetamaskMode(origin: string) {
    return this.store.data.sites.includes(dappIdOf(origin))
  }

  resetTimer() {
    if (this.timer) clearInterval(this.timer)
    this.timer = setInterval(() => void this.syncMetamaskModeList(), PERIOD_MS)
  }
}

import {fetchPublishedList} from '@/core/foundation/api/fetchPublishedList'
import type {Chain} from '@/core/foundation/chains/Chain'
import {isChain, updateChainStore} from '@/core/foundation/chains/chainRegistry'
import {type SupportedChain, supportedChainToChain} from '@/core/foundation/chains/supportedChainToChain'
import {isFresh} from '@/core/foundation/isFresh'
import {firstOfEach} from '@/core/foundation/lists'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {originalOf} from '@/core/foundation/storage/observe'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {StoreServiceBase} from '@/core/foundation/storage/StoreServiceBase'

interface SyncChainStore {
  /** `updatedAt`: last download, in milliseconds since the epoch. */
  data: {chains: Chain[]; updatedAt: number}
}

const FRESH_MS = 55 * 60 * 1000
const PERIOD_MS = 60 * 60 * 1000
/** Without any list, what is held on newer chains does not show. */
const FIRST_PERIOD_MS = 30 * 1000

/** Lets the chain registry follow the published chain list, without an update of the app. */
export class SyncChainService extends StoreServiceBase<SyncChainStore> {
  timer: ReturnType<typeof setInterval> | null = null

  constructor(options: {storageAdapter: StorageAdapter}) {
    super(APP_STORE_NAMES.syncChain, {data: {chains: [], updatedAt: 0}}, options)
    // Every look-up of a chain walks the list, which is slower through the store.
    const chains = originalOf(this.store.data.chains).filter(isChain)
    // A damaged list is fetched anew at once.
    if (chains.length < this.store.data.chains.length) this.store.data = {chains, updatedAt: 0}
    if (chains.length) updateChainStore({mainnetList: chains})
    void this.syncMainnetChainList()
    this.resetTimer()
  }

  /** A list that is empty or malformed counts as a failed download: the chains known so far stay. */
  async syncMainnetChainList() {
    if (isFresh(this.store.data.updatedAt, FRESH_MS)) return
    try {
      const list = await fetchPublishedList('supported_chains.json')
      if (!list.every(isSupportedChain)) return
      const chains = firstOfEach(list.filter(chain => !chain.is_disabled).map(supportedChainToChain), chain => chain.id)
      if (!chains.length) return
      updateChainStore({mainnetList: chains})
      const isFirst = !this.store.data.updatedAt
      this.store.data = {chains, updatedAt: Date.now()}
      if (isFirst) this.resetTimer()
    } catch {
      // Offline, most likely: the next period tries again.
    }
  }

  resetTimer() {
    if (this.timer) clearInterval(this.timer)
    const period = this.store.data.updatedAt ? PERIOD_MS : FIRST_PERIOD_MS
    this.timer = setInterval(() => void this.syncMainnetChainList(), period)
  }
}

function isSupportedChain(value: unknown): value is SupportedChain {
  const {id, community_id, name, native_token} = (value ?? {}) as Partial<SupportedChain>
  return Boolean(id && name && native_token?.id) && Number.isSafeInteger(community_id)
}

import {EventEmitter} from 'eventemitter3'
import type {EntityAddressAssetBase, EntityClass} from './entities/EntityAddressAssetBase'

/** What a write to the cache is about. "holdings" is a request for what an address has, or has had. */
export type SyncTask =
  'token' | 'nfts' | 'protocols' | 'holdings' | 'all-history' | 'swap-history' | 'buy-history' | 'cex'

/** One batch was written, or could not be. `batchSize * round + count` rows of `total` are done then. */
export interface RemoteDataUpserted {
  entityCls: EntityClass<EntityAddressAssetBase>
  /** As the writer was given it. */
  owner_addr: string
  taskFor: SyncTask | '@unknown'
  syncDetails: {
    items: readonly EntityAddressAssetBase[]
    count: number
    total: number
    /** From 0. */
    round: number
    batchSize: number
  }
  success: boolean
}

export const appOrmEvents = new EventEmitter<{onRemoteDataUpserted: (event: RemoteDataUpserted) => void}>()

/*
 * Keeps what the bridge form remembers in a persisted store and reports finished transfers to the
 * remote API. The chain and token choice comes from TradeSelection, while TradeReports works on
 * the same store object. A quote goes in through addTx before the push, and postBridge later finds
 * it by chain and transaction data, then posts it as a bridge history record.
 */
import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import type {PostedBridge} from '@/core/foundation/api/records/bridge'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {record} from '@/core/foundation/api/shapes/Shape'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {type TradeReportStore, TradeReports, untoldReports} from './TradeReports'
import {TradeSelection, type TradeStore} from './TradeSelection'

interface BridgeStore extends TradeStore, TradeReportStore<BridgeQuoteTxInfo> {
  selectedAggregators?: string[] | undefined
  /** When the history was last opened, by address, in milliseconds since the epoch. */
  openBridgeHistoryTs: Record<string, number>
}

/** A quote on its way to being signed. The transaction itself is added when it was pushed. */
export type BridgeQuoteTxInfo = Omit<PostedBridge, 'tx' | 'tx_id'>

export class BridgeService extends TradeSelection<BridgeStore> {
  readonly reports: TradeReports<BridgeQuoteTxInfo>

  constructor({
    storageAdapter,
    openapi,
  }: {
    storageAdapter: StorageAdapter
    openapi: Pick<OpenApiService, 'postBridgeHistory'>
  }) {
    super(
      createPersistStore<BridgeStore>(
        {
          name: APP_STORE_NAMES.bridge,
          template: {selectedChain: null, openBridgeHistoryTs: {}},
          shape: record<BridgeStore>({untold: untoldReports}),
        },
        {storage: storageAdapter},
      ),
    )
    // This has to follow super, which sets this.store. TradeReports writes its untold list into
    // that same store, so a report without an answer is still there for a service built later on
    // the same storage.
    this.reports = new TradeReports(this.store, report => openapi.postBridgeHistory(report))
  }

  /**
   * Without a key the caller gets a shallow copy, so assigning to its top-level fields leaves the
   * store unchanged. With a key the stored value itself is returned.
   */
  getBridgeData(): BridgeStore
  getBridgeData<K extends keyof BridgeStore>(key: K): BridgeStore[K]
  getBridgeData(key?: keyof BridgeStore) {
    return key ? this.store[key] : {...this.store}
  }

  getBridgeAggregators() {
    return this.store.selectedAggregators
  }

  /**
   * Copies the list, so the caller may go on changing its own array.
   */
  setBridgeAggregators(aggregators: readonly string[]) {
    this.store.selectedAggregators = [...aggregators]
  }

  /**
   * An address that has no entry reads as 0, which is earlier than any real opening.
   */
  getOpenBridgeHistoryTs(address: string): number {
    return this.store.openBridgeHistoryTs[address] ?? 0
  }

  setOpenBridgeHistoryTs(address: string) {
    this.store.openBridgeHistoryTs[address] = Date.now()
  }

  /**
   * Must come before postBridge for the same data, or there is no quote to report. A second quote
   * for the same chain and data replaces the first.
   */
  addTx(chain: ChainEnum, data: string, quote: BridgeQuoteTxInfo) {
    this.reports.addQuote(chain, data, quote)
  }

  /** Tells the remote API about a pushed transaction, if it is the transfer of a quote. */
  postBridge(chain: ChainEnum, txId: string, tx: ApiTx) {
    // A failed post is caught inside TradeReports and the report stays or goes there, so callers
    // need no handling for it.
    return this.reports.tell(chain, txId, tx)
  }
}

import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import type {TxRequest} from '@/core/foundation/api/records/transactions'
import {record, text, usableEntries} from '@/core/foundation/api/shapes/Shape'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {findChainByID, isTestnetChainId} from '@/core/foundation/chains/findChain'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {isSameAddress} from '@/core/foundation/format/address'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {reportError} from '@/platform/crashReports'
import type {TransactionHistoryService} from '../sent/TransactionHistoryService'
import type {TransactionWatcherService} from './TransactionWatcherService'

interface BroadcastPendingTx {
  reqId: string
  address: string
  chainId: ChainId
  /** As the transaction carried it. */
  nonce: string | number
}

interface TransactionBroadcastWatcherServiceOptions {
  storageAdapter: StorageAdapter
  transactionHistoryService: Pick<TransactionHistoryService, 'updateTxByTxRequest'>
  transactionWatcherService: Pick<TransactionWatcherService, 'watch'>
  openapi: Pick<OpenApiService, 'getTxRequests'>
  testOpenapi: Pick<OpenApiService, 'getTxRequests'>
}

const PAUSE_MS = 5000

const shape = record({pendingTx: usableEntries(record<BroadcastPendingTx>({reqId: text, address: text}))})

/** Follows transactions that the remote API pushes later, until they have a hash or never will. */
export class TransactionBroadcastWatcherService {
  readonly store: {pendingTx: Record<string, BroadcastPendingTx>}
  readonly #options: TransactionBroadcastWatcherServiceOptions

  constructor(options: TransactionBroadcastWatcherServiceOptions) {
    this.#options = options
    this.store = createPersistStore(
      {name: APP_STORE_NAMES.transactionBroadcastWatcher, template: {pendingTx: {}}, shape},
      {storage: options.storageAdapter},
    )
    this.roll()
  }

  addTx(reqId: string, record: BroadcastPendingTx) {
    this.store.pendingTx = {...this.store.pendingTx, [reqId]: record}
  }

  removeTx(reqId: string) {
    const {[reqId]: _, ...others} = this.store.pendingTx
    this.store.pendingTx = others
  }

  /** Asks for the life of the process. */
  roll() {
    setInterval(() => this.queryTxRequests().catch(reportError), PAUSE_MS)
  }

  async queryTxRequests() {
    const pending = Object.values(this.store.pendingTx)
    if (!pending.length) return
    const {openapi, testOpenapi} = this.#options
    const answers = await Promise.all([
      getRequests(
        testOpenapi,
        pending.filter(({chainId}) => isTestnetChainId(chainId)),
      ),
      getRequests(
        openapi,
        pending.filter(({chainId}) => !isTestnetChainId(chainId)),
      ),
    ])
    const decided = answers.flat().filter(request => request.is_finished || request.is_withdraw || request.tx_id)
    for (const request of decided) this.#apply(request)
    if (!decided.length) return
    const addressList = decided.map(({signed_tx}) => signed_tx.from)
    eventBus.emit(EVENTS.broadcastToUI, {method: EVENTS.RELOAD_TX, params: {addressList}})
  }

  #apply(request: TxRequest) {
    const {id, signed_tx, tx_id} = request
    this.removeTx(id)
    this.#options.transactionHistoryService.updateTxByTxRequest(request)
    const chain = findChainByID(Number(signed_tx.chainId))
    if (!tx_id || !chain) return
    const nonce = signed_tx.nonce ?? String(request.nonce)
    this.#options.transactionWatcherService.watch(signed_tx.from, {nonce, hash: tx_id, chain: chain.enum})
  }

  clearPendingTx(address: string) {
    this.#keepOnly(record => !isSameAddress(record.address, address))
  }

  forgetChain(chainId: ChainId) {
    this.#keepOnly(record => Number(record.chainId) !== chainId)
  }

  removeLocalPendingTx({address, chainId, nonce}: {address: string; chainId?: ChainId; nonce?: number | string}) {
    this.#keepOnly(
      record =>
        !(
          isSameAddress(record.address, address) &&
          (chainId === undefined || Number(record.chainId) === Number(chainId)) &&
          (nonce === undefined || Number(record.nonce) === Number(nonce))
        ),
    )
  }

  #keepOnly(isKept: (record: BroadcastPendingTx) => boolean) {
    const entries = Object.entries(this.store.pendingTx)
    const kept = entries.filter(([, record]) => isKept(record))
    if (kept.length < entries.length) this.store.pendingTx = Object.fromEntries(kept)
  }
}

/** Without an answer the next pass asks again. */
async function getRequests(
  openapi: Pick<OpenApiService, 'getTxRequests'>,
  pending: BroadcastPendingTx[],
): Promise<TxRequest[]> {
  if (!pending.length) return []
  return openapi.getTxRequests(pending.map(({reqId}) => reqId)).catch(() => [])
}

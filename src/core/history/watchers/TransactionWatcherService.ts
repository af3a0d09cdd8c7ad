import {record, text, usableEntries} from '@/core/foundation/api/shapes/Shape'
import type {Chain, ChainEnum, ChainId} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {isSameAddress} from '@/core/foundation/format/address'
import {groupBy} from '@/core/foundation/lists'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {reportError} from '@/platform/crashReports'
import type {TransactionHistoryService} from '../sent/TransactionHistoryService'
import type {TxOutcome, TxReceipt, TxReceipts} from '../sent/TxReceipts'
import {makeWatchKey, parseWatchKey} from './watchKey'

interface Transaction {
  /** As the signed transaction carried it: hexadecimal or decimal. */
  nonce: string
  hash: string
  chain: ChainEnum
  createdTime: number
}

interface TransactionWatcherServiceOptions {
  storageAdapter: StorageAdapter
  transactionHistoryService: Pick<TransactionHistoryService, 'reloadTx' | 'getMinableHashes' | 'dropReplaced'>
  receipts: Pick<TxReceipts, 'getOutcome' | 'areReplaced'>
}

const PAUSE_MS = 5000
/** A node may lag behind the one that has counted the transaction. This is a minute, but not one that the phone slept. */
const MOST_VAIN_LOOKS = 12

const shape = record({pendingTx: usableEntries(record<Transaction>({hash: text, chain: text}))})

/** Follows pushed transactions until their chains have decided. */
export class TransactionWatcherService {
  readonly store: {pendingTx: Record<string, Transaction>}
  readonly #history: TransactionWatcherServiceOptions['transactionHistoryService']
  readonly #receipts: TransactionWatcherServiceOptions['receipts']
  /** How often in a row the transaction seemed replaced. */
  readonly #vainLooks = new WeakMap<Transaction, number>()

  /** Senders, each on one chain, whose last look has not ended yet. */
  readonly #lookedAt = new Set<string>()

  constructor({storageAdapter, transactionHistoryService, receipts}: TransactionWatcherServiceOptions) {
    this.#history = transactionHistoryService
    this.#receipts = receipts
    this.store = createPersistStore(
      {name: APP_STORE_NAMES.transactions, template: {pendingTx: {}}, shape},
      {storage: storageAdapter},
    )
  }

  /** A later push for the same nonce takes the place of the earlier one; the history still knows both hashes. */
  addTx(key: string, {hash, chain, nonce}: Omit<Transaction, 'createdTime'>) {
    this.store.pendingTx = {...this.store.pendingTx, [key]: {nonce, hash, chain, createdTime: Date.now()}}
    if (!findChain({enum: chain})) throw new Error(`[transactionWatcher::addTx] chain ${chain} not found`)
  }

  watch(address: string, transaction: Omit<Transaction, 'createdTime'>) {
    this.addTx(makeWatchKey(address, transaction.nonce, transaction.chain), transaction)
  }

  hasTx(key: string): boolean {
    return key in this.store.pendingTx
  }

  /** Looks for receipts for the life of the process. */
  roll() {
    setInterval(() => void this._queryList(), PAUSE_MS)
  }

  /** One look at everything that is watched. A node that is silent holds up no other sender, and is not asked twice. */
  async _queryList() {
    const keys = groupBy(this.#sortedKeys(), key => {
      const {address, chain} = parseWatchKey(key)
      return `${address.toLowerCase()}_${chain}`
    })
    const idle = [...keys].filter(([sender]) => !this.#lookedAt.has(sender))
    await Promise.all(idle.map(([sender, ofSender]) => this.#lookAtSender(sender, ofSender)))
  }

  /** One after the other, the lowest nonce first. */
  async #lookAtSender(sender: string, keys: readonly string[]) {
    this.#lookedAt.add(sender)
    for (const key of keys) await this.#look(key).catch(reportError)
    this.#lookedAt.delete(sender)
  }

  async #look(key: string) {
    const outcome = await this.checkStatus(key)
    if (outcome.status === 'notMined') await this.#endReplaced(key)
    if (outcome.status !== 'mined') return
    this.#announce(key, outcome.receipt)
    await this._clearBefore(key)
  }

  /** Another wallet with the same key may have used the nonce. */
  async #endReplaced(key: string) {
    const transaction = this.store.pendingTx[key]
    const chain = transaction && findChain({enum: transaction.chain})
    if (!chain) return
    const {address, nonce} = parseWatchKey(key)
    const hashes = this.#hashesOf(transaction, chain, key)
    const isReplaced = await this.#receipts.areReplaced(chain, hashes, {address, nonce})
    // The person may have sped it up meanwhile.
    if (this.store.pendingTx[key] !== transaction) return
    const vainLooks = isReplaced ? (this.#vainLooks.get(transaction) ?? 0) + 1 : 0
    this.#vainLooks.set(transaction, vainLooks)
    if (vainLooks < MOST_VAIN_LOOKS) return
    this._removeTx(key)
    this.#history.dropReplaced({address, nonce, chainId: chain.id})
  }

  /** What became of the nonce: of the watched hash and of all others that were pushed for it. */
  async checkStatus(key: string): Promise<TxOutcome> {
    const transaction = this.store.pendingTx[key]
    const chain = transaction && findChain({enum: transaction.chain})
    return chain ? this.#receipts.getOutcome(chain, this.#hashesOf(transaction, chain, key)) : {status: 'unknown'}
  }

  #hashesOf({hash}: Transaction, {id: chainId}: Chain, key: string): string[] {
    return [...new Set([hash, ...this.#history.getMinableHashes({...parseWatchKey(key), chainId})])]
  }

  /** Has the history complete the transaction, then tells everybody. */
  async notify(key: string, receipt: TxReceipt) {
    const transaction = this.store.pendingTx[key]
    if (!transaction) return
    const chain = findChain({enum: transaction.chain})
    if (!chain) throw new Error(`[transactionWatcher::notify] chain ${transaction.chain} not found`)
    const {address, nonce} = parseWatchKey(key)
    await this.#history.reloadTx({address, nonce, chainId: chain.id}, 0, receipt)
    eventBus.emit(EVENTS.TX_COMPLETED, {address, hash: receipt.hash})
  }

  /** In one go, so that two passes cannot both announce it. */
  #announce(key: string, receipt: TxReceipt) {
    this.notify(key, receipt).catch(reportError)
    this._removeTx(key)
  }

  _removeTx(key: string) {
    this.#keepOnly(known => known !== key)
  }

  /**
   * A mined nonce settles all lower ones of its sender and chain: each may have been mined since it was last looked
   * for. An equal nonce is the same transaction, written differently.
   */
  async _clearBefore(minedKey: string) {
    const mined = parseWatchKey(minedKey)
    for (const key of this.#sortedKeys()) {
      const {address, chain, nonce} = parseWatchKey(key)
      if (!isSameAddress(address, mined.address) || chain !== mined.chain || nonce > mined.nonce) continue
      const outcome = nonce < mined.nonce && (await this.checkStatus(key))
      if (!outcome) this._removeTx(key)
      else if (outcome.status === 'mined') this.#announce(key, outcome.receipt)
    }
  }

  clearPendingTx(address: string) {
    this.#keepOnly(key => !isSameAddress(parseWatchKey(key).address, address))
  }

  forgetChain(chain: ChainEnum) {
    this.#keepOnly(key => parseWatchKey(key).chain !== chain)
  }

  removeLocalPendingTx({address, chainId, nonce}: {address: string; chainId?: ChainId; nonce?: number | string}) {
    this.#keepOnly(key => {
      const watched = parseWatchKey(key)
      const isMeant =
        isSameAddress(watched.address, address) &&
        (chainId === undefined || findChain({enum: watched.chain})?.id === Number(chainId)) &&
        (nonce === undefined || watched.nonce === Number(nonce))
      return !isMeant
    })
  }

  #keepOnly(isKept: (key: string) => boolean) {
    const entries = Object.entries(this.store.pendingTx)
    const kept = entries.filter(([key]) => isKept(key))
    if (kept.length < entries.length) this.store.pendingTx = Object.fromEntries(kept)
  }

  #sortedKeys(): string[] {
    return Object.keys(this.store.pendingTx)
      .map(key => ({key, ...parseWatchKey(key)}))
      .sort((a, b) => compareTexts(a.address, b.address) || compareTexts(a.chain, b.chain) || a.nonce - b.nonce)
      .map(({key}) => key)
  }
}

function compareTexts(a: string, b: string): number {
  if (a === b) return 0
  return a < b ? -1 : 1
}

import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import type {TxRequest} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain, ChainId} from '@/core/foundation/chains/Chain'
import {findChainByID, isTestnetChainId} from '@/core/foundation/chains/findChain'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {isSameAddress} from '@/core/foundation/format/address'
import {isFresh} from '@/core/foundation/isFresh'
import {forgetUnconfirmed} from '@/core/foundation/lateEndings'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {stats} from '@/core/foundation/reports/stats'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {tokenRecordToTokenItem} from '@/core/foundation/tokens/convertTokens'
import {uniqueId} from '@/core/foundation/uniqueId'
import type {PreferenceService} from '@/core/preferences/PreferenceService'
import {tellUnsent} from '@/core/provider/push/tellUnsent'
import {t} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import {localHistoryFillTokenDict} from '../historyTokenDict'
import {completedRecord} from './completedRecord'
import {recordKey} from './SentRecords'
import type {TransactionCache} from './TransactionCache'
import {isSameCall, TransactionGroup} from './TransactionGroup'
import {sourceChainOf, TxHistoryLists} from './TxHistoryLists'
import type {TxOutcome, TxReceipt, TxReceipts} from './TxReceipts'
import type {
  RawTx,
  RecentSwapTx,
  ReviewedAction,
  ReviewedPreExec,
  SigningTxRecord,
  TxGroupKey,
  TxHistoryRecord,
} from './txRecords'

interface TransactionHistoryServiceOptions {
  storageAdapter: StorageAdapter
  preferenceService: Pick<PreferenceService, 'setReportActionTs'>
  openapi: Pick<OpenApiService, 'getToken'>
  receipts: Pick<TxReceipts, 'getOutcome'>
  cache: TransactionCache
}

interface SigningTxPatch {
  rawTx?: Partial<RawTx>
  explain?: ReviewedPreExec
  action?: ReviewedAction
  isSubmitted?: boolean
}

interface CompletedTx extends TxGroupKey, Partial<TxReceipt> {
  reqId?: string
}

/** Which transactions a query is about. An absent key matches all. */
type GroupFilter = Partial<TxGroupKey>

/** A record that tells how it is sent again. */
export type Resendable = TxHistoryRecord & Required<Pick<TxHistoryRecord, 'hash' | 'route'>>

const KEPT_COMPLETED_GROUPS = 500
const LONGEST_RETRY_DELAY_MS = 15_000
const TAKEN_NOTED_MS = 3_600_000
const HASHES_KNOWN_FOR_MS = 7 * 24 * 3_600_000

/** Every transaction that this wallet pushed, from the push until a while after the chain decided. */
export class TransactionHistoryService extends TxHistoryLists {
  #signingTxs: SigningTxRecord[] = []
  readonly #preferenceService: TransactionHistoryServiceOptions['preferenceService']
  readonly #openapi: TransactionHistoryServiceOptions['openapi']
  readonly #receipts: TransactionHistoryServiceOptions['receipts']
  readonly #cache: TransactionCache

  constructor({storageAdapter, preferenceService, openapi, receipts, cache}: TransactionHistoryServiceOptions) {
    super(storageAdapter)
    this.#preferenceService = preferenceService
    this.#openapi = openapi
    this.#receipts = receipts
    this.#cache = cache
  }

  /** The only way in which the list of records changes. What differs is written. */
  setStore(change: (transactions: readonly TxHistoryRecord[]) => readonly TxHistoryRecord[]) {
    this.records.change(change(this.records.all))
  }

  // Queries

  getTransactionGroups({address, chainId, nonce}: GroupFilter = {}): TransactionGroup[] {
    const isMeant = (tx: TxHistoryRecord) =>
      (nonce === undefined || tx.nonce === nonce) &&
      (chainId === undefined || tx.chainId === chainId) &&
      (address === undefined || isSameAddress(tx.address, address))
    return this.#groupsOf(this.records.all.filter(isMeant))
  }

  /** All that is pending. Unlike other queries it does not read what has ended: every start asks it. */
  getUndecidedGroups(): TransactionGroup[] {
    return this.#groupsOf(this.records.undecided)
  }

  #groupsOf(txs: readonly TxHistoryRecord[]): TransactionGroup[] {
    const isKnownChain = new Map<ChainId, boolean>()
    const groups = new Map<string, [TxHistoryRecord, ...TxHistoryRecord[]]>()
    for (const tx of txs) {
      if (!isKnownChain.has(tx.chainId)) isKnownChain.set(tx.chainId, findChainByID(tx.chainId) !== null)
      if (!isKnownChain.get(tx.chainId)) continue
      const key = `${tx.address.toLowerCase()}_${tx.nonce}_${tx.chainId}`
      const group = groups.get(key)
      if (group) group.push(tx)
      else groups.set(key, [tx])
    }
    return [...groups.values()].map(txs => new TransactionGroup({txs}))
  }

  getPendingTxsByNonce(address: string, chainId: ChainId, nonce: number): TransactionGroup[] {
    return this.getTransactionGroups({address, chainId, nonce})
  }

  /** Newest first. A pending nonce at or below a completed one can no longer be mined: it is in neither list. */
  getList(address: string): {pendings: TransactionGroup[]; completeds: TransactionGroup[]} {
    return byState(this.getTransactionGroups({address}))
  }

  /** What the history lists as pending. It leaves out the networks that a person added. */
  getPendingsAddresses(addresses: readonly string[]): {pendings: TransactionGroup[]; pendingsLength: number} {
    const senders = new Set(addresses.map(address => address.toLowerCase()))
    const sent = byState(this.#groupsOf(this.records.all.filter(tx => senders.has(tx.address.toLowerCase()))))
    const pendings = sent.pendings.filter(group => !isTestnetChainId(group.chainId))
    return {pendings, pendingsLength: pendings.length}
  }

  getSwapFailTransactions(address: string): TransactionGroup[] {
    return this.getTransactionGroups({address}).filter(({maxGasTx, hasFailed}) => {
      const {swap, wrapToken, unWrapToken} = maxGasTx.action?.actionData ?? {}
      return (swap || wrapToken || unWrapToken) && hasFailed
    })
  }

  /**
   * The next nonce to use on a chain that has mined `mined` transactions of the address: it does not count what this
   * wallet has sent but not yet seen mined. What was sent with a nonce too high has left a gap, and the gap is filled:
   * whatever came after it would wait for ever.
   */
  getNonceByChain(address: string, chainId: ChainId, mined: number): number {
    const sent = this.getTransactionGroups({address, chainId}).filter(
      group => !group.isSubmitFailed && !group.isWithdrawed,
    )
    const used = new Set([...sent.map(group => group.nonce), ...this.#noncesInPush(address, chainId)])
    // A node may not know the newest block yet.
    const completed = sent.filter(group => group.isCompleted).map(group => group.nonce + 1)
    let next = Math.max(mined, ...completed)
    while (used.has(next)) next++
    return next
  }

  #noncesInPush(address: string, chainId: ChainId): number[] {
    const pushing = this.#signingTxs.filter(
      ({isSubmitted, rawTx}) => isSubmitted && Number(rawTx.chainId) === chainId && isSameAddress(rawTx.from, address),
    )
    return pushing.map(({rawTx}) => Number(rawTx.nonce))
  }

  /** Chains of all records, also of those that the wallet does not know any more. */
  getChainIds(): ChainId[] {
    return [...new Set(this.records.all.map(tx => tx.chainId))]
  }

  // Records

  /** False if it was there already. */
  addTx(record: TxHistoryRecord): boolean {
    const {address, nonce, chainId} = record
    const rivals = this.records.all.filter(
      tx => tx.nonce === nonce && tx.chainId === chainId && isSameAddress(tx.address, address),
    )
    // What was given up leaves its place to whatever takes its nonce, and that may be the very same payment.
    const givenUp = rivals.filter(tx => tx.isWithdrawed && !tx.isPending)
    if (rivals.some(tx => isSamePush(tx, record) && !givenUp.includes(tx))) return false
    if (givenUp.length) this.setStore(transactions => transactions.filter(tx => !givenUp.includes(tx)))
    this.setStore(transactions => [...transactions, record])
    this.clearAllExpiredTxs()
    return true
  }

  /** Its push has failed. False if it stays, because the person has sped it up or cancelled it meanwhile. */
  removeUnsent(hash: string): boolean {
    const group = this.getTransactionGroups().find(({txs}) => txs.some(tx => tx.hash === hash))
    const newest = group?.txs.at(-1)
    if (newest && newest.hash !== hash) return false
    this.setStore(transactions => transactions.filter(tx => tx.hash !== hash))
    this.removeRecentEntries(entry => entry.hash === hash)
    forgetUnconfirmed([hash])
    return true
  }

  /**
   * The person's last word for each nonce whose push may have been lost. While a replacement is being signed, or which of
   * two is the later one cannot be told, there is none. `takenAt` is that of the nonce.
   */
  getResendable(): Resendable[] {
    return this.getUndecidedGroups().flatMap(({address, chainId, nonce, txs, maxGasTx}) => {
      const {hash, route} = maxGasTx
      if (!hash || !route || maxGasTx !== txs.at(-1) || this.#noncesInPush(address, chainId).includes(nonce)) return []
      const takenAt = Math.max(...txs.map(tx => tx.takenAt ?? 0))
      return {...maxGasTx, hash, route, takenAt}
    })
  }

  /** A node has the transaction. It is looked for every few seconds, and a note each hour will do. */
  noteTaken(hash: string) {
    const tx = this.records.undecided.find(tx => tx.hash === hash)
    if (tx && !isFresh(tx.takenAt ?? 0, TAKEN_NOTED_MS)) this.updateTx({...tx, takenAt: Date.now()})
  }

  /** The remote API has the transaction, and may hold it back on purpose. */
  forgetRoute(hash: string) {
    const tx = this.records.undecided.find(tx => tx.hash === hash)
    if (tx) this.updateTx({...tx, route: undefined, takenAt: Date.now()})
  }

  /** The wallet will not send any of these again, so their nonce is free. */
  giveUp(key: TxGroupKey) {
    const txs = this.#getGroup(key)?.txs ?? []
    for (const tx of txs) this.updateTx({...tx, isPending: false, isWithdrawed: true, completedAt: Date.now()})
    this.completeRecentTxHistory(txs, key.chainId, 'failed')
    eventBus.emit(EVENTS.RELOAD_TX, {addressList: [key.address]})
  }

  updateTx(record: TxHistoryRecord) {
    const stored = this.records.all.find(tx => tx.chainId === record.chainId && isSamePush(tx, record))
    if (stored) this.setStore(transactions => transactions.map(tx => (tx === stored ? {...record} : tx)))
  }

  /** Takes over what the remote API says about a transaction that it was asked to push. */
  updateTxByTxRequest({id, nonce, signed_tx, tx_id, push_status, is_finished, is_withdraw}: TxRequest) {
    const [group] = this.getPendingTxsByNonce(signed_tx.from, Number(signed_tx.chainId), Number(nonce))
    const record = group?.txs.find(tx => tx.reqId === id)
    if (!record) return
    this.updateTx({
      ...record,
      hash: tx_id || undefined,
      isWithdrawed: is_withdraw || (is_finished && !tx_id && !push_status),
      isSubmitFailed: push_status === 'failed' && is_finished,
    })
  }

  /** Of completed groups the newest stay. Whatever else there is stays too, also that of a chain not known just now. */
  clearAllExpiredTxs() {
    const completeds = this.getTransactionGroups().filter(group => !group.isPending)
    const expired = completeds.sort((a, b) => b.createdAt - a.createdAt).slice(KEPT_COMPLETED_GROUPS)
    if (!expired.length) return
    const gone = new Set(expired.flatMap(group => group.txs))
    this.setStore(transactions => transactions.filter(tx => !gone.has(tx)))
  }

  clearPendingTransactions(address: string) {
    this.setStore(transactions => transactions.filter(tx => !(tx.isPending && isSameAddress(tx.address, address))))
    this.removePendingEntries(entry => isSameAddress(entry.address, address))
  }

  removeFeatPendingByLocal({address, chainId, hash}: TxHistoryRecord) {
    this.removePendingEntries(
      entry => isSameAddress(entry.address, address) && entry.chainId === chainId && entry.hash === hash,
    )
  }

  /** It is not sent again either. False if nothing with this nonce is pending. */
  removeLocalPendingTx(key: TxGroupKey): boolean {
    const group = this.#getGroup(key)
    if (!group?.isPending) return false
    for (const tx of group.txs) this.removeFeatPendingByLocal(tx)
    this.setStore(transactions => transactions.filter(tx => !group.txs.includes(tx)))
    return true
  }

  removeList(address: string) {
    this.setStore(transactions => transactions.filter(tx => !isSameAddress(tx.address, address)))
  }

  /**
   * All that was sent by this address, or to this chain. With both, by the one to the other. With `isPending`, transactions
   * that have ended stay.
   */
  forget({address, chainId, isPending}: Omit<GroupFilter, 'nonce'> & {isPending?: true}) {
    const isMeant = (sender: string, chain: ChainId) =>
      (address === undefined || isSameAddress(sender, address)) && (chainId === undefined || chain === chainId)
    this.setStore(transactions =>
      transactions.filter(tx => !isMeant(tx.address, tx.chainId) || (isPending && !tx.isPending)),
    )
    this.removeRecentEntries(entry => isMeant(entry.address, sourceChainOf(entry)))
  }

  // Transactions under review

  addSigningTx(rawTx: RawTx): string {
    const id = uniqueId('signing-')
    this.#signingTxs = [...this.#signingTxs, {id, rawTx}]
    return id
  }

  getSigningTx(id: string): SigningTxRecord | undefined {
    return this.#signingTxs.find(tx => tx.id === id)
  }

  updateSigningTx(id: string, {rawTx, explain, action, isSubmitted}: SigningTxPatch) {
    this.#signingTxs = this.#signingTxs.map(tx =>
      tx.id === id
        ? {
            ...tx,
            rawTx: {...tx.rawTx, ...rawTx},
            // Without one, the transaction counts as not reviewed and is not signed.
            explain: explain ? {...tx.explain, ...explain} : tx.explain,
            action: action ?? tx.action,
            isSubmitted,
          }
        : tx,
    )
  }

  removeSigningTx(id: string) {
    this.#signingTxs = this.#signingTxs.filter(tx => tx.id !== id)
  }

  /** Ends all reviews. What is being signed and pushed stays until its request ends: its nonce is taken. */
  removeAllSigningTx() {
    this.#signingTxs = this.#signingTxs.filter(tx => tx.isSubmitted)
  }

  // Completion

  /**
   * Asks the chain about every hash of a nonce and completes it when one was mined. Gives the gas it used.
   * A vain look is repeated once, unless the delay is `false`. Whoever has the receipt passes it on: the node that
   * answers next may not know it yet.
   */
  async reloadTx(key: TxGroupKey, retryDelay: number | false = 0, receipt?: TxReceipt): Promise<number | undefined> {
    const group = this.#getGroup(key)
    if (!group || group.isCompleted) return undefined

    const outcome = receipt ? ({status: 'mined', receipt} as const) : await this.#getOutcome(group)
    if (outcome.status === 'mined') {
      this.#settle(group, outcome.receipt)
      inBackground(this.clearBefore(group))
      return outcome.receipt.gasUsed
    }
    if (retryDelay !== false && retryDelay < LONGEST_RETRY_DELAY_MS) {
      setTimeout(() => inBackground(this.reloadTx(key, false)), retryDelay + 1000)
    }
    return undefined
  }

  completeTx(completed: CompletedTx) {
    this.#complete(completed)
    inBackground(this.clearBefore(completed))
  }

  /**
   * A mined nonce settles all lower ones. Each is asked about once more, and completed if it was mined. Any other stays
   * for now: the node that answers may lag behind.
   */
  async clearBefore({address, chainId, nonce}: TxGroupKey) {
    const lower = this.getTransactionGroups({address, chainId}).filter(
      group => group.nonce < nonce && group.txs.some(tx => tx.isPending),
    )
    if (!lower.length) return
    const isMined = async (group: TransactionGroup) => {
      if (group.isCompleted) return true
      const outcome = await this.#getOutcome(group)
      if (outcome.status === 'mined') this.#settle(group, outcome.receipt)
      return outcome.status === 'mined'
    }
    const answers = await Promise.all(lower.map(isMined))
    // Should a push still fail, its record tells that a speed-up has paid.
    const inPush = this.#noncesInPush(address, chainId)
    this.#dropPending(lower.filter((group, index) => answers[index] && !inPush.includes(group.nonce)))
  }

  /** A transaction that this wallet did not send has used the nonce. Whoever waits for theirs would see it vanish. */
  dropReplaced(key: TxGroupKey) {
    const group = this.#getGroup(key)
    if (!group?.isPending) return
    this.#dropPending([group])
    if (!isFresh(group.createdAt, HASHES_KNOWN_FOR_MS)) {
      // Nodes forget old hashes: it may have been mined itself, weeks ago. The remote history tells.
      this.removeRecentEntries(entry => hashesOf(group.txs).includes(entry.hash))
      return
    }
    tellUnsent({category: group.$ctx?.ga?.category, error: new Error(t('page.miniSignFooterBar.replaced'))})
    // Swaps and sends are gone by now. A bridge is kept, and nothing else would ever end it.
    this.completeRecentTxHistory(group.txs, key.chainId, 'failed')
  }

  /** These have ended, and so has the recent swap, send or bridge that one of them belongs to. */
  completeRecentTxHistory(records: TxHistoryRecord[], chainId: ChainId, status: 'success' | 'failed') {
    forgetUnconfirmed(hashesOf(records))
    const swap = this.completeRecentEntries(hashesOf(records), chainId, status)
    if (swap?.isFromCopyTrading) this.#reportCopyTrade({...swap, status})
  }

  #getGroup({address, chainId, nonce}: TxGroupKey): TransactionGroup | undefined {
    return this.getTransactionGroups({address, chainId, nonce})[0]
  }

  /** Every hash that was pushed for the nonce and may still be mined. */
  getMinableHashes(key: TxGroupKey): string[] {
    const txs = this.#getGroup(key)?.txs ?? []
    return hashesOf(txs.filter(tx => !tx.isSubmitFailed && !tx.isWithdrawed))
  }

  async #getOutcome(group: TransactionGroup): Promise<TxOutcome> {
    const chain = findChainByID(group.chainId)
    return chain ? this.#receipts.getOutcome(chain, this.getMinableHashes(group)) : {status: 'unknown'}
  }

  /** Something else may have completed or removed the group while its receipt was on the way. */
  #settle({address, chainId, nonce}: TxGroupKey, receipt: TxReceipt) {
    const {hash, success} = receipt
    const group = this.#getGroup({address, chainId, nonce})
    if (!group || group.isCompleted) return
    const mined = group.txs.find(tx => tx.hash === hash)
    // A speed-up does what the first transaction was meant to do. A cancellation succeeds by doing something else.
    const isDone = (tx: TxHistoryRecord) => success && mined !== undefined && isSameCall(tx, mined)
    const undone = group.txs.filter(tx => !isDone(tx))
    this.completeRecentTxHistory(group.txs.filter(isDone), chainId, 'success')
    this.completeRecentTxHistory(undone, chainId, 'failed')
    // Last: should the app end before, the next look finds it pending and does all of this again.
    this.#complete({address, chainId, nonce, reqId: mined?.reqId, ...receipt})
    eventBus.emit(EVENTS.RELOAD_TX, {addressList: [address]})
  }

  #complete({address, chainId, nonce, hash, reqId, success = true, gasUsed, fee}: CompletedTx) {
    const group = this.#getGroup({address, chainId, nonce})
    if (!group) return
    inBackground(this.#cache.updateExpiredTime(address.toLowerCase()))
    const chain = findChainByID(chainId)
    for (const tx of group.txs) {
      if (isSamePush(tx, {hash, reqId})) this.#completeRecord(completedRecord(tx, chain, {success, gasUsed, fee}))
    }
    if (chain) this.#reportCompletion(group, chain, success)
  }

  #completeRecord(record: TxHistoryRecord) {
    const address = record.address.toLowerCase()
    this.updateTx(record)
    // The marks are for the history, which leaves out the networks that a person added.
    if (!isTestnetChainId(record.chainId)) {
      const isFromSendScreen = record.$ctx?.ga?.source === 'sendToken'
      this.addResult(`${address}-${record.hash || record.reqId}`, !record.isFailed, isFromSendScreen)
    }
    inBackground(this.#saveLocalSend(record))
    this.setNeedFetchTxHistory(address)
    inBackground(this.#refreshTokens(record))
  }

  #dropPending(groups: TransactionGroup[]) {
    // What the remote API has yet to push has no hash. The broadcast watcher learns what becomes of it.
    const isGone = (tx: TxHistoryRecord) => tx.isPending && Boolean(tx.hash || tx.isSubmitFailed || tx.isWithdrawed)
    const gone = groups.flatMap(group => group.txs.filter(isGone))
    if (!gone.length) return
    for (const tx of gone) this.removeFeatPendingByLocal(tx)
    const keys = new Set(gone.map(recordKey))
    this.setStore(transactions => transactions.filter(tx => !(isGone(tx) && keys.has(recordKey(tx)))))
    eventBus.emit(EVENTS.RELOAD_TX, {addressList: [...new Set(gone.map(tx => tx.address))]})
  }

  async #saveLocalSend(record: TxHistoryRecord) {
    const send = record.action?.actionData.send
    if (!send) return
    localHistoryFillTokenDict(send.token)
    await this.#cache.saveLocalSend(record)
  }

  /** The balances that the transaction changed. */
  async #refreshTokens({address, explain}: TxHistoryRecord) {
    const {send_token_list = [], receive_token_list = []} = explain?.balance_change ?? {}
    const refresh = async ({chain, id}: TokenItem) => {
      const askedAt = Date.now()
      const token = await this.#openapi.getToken(address, chain, id)
      await this.#cache.patchSingleToken(address, tokenRecordToTokenItem(token), askedAt)
    }
    // One that fails is fetched with the others when somebody next looks at the balances.
    await Promise.allSettled([...send_token_list, ...receive_token_list].map(refresh))
  }

  #reportCompletion({maxGasTx, $ctx}: TransactionGroup, chain: Chain, success: boolean) {
    const {explain} = maxGasTx
    const {category, source = '', trigger = ''} = $ctx?.ga ?? {}
    stats.report('completeTransaction', {
      chainId: chain.serverId,
      success,
      preExecSuccess: chain.isTestnet || !explain || Boolean(explain.pre_exec?.success && explain.calcSuccess),
      source,
      trigger,
      networkType: chain.isTestnet ? 'Custom Network' : 'Integrated Network',
    })
    if (category === 'Swap') {
      this.#preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.SWAP_ACTION_HAVE_DONE, {
        chain: chain.serverId,
      })
    }
  }

  #reportCopyTrade({address, hash, status, fromToken, toToken, fromAmount, toAmount, copyTradingExtra}: RecentSwapTx) {
    const isSell = copyTradingExtra?.type === 'Sell'
    if (!isSell && status === 'success') {
      const bought = {hash, id: toToken.id, chain: toToken.chain, amount: toAmount, price: toToken.price}
      const paid = {from_token_id: fromToken.id, from_token_amount: fromAmount, from_token_price: fromToken.price}
      inBackground(this.#cache.insertBuyItem(address, {...bought, ...paid}))
    }
    void matomoRequestEvent({
      category: 'CopyTrading',
      action: isSell ? 'CopyTrading_SellFinishSwap' : 'CopyTrading_BuyFinishSwap',
    })
  }
}

function byState(sent: TransactionGroup[]): {pendings: TransactionGroup[]; completeds: TransactionGroup[]} {
  const groups = sent.sort((a, b) => b.createdAt - a.createdAt)
  const completeds = groups.filter(group => !group.isPending)
  const senderOf = ({address, chainId}: TransactionGroup) => `${address.toLowerCase()}_${chainId}`
  const highest = new Map<string, number>()
  for (const group of completeds.filter(({isWithdrawed}) => !isWithdrawed))
    highest.set(senderOf(group), Math.max(group.nonce, highest.get(senderOf(group)) ?? -1))
  const pendings = groups.filter(group => group.isPending && group.nonce > (highest.get(senderOf(group)) ?? -1))
  return {pendings, completeds}
}

/** The same hash, or the same request to push it. */
function isSamePush(tx: Pick<TxHistoryRecord, 'hash' | 'reqId'>, other: Pick<TxHistoryRecord, 'hash' | 'reqId'>) {
  return Boolean((tx.hash && tx.hash === other.hash) || (tx.reqId && tx.reqId === other.reqId))
}

function hashesOf(txs: TxHistoryRecord[]): string[] {
  return txs.flatMap(tx => tx.hash || [])
}

/** Nobody waits for it; a failure is told to the crash reporter. */
function inBackground(work: Promise<unknown>) {
  work.catch(reportError)
}

import {atom, getDefaultStore} from 'jotai'
import {transactionHistoryService} from '@/core/container'
import {messageOf} from '@/core/foundation/errors'
import {EVENT_MINI_APPROVAL_START_SIGN, eventBus} from '@/core/foundation/events/eventBus'
import {isFresh} from '@/core/foundation/isFresh'
import {toQuantity} from '@/core/gas/units'
import {findDeviceKind} from '@/core/hardware/deviceKinds'
import type {ProviderRequest} from '@/core/provider/ProviderRequest'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {PAYMENT_KINDS, type PaymentKind} from '@/core/provider/push/paymentKinds'
import {tellUnsent} from '@/core/provider/push/tellUnsent'
import {adjustForRetry} from '@/core/provider/transaction/txRetry'
import {t} from '@/i18n'
import {HOLDS_FOR_MS} from '../review'
import {findPushed, pushReviewed, type ReviewedPush, type SendTransactionResult} from '../send/pushReviewed'
import {countCreateTransaction} from '../transaction/txReports'
import {cancelSigning} from '../wait/followDevice'
import {explainMiniFailure, type MiniApprovalTaskError} from './explainMiniFailure'
import {failureBeforeLast} from './miniErrors'

export interface TaskProgress {
  /** A run that has failed stays "active" until it is retried or given up. */
  status: 'idle' | 'active' | 'completed'
  total: number
  /** The transaction that is being sent, or the last one once all are out. */
  currentActiveIndex: number
  /** That transaction has its signature. */
  isSigned: boolean
  error?: MiniApprovalTaskError | undefined
}

export const NOT_STARTED: TaskProgress = {status: 'idle', total: 0, currentActiveIndex: 0, isSigned: false}

const store = getDefaultStore()

/**
 * Sends the transactions of one request, one after the other and each at most once. What it was started with is what it
 * sends: only a retry changes a nonce or a fee.
 */
export class MiniApprovalTask {
  readonly progressAtom = atom(NOT_STARTED)
  /** One result for each transaction. It fails with a `MaybeSentError` only if that concerns the last of them. */
  readonly outcome: Promise<SendTransactionResult[]>

  #resolve: (results: SendTransactionResult[]) => void = () => {}
  #reject: (reason: unknown) => void = () => {}
  #unsent: ReviewedPush[] = []
  readonly #results: SendTransactionResult[] = []
  /** Of the first unsent transaction. It outlives a failure, so that a retry first looks for the earlier try. */
  #signingTxId: string | undefined
  #isPushing = false
  #cancelled: {reason: unknown} | undefined
  /** Why the last try has failed. */
  #failure: unknown
  #hasLeft = false
  #isOver = false
  readonly #pressedAt = Date.now()
  readonly #category: PaymentKind | undefined
  /** Hears of the last transaction alone. */
  readonly #onRecorded: ProviderRequest['onRecorded']

  constructor(category?: PaymentKind, onRecorded?: ProviderRequest['onRecorded']) {
    this.#category = category
    this.#onRecorded = onRecorded
    this.outcome = new Promise<SendTransactionResult[]>((resolve, reject) => {
      this.#resolve = resolve
      this.#reject = reject
    }).finally(() => this.#dropRecord())
  }

  get hasStarted(): boolean {
    return this.#progress.status !== 'idle'
  }

  /** Only the first call counts. */
  start(items: readonly ReviewedPush[]) {
    if (this.hasStarted || this.#cancelled) return
    this.#unsent = [...items]
    this.#update({status: 'active', total: items.length})
    eventBus.emit(EVENT_MINI_APPROVAL_START_SIGN, {})
    void this.#run()
  }

  /** Goes on with the transaction that failed. Each failure gives one retry at most. */
  retry() {
    const {error} = this.#progress
    if (!error?.retryUpdateType || this.#cancelled) return
    if (error.retryUpdateType === 'nonce') this.#renumberFrom(Number(error.retryNonce))
    // Those behind it have the same price, and would be refused one by one.
    else this.#unsent = this.#unsent.map(item => ({...item, tx: adjustForRetry(item.tx, error)}))
    this.#failure = undefined
    this.#update({error: undefined})
    void this.#run()
  }

  /** Nothing more is signed. A push that has begun cannot be stopped, so the outcome waits for it. */
  cancel(reason?: unknown) {
    const signer = !this.#cancelled && this.#unsent[0]?.account
    this.#cancelled ??= {reason}
    if (signer) cancelSigning(signer)
    if (!this.#isPushing) this.#giveUp()
  }

  /** `cancel`, but nobody has closed anything: whoever confirmed this learns wherever they are that it did not go out. */
  abandon(isConfirmed = false) {
    this.#hasLeft = isConfirmed || this.hasStarted
    this.cancel()
  }

  /** The person has closed the sheet of this failure. If a retry has closed it, nothing happens. */
  dismiss(error: MiniApprovalTaskError) {
    if (this.#progress.error === error) this.cancel()
  }

  async #run() {
    for (let [item] = this.#unsent; item; [item] = this.#unsent) {
      if (this.#isOutdated()) {
        this.#failure = new Error(t('background.error.sentTooLate'))
        this.abandon()
      }
      if (this.#cancelled) return this.#giveUp()
      try {
        await this.#send(item)
      } catch (error) {
        return this.#fail(error, item)
      }
    }
    this.#isOver = true
    this.#update({status: 'completed'})
    this.#resolve(this.#results)
  }

  /** The system stops an app whenever it likes, and may let it go on, with its sheets, only in the morning. */
  #isOutdated(): boolean {
    const isTrade = this.#category && PAYMENT_KINDS[this.#category].isTrade
    return (isTrade || this.#results.length > 0) && !isFresh(this.#pressedAt, HOLDS_FOR_MS)
  }

  async #send(item: ReviewedPush) {
    const {tx, account, simulated, ga} = item
    this.#update({currentActiveIndex: this.#results.length, isSigned: false})
    countCreateTransaction({account, chain: simulated.draft.chain, $ctx: {ga}})
    this.#signingTxId ??= transactionHistoryService.addSigningTx(tx)
    const result = await pushReviewed(item, {
      signingTxId: this.#signingTxId,
      isRefused: () => this.#cancelled !== undefined,
      onRecorded: this.#unsent.length === 1 ? this.#onRecorded : undefined,
      onSending: () => {
        this.#isPushing = true
        this.#update({isSigned: true})
      },
    }).finally(() => {
      this.#isPushing = false
    })
    this.#dropRecord()
    this.#results.push(result)
    this.#unsent.shift()
    // What went out may be an earlier try, under the nonce from before the retry. Or the wallet has sent another payment
    // during the push.
    const nonce = findPushed(tx, result.txHash)?.nonce ?? Number(tx.nonce)
    this.#renumberFrom(nonce + 1)
  }

  async #fail(error: unknown, item: ReviewedPush) {
    this.#failure = error
    // What may be out goes on by itself: there is nothing to decide, and the word of it goes once the chain has it.
    if (this.#cancelled || error instanceof MaybeSentError) return this.#giveUp()
    this.#update({error: await explainMiniFailure(error, item), isSigned: false})
  }

  #giveUp() {
    if (this.#isOver) return
    this.#isOver = true
    const isUnknown = this.#failure instanceof MaybeSentError
    const isCutOff = this.#unsent.length > 1
    const failure = isCutOff ? failureBeforeLast(this.#failure) : this.#failure
    this.#reject(isUnknown ? failure : this.#cancelled?.reason)
    // What may be out has words of its own.
    const isApproved = this.#results.length > 0 && !isUnknown
    const isNews = !this.#progress.error && (isApproved || this.#failure !== undefined)
    if (!this.#hasLeft && !isNews) return
    const hint = findDeviceKind(this.#unsent[0]?.account.type)?.hintFor?.(messageOf(this.#failure))
    tellUnsent({category: this.#category, isApproved, error: failure, hint})
  }

  /** Goes around what else this wallet has sent: the same nonce would replace it. With a new one they replace nothing. */
  #renumberFrom(first: number) {
    let next = first
    this.#unsent = this.#unsent.map(item => {
      const {keepsNonce: _, ...tx} = item.tx
      const nonce = transactionHistoryService.getNonceByChain(tx.from, tx.chainId, next)
      next = nonce + 1
      return {...item, tx: {...tx, nonce: toQuantity(nonce)}}
    })
  }

  /** While the record is there, its nonce counts as taken. */
  #dropRecord() {
    const id = this.#signingTxId
    if (!id) return
    this.#signingTxId = undefined
    transactionHistoryService.removeSigningTx(id)
  }

  get #progress() {
    return store.get(this.progressAtom)
  }

  #update(change: Partial<TaskProgress>) {
    store.set(this.progressAtom, {...this.#progress, ...change})
  }
}

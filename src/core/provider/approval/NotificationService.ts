import {EventEmitter} from 'eventemitter3'
import type {KeyringAccount} from '@/core/accounts/Account'
import {findChain} from '@/core/foundation/chains/findChain'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {isRecord} from '@/core/foundation/isRecord'
import {internalError, limitExceededError, ProviderError, userRejectedError} from '@/core/foundation/ProviderError'
import {stats} from '@/core/foundation/reports/stats'
import type {SheetApi} from '@/core/foundation/sheets/SheetApi'
import type {TransactionHistoryService} from '@/core/history/sent/TransactionHistoryService'
import type {RawTx} from '@/core/history/sent/txRecords'
import {getKRCategoryByType} from '@/core/keyring/accountKinds'
import type {PreferenceService} from '@/core/preferences/PreferenceService'
import {reportError} from '@/platform/crashReports'
import {randomUUID} from '@/platform/crypto'
import type {ApprovalData, ApprovalTask, ApprovalWindowProps} from './ApprovalTask'
import {DappRejections} from './DappRejections'

interface NotificationServiceOptions {
  preferenceService: Pick<PreferenceService, 'getFallbackAccount'>
  transactionHistoryService: Pick<
    TransactionHistoryService,
    'addSigningTx' | 'getSigningTx' | 'removeSigningTx' | 'removeAllSigningTx'
  >
  sheets: Pick<
    SheetApi,
    | 'createGlobalBottomSheetModal'
    | 'presentGlobalBottomSheetModal'
    | 'removeGlobalBottomSheetModal'
    | 'globalBottomSheetModalAddListener'
  >
}

interface ApprovalEvents {
  resolve: (result: unknown, approvalId?: string) => void
  reject: (message: string | undefined, approvalId?: string) => void
  /** An approval was refused or dismissed, by whichever way: whatever waits for its screen must not go on. */
  cancel: (approvalId: string) => void
}

/** Signatures and the screens that wait for them may queue behind each other. Anything else needs an empty queue. */
const STACKABLE_COMPONENTS: readonly (string | undefined)[] = [
  'SignTx',
  'SignText',
  'SignTypedData',
  'LedgerHardwareWaiting',
  'OneKeyHardwareWaiting',
  'KeystoneHardwareWaiting',
  'WatchAddressWaiting',
  'PrivatekeyWaiting',
]
const WINDOW_CLOSING_MS = 300
const MOST_APPROVALS_OF_A_SITE = 20

/** The queue of requests that a person must decide. The first one is on screen. */
export class NotificationService extends EventEmitter<ApprovalEvents> {
  approvals: ApprovalTask[] = []
  notifyWindowId: string | null = null
  /** A request is in progress that has had its window. */
  isLocked = false
  readonly #rejections = new DappRejections()
  /** Serves until everything that waits for a decision is refused at once. */
  #refusal = new AbortController()
  readonly #preferenceService: NotificationServiceOptions['preferenceService']
  readonly #history: NotificationServiceOptions['transactionHistoryService']
  readonly #sheets: NotificationServiceOptions['sheets']

  constructor({preferenceService, transactionHistoryService, sheets}: NotificationServiceOptions) {
    super()
    this.#preferenceService = preferenceService
    this.#history = transactionHistoryService
    this.#sheets = sheets
    sheets.globalBottomSheetModalAddListener('DISMISS', id => {
      if (id !== this.notifyWindowId) return
      this.notifyWindowId = null
      this.rejectAllApprovals()
    })
  }

  get currentApproval(): ApprovalTask | null {
    return this.approvals[0] ?? null
  }

  getApproval(): ApprovalTask | null {
    return this.currentApproval
  }

  /** Settles when a person has decided. The order of the calls decides who queues and who is refused. */
  async requestApproval(data: ApprovalData, winProps?: ApprovalWindowProps): Promise<unknown> {
    const origin = this.getOrigin(data)
    if (origin && this.#rejections.isBlocked(origin)) throw userRejectedError()
    if (this.currentApproval && !canQueue(data, this.currentApproval.data)) {
      throw userRejectedError('please request after current approval resolve')
    }
    if (this.#isOneTooMany(data)) throw limitExceededError('Too many requests are waiting for approval.')
    return new Promise((resolve, reject) => {
      this.#enqueue(this.#makeTask(data, winProps, {resolve, reject}))
    })
  }

  /** A screen that goes to the front carries on what the person has approved already. */
  #isOneTooMany(data: ApprovalData): boolean {
    const origin = this.getOrigin(data)
    if (!origin || origin === INTERNAL_REQUEST_ORIGIN || data.isUnshift) return false
    return this.approvals.filter(task => this.getOrigin(task.data) === origin).length >= MOST_APPROVALS_OF_A_SITE
  }

  #makeTask(
    data: ApprovalData,
    winProps: ApprovalWindowProps | undefined,
    {resolve, reject}: Pick<ApprovalTask, 'resolve' | 'reject'>,
  ): ApprovalTask {
    const id = data.approvalId ?? randomUUID()
    if (data.approvalComponent !== 'SignTx') {
      return {taskId: id, id, signingTxId: data.params?.signingTxId, data, winProps, resolve, reject}
    }
    // A nonce that a page names is not taken yet, and must not lead the next one astray.
    const {nonce: _, ...requested} = transactionOf(data)
    const signingTxId = this.#history.addSigningTx(requested)
    const account = data.account ?? this.#preferenceService.getFallbackAccount()
    const report = () => this.#reportPreExec(signingTxId, data, account)
    return {
      taskId: id,
      id,
      signingTxId,
      data,
      winProps,
      resolve: result => {
        report()
        resolve(result)
      },
      reject: error => {
        report()
        reject(error)
      },
    }
  }

  #enqueue(task: ApprovalTask) {
    this.approvals = task.data.isUnshift ? [task, ...this.approvals] : [...this.approvals, task]
    if (this.notifyWindowId) this.#sheets.presentGlobalBottomSheetModal(this.notifyWindowId)
    else this.#open(task)
  }

  /** With an id, only if that approval is still the current one: a late answer changes nothing. */
  resolveApproval(result?: unknown, forceReject = false, approvalId?: string) {
    const task = this.currentApproval
    if (approvalId && approvalId !== task?.id) return
    if (task) {
      this.clearLastRejectDapp()
      this.deleteApproval(task)
      if (forceReject) this.#reject(task, userRejectedError('User Cancel'))
      else task.resolve(result)
    }
    this.emit('resolve', result, task?.id)
  }

  /** With `stay` the window stays open, for a caller that shows something else in it. */
  async rejectApproval(message?: string, stay = false, isInternal = false, approvalId?: string) {
    const task = this.currentApproval
    if (approvalId && approvalId !== task?.id) return
    if (task) {
      this.addLastRejectDapp()
      this.deleteApproval(task)
      this.emit('cancel', task.id)
    }
    if (!this.approvals.length && !stay) await this.#closeWindow()
    if (task) this.#refuse(task, isInternal ? internalError(message ?? '') : userRejectedError(message))
    this.emit('reject', message, task?.id)
  }

  rejectAllApprovals() {
    this.addLastRejectDapp()
    const rejected = this.approvals
    this.approvals = []
    for (const task of rejected) {
      const error = userRejectedError()
      this.#reject(task, error)
      this.emit('reject', error.message, task.id)
    }
    this.#history.removeAllSigningTx()
    // The window closes after its last answer too, when nothing is refused.
    if (!rejected.length) return
    this.#refusal.abort()
    this.#refusal = new AbortController()
  }

  /** For a request that is still to join the queue. Aborts when all others are refused there. */
  get refusal(): AbortSignal {
    return this.#refusal.signal
  }

  /**
   * The page that asked is gone, so nobody could take the answer. The one in its place may ask the same again, and what
   * is still undecided would then be paid twice. Tells whether the current approval was among them.
   */
  rejectOfPage({origin, tabId}: {origin: string; tabId: string}): boolean {
    const {currentApproval} = this
    this.#refuseUndecided(({data}) => this.getOrigin(data) === origin && data.params?.$mobileCtx?.fromTabId === tabId)
    return currentApproval !== this.currentApproval
  }

  #refuseUndecided(isMeant: (task: ApprovalTask) => boolean) {
    const refused = this.approvals.filter(task => !task.data.isUnshift && isMeant(task))
    this.approvals = this.approvals.filter(task => !refused.includes(task))
    for (const task of refused) this.#reject(task, userRejectedError())
  }

  async clear(stay = false) {
    if (this.approvals.length) this.rejectAllApprovals()
    if (!stay) await this.#closeWindow()
  }

  deleteApproval(task: ApprovalTask) {
    this.approvals = this.approvals.filter(({id}) => id !== task.id)
  }

  #reject(task: ApprovalTask, error: Error) {
    this.emit('cancel', task.id)
    this.#refuse(task, error)
  }

  #refuse(task: ApprovalTask, error: Error) {
    task.reject(error)
    // What is being pushed keeps its nonce until its request ends.
    const {signingTxId: id} = task
    if (id && !this.#history.getSigningTx(id)?.isSubmitted) this.#history.removeSigningTx(id)
  }

  // The window

  async openNotification(winProps?: ApprovalWindowProps, force = false) {
    if (this.isLocked && !force) return
    if (!force) this.isLocked = true
    if (this.notifyWindowId) await this.#closeWindow()
    this.notifyWindowId = this.#sheets.createGlobalBottomSheetModal({...winProps}) || null
  }

  /** From here on the closing window is nobody's: what is requested meanwhile gets a window of its own. */
  async #closeWindow() {
    const id = this.notifyWindowId
    this.notifyWindowId = null
    if (id) await this.#sheets.removeGlobalBottomSheetModal(id, {waitMaxtime: WINDOW_CLOSING_MS}).catch(reportError)
  }

  lock() {
    this.isLocked = true
  }

  /** The request in progress has ended. Whoever queued meanwhile without a window gets one. */
  unLock() {
    this.isLocked = false
    if (this.currentApproval && !this.notifyWindowId) this.#open(this.currentApproval)
  }

  #open({winProps}: ApprovalTask) {
    this.openNotification(winProps).catch(reportError)
  }

  #reportPreExec(signingTxId: string, {params}: ApprovalData, account: KeyringAccount | null) {
    const signingTx = this.#history.getSigningTx(signingTxId)
    const explain = signingTx?.explain
    const chain = signingTx && findChain({id: Number(signingTx.rawTx.chainId)})
    if (!account || !(explain || chain?.isTestnet)) return
    const ga = params?.$ctx?.ga
    stats.report('preExecTransaction', {
      type: account.brandName,
      category: getKRCategoryByType(account.type),
      chainId: chain?.serverId ?? '',
      success: explain ? Boolean(explain.calcSuccess && explain.pre_exec?.success) : true,
      createdBy: ga ? 'ferno' : 'dapp',
      source: ga?.source ?? '',
      trigger: ga?.trigger ?? '',
    })
  }

  // Sites that keep asking

  getOrigin(data: ApprovalData | undefined = this.currentApproval?.data): string | undefined {
    return data?.params?.origin || data?.origin
  }

  /** What the app itself asked for does not count. */
  addLastRejectDapp() {
    const origin = this.getOrigin()
    if (origin && origin !== INTERNAL_REQUEST_ORIGIN) this.#rejections.add(origin)
  }

  clearLastRejectDapp() {
    this.#rejections.forget(this.getOrigin() ?? '')
  }

  checkNeedDisplayBlockedRequestApproval(): boolean {
    return this.#rejections.isAnnoying(this.getOrigin() ?? '')
  }

  checkNeedDisplayCancelAllApproval(): boolean {
    return this.approvals.length > 1
  }

  /** Refuses also what the site has asked for already, but leaves the current approval to its own screen. */
  blockedDapp() {
    const {currentApproval} = this
    const origin = this.getOrigin() ?? ''
    this.#rejections.block(origin)
    this.#refuseUndecided(task => task !== currentApproval && this.getOrigin(task.data) === origin)
  }
}

function canQueue(data: ApprovalData, current: ApprovalData): boolean {
  return [data, current].every(({approvalComponent}) => STACKABLE_COMPONENTS.includes(approvalComponent))
}

function transactionOf({params}: ApprovalData): RawTx {
  const [transaction] = params?.data ?? []
  if (isRawTx(transaction)) return transaction
  throw new ProviderError(-32602, 'a transaction is missing')
}

function isRawTx(value: unknown): value is RawTx {
  return isRecord(value) && 'from' in value
}

import type {KeyringAccount} from '@/core/accounts/Account'
import type {RequestContext} from '@/core/history/sent/txRecords'
import type {Retry} from '../transaction/txRetry'

/** What a request wants a person to decide. Fields that are not named here reach the screen unchanged. */
export interface ApprovalData {
  /** Name of the screen. The request to unlock has none. */
  approvalComponent?: string
  params?: {
    origin?: string
    /** Set on requests that the app itself makes. */
    $ctx?: RequestContext
    /** Parameters of the request. The first of "SignTx" is the transaction. */
    data?: unknown[]
    signingTxId?: string
    /** The web view whose page asks. */
    $mobileCtx?: {fromTabId?: string} | undefined
    [key: string]: unknown
  }
  origin?: string
  account?: KeyringAccount | null
  /** To the front of the queue, before the current approval. */
  isUnshift?: boolean
  approvalType?: string
  lock?: boolean
  /**
   * Id for the approval, when its requester must know it in advance: a signature that waits for its screen waits for
   * the screen of this approval only. A new one otherwise.
   */
  approvalId?: string
  /** Has the signature made again, with what its last failure calls for. Set on the screens that wait for one. */
  signAgain?: (retry: Retry) => void
}

/** Properties of the sheet that shows the approval. */
export interface ApprovalWindowProps {
  height?: number
}

export interface ApprovalTask {
  taskId: string
  /** The same text as `taskId`. */
  id: string
  signingTxId?: string
  data: ApprovalData
  winProps?: ApprovalWindowProps
  resolve(result: unknown): void
  reject(error: Error): void
}

/** Figures about one signature, filled in while it is made. */
export interface RequestStatsData {
  type: string
  chainId: string
  category: string
  signed: boolean
  signedSuccess: boolean
  submit: boolean
  submitSuccess: boolean
  preExecSuccess: boolean
  createdBy: string
  source: unknown
  trigger: unknown
  networkType: string
  signMethod?: string
  reported: boolean
}

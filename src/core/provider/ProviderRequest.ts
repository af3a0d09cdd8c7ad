import type {KeyringAccount} from '@/core/accounts/Account'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import type {RequestContext} from '@/core/history/sent/txRecords'
import type {RequestStatsData} from './approval/ApprovalTask'

/** Who asks. Requests of the app itself carry `INTERNAL_REQUEST_SESSION`. */
export interface RequestSession {
  origin: string
  /** Title of the page. */
  name: string
  /** Address of the page's icon, or empty. */
  icon: string
  /** `fromTabId`: the web view whose page asked. */
  $mobileCtx?: {fromTabId?: string}
  /** The page was left or closed since: nothing reaches it any more. */
  isGone?(): boolean
}

/** The JSON-RPC call. A page decides what stands in `params`. */
export interface RequestData {
  method: string
  params?: unknown
  /** Only calls of the app itself have one. */
  $ctx?: RequestContext
}

/** One request on its way from a page, or from the app, to its answer. */
export interface ProviderRequest {
  data: RequestData
  session?: RequestSession
  /** In place of the session's, when there is no session. */
  origin?: string
  /** The request acts for it, whatever becomes the current account meanwhile. */
  account?: KeyringAccount | null
  /** The chain that the site was on when its page asked. */
  siteChain?: ChainEnum
  /** An approval was opened for the request. */
  requestedApproval?: boolean
  /** What the person's approval was resolved with. */
  approvalRes?: unknown
  /** The person has turned away since: what is still on its way to being signed must not go out. */
  isRefused?(): boolean
  /** Fails when the transaction has become pointless since it was approved: it would only cost its gas. */
  assertUseful?(): Promise<void>
  /** The transaction is leaving: no refusal can stop it now. Takes the promise of its hash. */
  onSending?(hash: Promise<string>): void
  /** The history holds the transaction under this hash: its push is about to begin. A repeated push may bring another. */
  onRecorded?(hash: string): void
  /** Takes the figures about the signature that was made for this request. */
  keepStats?(stats: RequestStatsData): void
}

export function originOf({session, origin}: ProviderRequest): string {
  return session?.origin || origin || ''
}

/** The parameters as a list; empty when the page sent none, or no list. */
export function paramsOf({data}: ProviderRequest): readonly unknown[] {
  return Array.isArray(data.params) ? data.params : []
}

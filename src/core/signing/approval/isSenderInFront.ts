/*
 * Decides whether a request comes from the page that the person is looking at. It gathers the tab
 * and the origin that the request names, and either check is enough to let it through.
 */
import {shouldAllowApprovePopupByOrigin, shouldAllowApprovePopupByTabId} from '@/core/dapps/activeDappState'
import {isRecord} from '@/core/foundation/isRecord'
import type {ApprovalData} from '@/core/provider/approval/ApprovalTask'

interface PageInFront {
  activeTabId: string | null
  activeDappOrigin: string | null
}

/** A request that showed over another site's page would pass for that site's. The wallet's own show everywhere. */
export function isSenderInFront(data: ApprovalData, {activeTabId, activeDappOrigin}: PageInFront): boolean {
  // `params` comes first, then the approval itself, then the session. A place without a usable tab
  // id passes the search on.
  const fromTabId = tabOf(data.params) ?? tabOf(data) ?? tabOf(data.params?.session)
  // An empty `origin` counts as absent too, so `params.origin` takes over.
  const fromOrigin = data.origin || data.params?.origin
  return (
    shouldAllowApprovePopupByTabId({fromTabId, currentActiveId: activeTabId}) ||
    shouldAllowApprovePopupByOrigin({fromOrigin, currentActiveOrigin: activeDappOrigin})
  )
}

function tabOf(record: unknown): string | undefined {
  // A tab id that is a number counts as missing, not as a match.
  const tabId = isRecord(record) && isRecord(record.$mobileCtx) ? record.$mobileCtx.fromTabId : undefined
  return typeof tabId === 'string' ? tabId : undefined
}

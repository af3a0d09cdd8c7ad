/*
 * Sends a request through mapMethod, unlock, connect, approve and execute, in that order. The
 * steps work on a copy, so the marks they set on it, such as requestedApproval, stay off the
 * caller's object. Whether the flow answers or throws, the stats are reported and the approval is
 * released.
 */
import {notificationService} from '@/core/container'
import type {RequestStatsData} from '@/core/services/approval/ApprovalTask'
import {accountFor} from '../dapps/accountFor'
import type {ProviderRequest} from '../ProviderRequest'
import {reportTxStats} from '../push/signingStats'
import {approve} from './approve'
import {connect} from './connect'
import {execute} from './execute'
import type {FlowContext} from './FlowContext'
import {mapMethod} from './mapMethod'
import {PromiseFlow} from './PromiseFlow'
import {unlock} from './unlock'

const flow = new PromiseFlow<FlowContext>().use(mapMethod).use(unlock).use(connect).use(approve).use(execute).callback()

/** Leads a request to its answer. It acts for one account from here to the end, whatever is chosen meanwhile. */
export async function runRequestFlow(given: ProviderRequest): Promise<unknown> {
  let figures: RequestStatsData | undefined
  const request: ProviderRequest = {
    ...given,
    account: accountFor(given),
    requestedApproval: false,
    keepStats: stats => {
      figures = stats
    },
  }
  try {
    return await flow({request, mapMethod: ''})
  } finally {
    // Still undefined if no step called keepStats, for example when unlock threw.
    reportTxStats(figures)
    // A request that asked for no approval must leave the notification service alone.
    if (request.requestedApproval) notificationService.unLock()
  }
}

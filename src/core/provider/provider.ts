import {keyringService, notificationService} from '@/core/container'
import type {RequestStatsData} from '@/core/services/approval/ApprovalTask'
import {accountFor} from './dapps/accountFor'
import {approve} from './flow/approve'
import {connect} from './flow/connect'
import {execute} from './flow/execute'
import type {FlowContext} from './flow/FlowContext'
import {mapMethod} from './flow/mapMethod'
import {PromiseFlow} from './flow/PromiseFlow'
import {unlock} from './flow/unlock'
import {internalMethods} from './methods/internalMethods'
import {userRejectedError} from './ProviderError'
import type {ProviderRequest} from './ProviderRequest'
import {reportTxStats} from './push/signingStats'

const flow = new PromiseFlow<FlowContext>().use(mapMethod).use(unlock).use(connect).use(approve).use(execute).callback()

/** Every request comes through here. */
export async function provider(request: ProviderRequest): Promise<unknown> {
  const {method} = request.data
  const answer = internalMethods.get(method)
  if (answer) return answer(request)
  if (method !== 'wallet_importAddress' && !keyringService.hasVault()) {
    throw userRejectedError('wallet must has at least one account')
  }
  return runRequestFlow(request)
}

/** Leads a request to its answer. It acts for one account from here to the end, whatever is chosen meanwhile. */
async function runRequestFlow(given: ProviderRequest): Promise<unknown> {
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
    reportTxStats(figures)
    if (request.requestedApproval) notificationService.unLock()
  }
}

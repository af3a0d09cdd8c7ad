import {dappService, keyringService, notificationService} from '@/core/container'
import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {methodNotFoundError, userRejectedError} from '@/core/foundation/ProviderError'
import {accountFor} from './accountFor'
import type {RequestStatsData} from './approval/ApprovalTask'
import {ethRpc} from './controller/ethRpc'
import {approve} from './flow/approve'
import {connect} from './flow/connect'
import {execute} from './flow/execute'
import type {FlowContext} from './flow/FlowContext'
import {PromiseFlow} from './flow/PromiseFlow'
import {unlock} from './flow/unlock'
import {findDappMethod} from './methods/dappMethods'
import {internalMethods} from './methods/internalMethods'
import {originOf, type ProviderRequest} from './ProviderRequest'
import {reportTxStats} from './push/signingStats'

const flow = new PromiseFlow<FlowContext>().use(unlock).use(connect).use(approve).use(execute).callback()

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
    siteChain: dappService.getDapp(originOf(given))?.chainId ?? CHAINS_ENUM.ETH,
    requestedApproval: false,
    keepStats: stats => {
      figures = stats
    },
  }
  try {
    const method = findDappMethod(request.data.method)
    return await (method ? flow({request, method}) : askChain(request))
  } finally {
    reportTxStats(figures)
    if (request.requestedApproval) notificationService.unLock()
  }
}

/** What the wallet does not answer itself, a node of the chain may. */
async function askChain(request: ProviderRequest): Promise<unknown> {
  const {method} = request.data
  if (method.startsWith('eth_')) return ethRpc(request)
  throw methodNotFoundError(`method [${method}] doesn't has corresponding handler`, request.data)
}

import {getActiveDappState, isRpcAllowed} from '@/core/dapps/activeDappState'
import {SELF_CHECK_RPC_METHOD} from '@/core/dapps/pageProtocol'
import {invalidParamsError, userRejectedError} from '@/core/foundation/ProviderError'
import type {Middleware} from '../flow/PromiseFlow'
import {dappSendRequest} from '../inApp/sendRequest'
import {findDappMethod} from '../methods/dappMethods'
import {SAFE_RPC_METHODS} from '../methods/safeRpcMethods'
import type {PageRequest} from './JsonRpcEngine'
import type {PageRefs} from './pageRefs'

const REFUSED_METHOD = '@reject'
const ALWAYS_ALLOWED = [...SAFE_RPC_METHODS, 'eth_accounts']
/** As JSON. The largest transaction that nodes take has 262,144 digits of data. */
const LONGEST_PARAMS = 300_000

/** The gate between pages and the wallet: a page that nobody looks at gets plain reads only. */
export function getRpcMethodMiddleware(
  {webviewIdRef, titleRef, iconRef}: PageRefs,
  isGone: () => boolean,
): Middleware<PageRequest> {
  return async ({method, params, origin}) => {
    if (method === SELF_CHECK_RPC_METHOD) return true
    const fromTabId = webviewIdRef.current
    if (!isAllowed(method, fromTabId)) throw userRejectedError('Not Allowed')
    // A sheet that showed a text of megabytes would freeze the app.
    if (findDappMethod(method) && JSON.stringify(params).length > LONGEST_PARAMS) {
      throw invalidParamsError('the request is too long')
    }
    const session = {name: titleRef.current, origin, icon: iconRef.current ?? '', $mobileCtx: {fromTabId}, isGone}
    return dappSendRequest({data: {method, params}, session})
  }
}

function isAllowed(method: string, tabId: string): boolean {
  if (method === REFUSED_METHOD) return false
  if (ALWAYS_ALLOWED.includes(method)) return true
  const active = getActiveDappState()
  return isRpcAllowed(active) && !active.isScreenHide && active.tabId === tabId
}

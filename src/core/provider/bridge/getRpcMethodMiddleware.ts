import {getActiveDappState, isRpcAllowed} from '@/core/browser/activeDappState'
import type {Middleware} from '../flow/PromiseFlow'
import {dappSendRequest} from '../inApp/sendRequest'
import {SELF_CHECK_RPC_METHOD} from '../inpage/pageProtocol'
import {SAFE_RPC_METHODS} from '../methods/safeRpcMethods'
import {userRejectedError} from '../ProviderError'
import type {PageRequest} from './JsonRpcEngine'
import type {PageRefs} from './pageRefs'

const REFUSED_METHOD = '@reject'
const ALWAYS_ALLOWED = [...SAFE_RPC_METHODS, 'eth_accounts']

/** The gate between pages and the wallet: a page that nobody looks at gets plain reads only. */
export function getRpcMethodMiddleware({webviewIdRef, titleRef, iconRef}: PageRefs): Middleware<PageRequest> {
  return async ({method, params, origin}) => {
    if (method === SELF_CHECK_RPC_METHOD) return true
    const fromTabId = webviewIdRef.current
    if (!isAllowed(method, fromTabId)) throw userRejectedError('Not Allowed')
    const session = {name: titleRef.current, origin, icon: iconRef.current ?? '', $mobileCtx: {fromTabId}}
    return dappSendRequest({data: {method, params}, session})
  }
}

function isAllowed(method: string, tabId: string): boolean {
  if (method === REFUSED_METHOD) return false
  if (ALWAYS_ALLOWED.includes(method)) return true
  const active = getActiveDappState()
  return isRpcAllowed(active) && !active.isScreenHide && active.tabId === tabId
}

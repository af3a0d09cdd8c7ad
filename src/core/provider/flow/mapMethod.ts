import {ethRpc} from '../controller/ethRpc'
import {findHandler} from '../controller/ProviderController'
import {underline2Camelcase} from '../methods/methodNames'
import {rulesOf} from '../methods/methodTable'
import {methodNotFoundError} from '../ProviderError'
import type {FlowStep} from './FlowContext'

/** Finds who answers. What the wallet does not answer itself, a node of the chain may. */
export const mapMethod: FlowStep = async (context, next) => {
  const {request} = context
  const {method} = request.data
  context.mapMethod = underline2Camelcase(method)
  if (findHandler(method)) return next()
  if (isChainMethod(method) && !rulesOf(context.mapMethod).isPrivate) return ethRpc(request)
  throw methodNotFoundError(`method [${method}] doesn't has corresponding handler`, request.data)
}

export function isChainMethod(method: string): boolean {
  return method.startsWith('eth_') || method === 'net_version'
}

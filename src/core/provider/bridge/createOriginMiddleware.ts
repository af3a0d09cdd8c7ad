import type {Middleware} from '../flow/PromiseFlow'
import type {PageRequest} from './JsonRpcEngine'
import {originOfRequest} from './pageOrigin'
import type {PageRefs} from './pageRefs'

/** The request belongs to the page that shows when it arrives, whatever the page says and wherever it goes meanwhile. */
export function createOriginMiddleware({urlRef}: Pick<PageRefs, 'urlRef'>): Middleware<PageRequest> {
  return (request, next) => {
    request.origin = originOfRequest(urlRef.current)
    request.params ??= []
    return next()
  }
}

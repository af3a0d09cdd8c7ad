import {invalidParamsError} from '@/core/foundation/ProviderError'
import {originOf, type ProviderRequest} from '../ProviderRequest'

/** What a page sends is checked nowhere earlier. */
export function assertProviderRequest(request: ProviderRequest) {
  const {method, params} = request.data
  if (typeof method !== 'string' || !method) throw invalidParamsError('method is required')
  if (params !== undefined && !Array.isArray(params)) throw invalidParamsError('params should be a list')
  if (!originOf(request)) throw invalidParamsError('origin is required')
}

import type {KeyringAccount} from '@/core/accounts/Account'
import type {ProviderRequest, RequestData, RequestSession} from '../ProviderRequest'
import {provider} from '../provider'

export interface AppRequest<Data extends RequestData = RequestData>
  extends Pick<ProviderRequest, 'assertUseful' | 'onRecorded'> {
  data: Data
  session: RequestSession
  account?: KeyringAccount | null
}

/**
 * For the app's own requests. Gives what the method answers, or fails with a `ProviderError`. With `isBuild` nothing is
 * sent: the caller gets the call that would have been.
 */
export async function sendRequest<Result = unknown>(request: AppRequest, isBuild?: false): Promise<Result>
export async function sendRequest<Data extends RequestData>(request: AppRequest<Data>, isBuild: true): Promise<Data>
export async function sendRequest(request: AppRequest, isBuild?: boolean): Promise<unknown>
export async function sendRequest(request: AppRequest, isBuild = false): Promise<unknown> {
  const {data, session, account, assertUseful, onRecorded} = request
  return isBuild ? data : provider({data, session, account, assertUseful, onRecorded})
}

/** For requests of a page: which account it may use is decided here, not by the caller. */
export async function dappSendRequest(
  {data, session}: Pick<AppRequest, 'data' | 'session'>,
  isBuild = false,
): Promise<unknown> {
  return isBuild ? data : provider({data, session})
}

import type {KeyringAccount} from '@/core/accounts/Account'
import {likeliestSent, readPushFailure} from '@/core/chains/pushFailure'
import {customRPCService, gasAccountService, requestChain, transactionHistoryService} from '@/core/container'
import {HttpError} from '@/core/foundation/api/fetchBody'
import {openapi} from '@/core/foundation/api/openapi'
import type {SubmitTxRequest, SubmittedTx} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {messageOf} from '@/core/foundation/errors'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {isSameAddress} from '@/core/foundation/format/address'
import {t} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import type {PushType, SignTxApprovalResult} from '../transaction/SignTxApprovalResult'
import type {SignedPush} from './signedTransaction'

export interface PushRoute
  extends Pick<SignTxApprovalResult, 'pushType' | 'isGasLess' | 'isGasAccount' | 'sig' | 'logId'> {
  chain: Chain
  origin: string
  account: KeyringAccount
}

/** What the history keeps of a route. Whoever knows `sig` can spend the gas account, so only its owner is named. */
export interface KeptRoute extends Omit<PushRoute, 'chain' | 'sig'> {
  gasAccountId: string | undefined
}

interface PushRules extends Pick<SubmitTxRequest, 'mev_share_model'> {
  /** Public nodes may have the transaction at once, so they know of it once it is out. */
  isPublic: boolean
}

const PUSH_TYPES: Readonly<Record<PushType, PushRules>> = {
  default: {isPublic: true, mev_share_model: 'ferno'},
  mev: {isPublic: false, mev_share_model: 'user'},
  low_gas: {isPublic: false, mev_share_model: 'ferno'},
}

/** Sends the transaction on its way, also once more. Fails if nobody says that it has the transaction. */
export async function pushSigned(signed: SignedPush, route: PushRoute): Promise<void> {
  try {
    await push(signed, route)
  } catch (error) {
    if (readPushFailure(error).means !== 'taken') throw error
  }
  if (isPublicRoute(route)) transactionHistoryService.noteTaken(signed.hash)
  // From here on it is the remote API's, which may hold it back on purpose.
  else transactionHistoryService.forgetRoute(signed.hash)
}

/** Whoever takes it names a hash. A wrong one is no reason to send it again. */
async function push(signed: SignedPush, route: PushRoute): Promise<void> {
  const {chain} = route
  const call = {method: 'eth_sendRawTransaction', params: [signed.raw]}
  if (chain.isTestnet) return void required(await requestChain(chain, call))
  if (customRPCService.hasCustomRPC(chain.enum)) {
    return void required(await customRPCService.requestCustomRPC(chain.enum, call.method, call.params))
  }
  const isForEndpoints = isPublicRoute(route) && customRPCService.getDefaultRPC(chain.serverId)?.txPushToRPC
  return isForEndpoints ? pushToDefaultRPC(signed, route) : submit(submitRequest(signed, route), route.account)
}

export function keptRoute({chain: _, sig, ...route}: PushRoute): KeptRoute {
  return {...route, gasAccountId: sig && gasAccountService.getGasAccountSig().accountId}
}

/** The same way as the first time. No gas account pays for another that was logged in then. */
export function routeOfKept({gasAccountId, ...route}: KeptRoute, chain: Chain): PushRoute {
  const {sig, accountId} = gasAccountService.getGasAccountSig()
  return {...route, chain, sig: accountId === gasAccountId ? sig : undefined}
}

/**
 * Public nodes would show a guarded transaction to everybody, hold none back and sponsor nothing: the remote API takes
 * those.
 */
function isPublicRoute({chain, pushType = 'default', isGasLess, isGasAccount}: PushRoute): boolean {
  return Boolean(chain.isTestnet) || (PUSH_TYPES[pushType].isPublic && !isGasLess && !isGasAccount)
}

/** The remote API learns of the outcome, and pushes itself when the endpoints did not. */
async function pushToDefaultRPC(signed: SignedPush, route: PushRoute): Promise<void> {
  const {serverId} = route.chain
  const request = submitRequest(signed, route)
  try {
    const params = [signed.raw]
    const [hash, url] = await customRPCService.defaultRPCSubmitTxWithFallback(
      serverId,
      'eth_sendRawTransaction',
      params,
    )
    const pushed = {raw_tx: signed.raw, url, return_tx_id: required(hash)}
    const frontend_push_result = {success: true, has_pushed: true, ...pushed}
    openapi.submitTxV2({...request, frontend_push_result}).catch(reportError)
  } catch (error) {
    const url = customRPCService.getDefaultRPC(serverId)?.rpcUrl[0] ?? ''
    const frontend_push_result = {success: false, has_pushed: true, url, error_msg: messageOf(error)}
    return submit({...request, frontend_push_result}, route.account).catch(refusal => {
      // An endpoint that did not answer, or knows it already, may have taken it, whatever the remote API says.
      throw likeliestSent([refusal, error])
    })
  }
}

async function submit(request: SubmitTxRequest, account: KeyringAccount): Promise<void> {
  const reply: Partial<SubmittedTx> | null = await openapi.submitTxV2(request)
  const {accountId} = gasAccountService.getGasAccountSig()
  // The login of another address stays, or that one's balance would be out of sight without a word.
  if (reply?.access_token && (!accountId || isSameAddress(accountId, account.address))) {
    gasAccountService.setGasAccountSig(reply.access_token, account)
    eventBus.emit(EVENTS.AUTO_LOGIN_GAS_ACCOUNT, null)
  }
  required(reply?.tx_id)
}

function submitRequest({transaction}: SignedPush, route: PushRoute): SubmitTxRequest {
  const {origin, logId = '', isGasAccount, isGasLess, sig, pushType = 'default'} = route
  return {
    context: {tx: {...transaction, value: transaction.value ?? '0x0'}, origin, log_id: logId},
    backend_push_require: {gas_type: isGasAccount ? 'gas_account' : isGasLess ? 'gasless' : null},
    mev_share_model: PUSH_TYPES[pushType].mev_share_model,
    ...(sig && {sig}),
  }
}

/** An answer without a hash is no refusal: the transaction may have been taken all the same. */
function required(hash: unknown): string {
  if (typeof hash === 'string' && hash) return hash
  throw new HttpError('damaged', t('background.error.submitTxFailed'))
}

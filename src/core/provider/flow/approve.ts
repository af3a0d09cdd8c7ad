import {dappService, keyringService, notificationService} from '@/core/container'
import {findChainByEnum} from '@/core/foundation/chains/findChain'
import {isRecord} from '@/core/foundation/isRecord'
import {userRejectedError} from '@/core/foundation/ProviderError'
import type {Approval} from '../methods/dappMethods'
import {originOf, type ProviderRequest, paramsOf} from '../ProviderRequest'
import {CHECKED_FIELDS, quantityOf, withCheckedFields} from '../transaction/checkedFields'
import type {FlowStep} from './FlowContext'

/** Approvals of these end in a signature. */
const SIGNING_COMPONENTS: readonly Approval['component'][] = ['SignText', 'SignTypedData', 'SignTx']
/** The sheet must see an authorization list, to refuse it: without it the transaction would be another one. */
const PAGE_FIELDS = ['chainId', 'from', 'authorizationList', ...CHECKED_FIELDS]

/** Has a person decide about what must not happen without one. */
export const approve: FlowStep = async (context, next) => {
  const {request, method} = context
  if (typeof method.needs === 'string') return next()
  const {component, condition, height} = method.needs
  request.data = {...request.data, params: readParams(component, request)}
  const {refusal} = notificationService
  if (await condition(request)) return next()
  // A condition may have asked the network. Since then the wallet may be locked, the page gone, or everything refused.
  if (!keyringService.isUnlocked() || request.session?.isGone?.() || refusal.aborted) throw userRejectedError()
  // The check may have outlasted the sheet in which the person connected. Its lock is still held, by this very request.
  if (request.requestedApproval && !notificationService.notifyWindowId) notificationService.unLock()

  context.approvalRes = await askToApprove(component, height, request)
  const dapp = dappService.getDapp(originOf(request))
  if (dapp && SIGNING_COMPONENTS.includes(component)) dappService.updateDapp({...dapp, isSigned: true})
  return next()
}

function askToApprove(
  approvalComponent: Approval['component'],
  height: number,
  request: ProviderRequest,
): Promise<unknown> {
  request.requestedApproval = true
  const {data, account, session} = request
  const origin = originOf(request)
  const {name = '', icon = '', $mobileCtx} = session ?? {}
  const params = {
    $ctx: data.$ctx,
    $mobileCtx,
    method: data.method,
    data: [...paramsOf(request)],
    session: {origin, name, icon, $mobileCtx},
  }
  return notificationService.requestApproval({approvalComponent, params, account, origin}, {height})
}

/** The sheet and the controller get the same: in one order, and with nothing left to guess. */
function readParams(component: Approval['component'], request: ProviderRequest): unknown {
  const {params} = request.data
  // The request to watch a token comes as one record, which some libraries put in a list.
  if (!Array.isArray(params)) return component === 'AddAsset' ? [params] : params
  const [first, ...others] = paramsOf(request)
  if (component === 'SignText') return [...readMessage(first, others[0]), ...others.slice(1)]
  if (component === 'SignTx' && isRecord(first)) return [readTransaction(first, request), ...others]
  return [...params]
}

/** Pages send the message and the address in either order, and whole bytes with or without "0x". */
function readMessage(first: unknown, second: unknown): [unknown, unknown] {
  const [message, address] =
    resemblesETHAddress(first) && !resemblesETHAddress(second) ? [second, first] : [first, second]
  const isBareHex = typeof message === 'string' && message.length % 2 === 0 && /^[0-9a-f]+$/i.test(message)
  return [isBareHex ? `0x${message}` : message, address]
}

function resemblesETHAddress(value: unknown): boolean {
  return typeof value === 'string' && value.length === 42
}

/**
 * Many pages name no chain, and mean the one that they saw. If the site has come to another since, while the person
 * unlocked the wallet or connected it, the transaction is refused.
 */
function readTransaction(transaction: Record<string, unknown>, request: ProviderRequest): Record<string, unknown> {
  if (dappService.isInternalDapp(originOf(request))) return withCheckedFields(transaction)
  const chain = findChainByEnum(request.siteChain)
  const chainId = chain && {chainId: chain.id}
  return withCheckedFields({...chainId, ...fieldsOfPage(transaction)})
}

/** A gas limit is only a hint: the wallet finds its own. */
function isOfUse(name: string, value: unknown): boolean {
  return !['gas', 'gasLimit'].includes(name) || quantityOf(value) !== undefined
}

/** The app marks its own transactions with further fields, by which the sheet and the signing go. A page may not. */
function fieldsOfPage(transaction: Record<string, unknown>): Record<string, unknown> {
  const fields = Object.entries(transaction).filter(
    ([name, value]) => PAGE_FIELDS.includes(name) && isOfUse(name, value),
  )
  // Some libraries call the data so.
  const {data, input} = transaction
  return {...Object.fromEntries(fields), ...(!data && input ? {data: input} : {})}
}

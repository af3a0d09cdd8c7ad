import {hexToString, isHex} from 'viem/utils'
import {dappService} from '@/core/container'
import {findChain, findChainByEnum} from '@/core/foundation/chains/findChain'
import {messageOf} from '@/core/foundation/errors'
import {isSameAddress} from '@/core/foundation/format/address'
import {safeParseJSON} from '@/core/foundation/format/safeParse'
import {isRecord} from '@/core/foundation/isRecord'
import {invalidParamsError} from '@/core/foundation/ProviderError'
import type {TypedDataVersion} from '@/core/keyring/Keyring'
import {completeTypedData, typedDataHash} from '@/core/keyring/signing/typedDataHash'
import {assertProviderRequest} from '../controller/assertProviderRequest'
import {requestedChainId, unrecognizedChainError} from '../controller/chains'
import {originOf, type ProviderRequest, paramsOf} from '../ProviderRequest'
import {isLogin} from './loginText'

/** True when the request needs no approval. A condition that fails refuses the request. */
export type ApprovalCondition = (request: ProviderRequest) => boolean | Promise<boolean>

const MOST_INDENTS = 300_000
/** In characters, with indents. Hashing takes its time, and a page can ask for any number of signatures at once. */
const LONGEST_TO_HASH = 30_000
/** In characters, as JSON. */
const LONGEST_NETWORK = 10_000

export const alwaysAsk: ApprovalCondition = () => false

export const checkTransaction: ApprovalCondition = request => {
  assertProviderRequest(request)
  const [transaction] = paramsOf(request)
  if (!isRecord(transaction)) throw invalidParamsError('a transaction is required')
  assertFrom(transaction.from, request)
  if ('chainId' in transaction) {
    const origin = originOf(request)
    const chain = dappService.isInternalDapp(origin)
      ? chainOfId(transaction.chainId)
      : findChainByEnum(dappService.getConnectedDapp(origin)?.chainId)
    if (!chain || chain.id !== Number(transaction.chainId)) throw wrongChainError()
  }
  return false
}

export const checkSignText: ApprovalCondition = async request => {
  assertProviderRequest(request)
  const [message, from] = paramsOf(request)
  assertFrom(from, request)
  const origin = originOf(request)
  // As it is signed, so with half a byte filled up. A byte that is no text must not hide the rest.
  const text = isHex(message) ? hexToString(message) : String(message)
  // Logins of sites begin with the host, and a site may have gas accounts of its own.
  const isOfSite = origin.endsWith(`//${text.split(' ', 1)[0]}`)
  // Whoever has that signature can spend what the person has paid in.
  if (!isOfSite && !dappService.isInternalDapp(origin) && (await isLogin(text, String(from)))) {
    throw invalidParamsError('only the wallet itself may log in to its gas account')
  }
  return false
}

export const v1SignTypedDataVlidation: ApprovalCondition = request => {
  const [fields, from] = paramsOf(request)
  assertFrom(from, request)
  assertSignable(fields, 'V1')
  return false
}

export const signTypedDataVlidation: ApprovalCondition = request => {
  const [from, text] = paramsOf(request)
  const data = typeof text === 'string' ? safeParseJSON(text) : undefined
  if (!isRecord(data)) throw invalidParamsError('data is not a validate JSON string')
  const chainId = isRecord(data.domain) ? data.domain.chainId : undefined
  if (chainId) assertTypedDataChain(chainId, originOf(request))
  assertFrom(from, request)
  assertSignable(data, request.data.method === 'eth_signTypedData_v3' ? 'V3' : 'V4')
  return false
}

/**
 * A value may have another type than the data says. Nobody is asked about what no key can sign, nor about what would
 * freeze the sheet, which writes the data out with indents: of lists in one another they alone can fill the memory.
 */
function assertSignable(data: unknown, version: TypedDataVersion) {
  if (indentsOf(data) > MOST_INDENTS) throw invalidParamsError('the request is too long')
  try {
    if (version !== 'V1') completeTypedData(data)
    if (JSON.stringify(data, null, 4).length < LONGEST_TO_HASH) typedDataHash(data, version)
  } catch (error) {
    throw invalidParamsError(messageOf(error))
  }
}

/** In characters. */
function indentsOf(value: unknown, indent = 4): number {
  if (typeof value !== 'object' || value === null) return 0
  return Object.values(value).reduce((sum, each) => sum + indent + indentsOf(each, indent + 4), 0)
}

/** A site that chose a chain which the wallet no longer knows may still sign. */
function assertTypedDataChain(chainId: unknown, origin: string) {
  const current = dappService.isInternalDapp(origin) ? chainOfId(chainId)?.enum : dappService.getDapp(origin)?.chainId
  if (!current) throw wrongChainError()
  const chain = findChainByEnum(current)
  if (chain && chain.id !== Number(chainId)) throw wrongChainError()
}

export const checkAddChain: ApprovalCondition = request => {
  const chainId = requireChainId(request)
  // Its fields would freeze the sheet. Icons may hold whole pictures, but are not shown.
  const shown = JSON.stringify(paramsOf(request), (name, value) => (name === 'iconUrls' ? undefined : value))
  if (shown.length > LONGEST_NETWORK) throw invalidParamsError('the request is too long')
  return dappService.getConnectedDapp(originOf(request)) !== null && chainOfId(chainId) !== undefined
}

export const checkSwitchChain: ApprovalCondition = request => {
  const chainId = requireChainId(request)
  if (!dappService.getConnectedDapp(originOf(request))) return false
  if (chainOfId(chainId)) return true
  throw unrecognizedChainError(chainId)
}

function requireChainId(request: ProviderRequest): unknown {
  if (!paramsOf(request)[0]) throw invalidParamsError('params is required but got []')
  const chainId = requestedChainId(request)
  if (!chainId) throw invalidParamsError('chainId is required')
  return chainId
}

/** Takes a number, or a decimal or 0x-hex text. */
function chainOfId(id: unknown) {
  return findChain({id: Number(id)})
}

function assertFrom(from: unknown, {account}: ProviderRequest) {
  if (typeof from !== 'string' || !isSameAddress(from, account?.address)) {
    throw invalidParamsError('from should be same as current address')
  }
}

function wrongChainError() {
  return invalidParamsError('chainId should be same as current chainId')
}

import type {Hex} from 'viem'
import {isHex, recoverMessageAddress, stringToHex} from 'viem/utils'
import {keyringService} from '@/core/container'
import {add0x} from '@/core/foundation/format/address'
import {safeParseJSON} from '@/core/foundation/format/safeParse'
import {invalidParamsError} from '@/core/foundation/ProviderError'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {stats} from '@/core/foundation/reports/stats'
import {getKRCategoryByType} from '@/core/keyring/accountKinds'
import type {SignOptions, TypedDataVersion} from '@/core/keyring/Keyring'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {keyringOptionsOf} from '../flow/ApprovalResult'
import {type ProviderRequest, paramsOf} from '../ProviderRequest'
import {assertProviderRequest} from './assertProviderRequest'
import {_checkAddress} from './checkAddress'

/** "eth_sign" signs any hash, so also that of a transaction that empties the wallet. */
export async function ethSign(): Promise<never> {
  throw new Error(
    "Signing with 'eth_sign' can lead to asset loss. For your safety, Ferno does not support this method.",
  )
}

/** Its parameters come in this order: the message, the address. */
export async function personalSign(request: ProviderRequest): Promise<string | undefined> {
  assertProviderRequest(request)
  if (!request.data.params) return undefined
  const [message, address] = paramsOf(request)
  return signAndReport('personalSign', request, async () => {
    if (typeof message !== 'string' || typeof address !== 'string') throw invalidParamsError('a message is required')
    const keyring = await _checkAddress(address, request)
    const signed = {data: messageBytes(message), from: address}
    return keyringService.signPersonalMessage(keyring, signed, keyringOptionsOf(request.approvalRes))
  })
}

/** Whose signature of a personal message it is. */
export async function personalEcRecover(request: ProviderRequest): Promise<string> {
  const [message, signature] = paramsOf(request)
  if (typeof message !== 'string' || typeof signature !== 'string') {
    throw invalidParamsError('a message and its signature are required')
  }
  const signer = await recoverMessageAddress({message: {raw: messageBytes(message)}, signature: add0x(signature)})
  return signer.toLowerCase()
}

/** Pages send bytes as 0x-hex, and texts as they are. */
function messageBytes(message: string): Hex {
  return isHex(message) ? message : stringToHex(message)
}

/** The older forms take the data first, the newer ones the address. */
const signTypedDataAs =
  (method: string, version: TypedDataVersion) =>
  async (request: ProviderRequest): Promise<string> => {
    assertProviderRequest(request)
    const [first, second] = paramsOf(request)
    const [from, data] = version === 'V1' ? [second, first] : [first, second]
    const extra = keyringOptionsOf(request.approvalRes)
    return signAndReport(method, request, () => _signTypedData({from, data, version, extra}, request))
  }

export const ethSignTypedData = signTypedDataAs('ethSignTypedData', 'V1')
export const ethSignTypedDataV1 = signTypedDataAs('ethSignTypedDataV1', 'V1')
export const ethSignTypedDataV3 = signTypedDataAs('ethSignTypedDataV3', 'V3')
export const ethSignTypedDataV4 = signTypedDataAs('ethSignTypedDataV4', 'V4')

interface TypedDataToSign {
  from: unknown
  data: unknown
  version: TypedDataVersion
  extra?: SignOptions | undefined
}

export async function _signTypedData({from, data, version, extra}: TypedDataToSign, request: ProviderRequest) {
  const keyring = await _checkAddress(from, request)
  const isText = version !== 'V1' && typeof data === 'string'
  const message = {from: String(from), data: isText ? safeParseJSON(data) : data}
  return keyringService.signTypedMessage(keyring, message, {version, ...extra})
}

/** The owners of a Safe have signed by the time its approval resolves: with the signature. */
async function signAndReport(method: string, request: ProviderRequest, sign: () => Promise<string>): Promise<string> {
  const {account, approvalRes} = request
  if (account?.type === KEYRING_TYPE.GnosisKeyring && typeof approvalRes === 'string') return approvalRes
  let success = false
  try {
    const signature = await sign()
    success = true
    return signature
  } finally {
    reportSignText({method, account, success})
  }
}

function reportSignText({
  method,
  account,
  success,
}: {method: string; success: boolean} & Pick<ProviderRequest, 'account'>) {
  const type = account?.brandName
  const category = account ? getKRCategoryByType(account.type) : undefined
  void matomoRequestEvent({
    category: 'SignText',
    action: 'completeSignText',
    label: [category, type, success].join('|'),
  })
  stats.report('completeSignText', {type, category, method, success})
}

import {isHex, stringToHex} from 'viem/utils'
import type {TypedData} from '@/core/actions/typedData'
import {dappService} from '@/core/container'
import {chainOfOrigin} from '@/core/dapps/dappChain'
import type {Chain} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {hex2Text} from '@/core/foundation/format/hex2Text'
import {safeParseJSON} from '@/core/foundation/format/safeParse'
import type {ApprovalData} from '@/core/provider/approval/ApprovalTask'
import type {Message} from '@/core/signing/message/readMessage'
import {hashSafeMessage} from '../client/safeHashes'
import type {SafeMessageContent} from '../client/safeRecords'

type Params = NonNullable<ApprovalData['params']>

/**
 * The message as the page sent it. Nothing when a Safe cannot sign it: the service takes neither the legacy form of
 * typed data nor bytes that are no text. Signed as a text of hex digits, they would be another message.
 */
export function safeMessageOfRequest(message: Message, {data = []}: Params): SafeMessageContent | undefined {
  if (message.type === 'text') return textOf(message.raw)
  const typedData = message.typedData && safeParseJSON<TypedData>(String(data[1]))
  return typedData && canBeHashed(typedData) ? typedData : undefined
}

function textOf(raw: string): string | undefined {
  if (!isHex(raw)) return raw
  const text = hex2Text(raw)
  return stringToHex(text) === raw.toLowerCase() ? text : undefined
}

function canBeHashed(typedData: TypedData): boolean {
  try {
    return Boolean(hashSafeMessage(typedData))
  } catch {
    return false
  }
}

/** A Safe signs on one chain: the one that the site is on, or that the app names. */
export function chainOfMessage(message: Message, origin: string, {$ctx}: Params): Chain | undefined {
  if (!dappService.isInternalDapp(origin)) return chainOfOrigin(origin)
  return findChain({id: Number($ctx?.chainId)}) ?? (message.type === 'typed_data' ? message.chain : undefined)
}

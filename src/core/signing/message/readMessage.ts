import {isHex} from 'viem/utils'
import {signedChainIdOf, signedPartOf} from '@/core/actions/signedPart'
import {normalizeTypeData, parseSignTypedDataMessage, type TypedData} from '@/core/actions/typedData'
import type {Chain} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {hex2Text} from '@/core/foundation/format/hex2Text'
import {safeParseJSON} from '@/core/foundation/format/safeParse'
import type {ApprovalData} from '@/core/provider/approval/ApprovalTask'

type Params = NonNullable<ApprovalData['params']>

interface Readable {
  /** Name of the request's method in camel case. */
  signTextMethod: string
  /** What the person reads. */
  shown: string
}

export interface TextMessage extends Readable {
  type: 'text'
  raw: string
}

export interface TypedMessage extends Readable {
  type: 'typed_data'
  raw: unknown
  /** A normalised copy. The legacy form, a list of fields, has none. */
  typedData?: TypedData | undefined
  /** The only one on which the signature holds. */
  chain?: Chain | undefined
}

/** A request's message, for showing and checking. What is signed is the page's own data, which stays untouched. */
export type Message = TextMessage | TypedMessage

const LEGACY_METHOD = /^eth_signTypedData(_v1)?$/

/** Nothing when the page sent no text. */
export function readText({data: [raw] = []}: Params): TextMessage | undefined {
  if (typeof raw !== 'string') return undefined
  // Only bytes are decoded: a text that merely begins with "0x" is signed as it stands.
  const shown = inSignedOrder(isHex(raw) ? hex2Text(wholeBytes(raw)) : raw)
  return {type: 'text', signTextMethod: 'personalSign', raw, shown}
}

/** An unseen direction override would draw "900" as "009", so it is written out. Right-to-left scripts need none. */
function inSignedOrder(text: string): string {
  return text.replace(/[\u202d\u202e]/g, mark => `\\u${mark.charCodeAt(0).toString(16)}`)
}

/** An odd number of digits is signed with a zero in front. */
function wholeBytes(hex: string): string {
  return hex.length % 2 ? `0x0${hex.slice(2)}` : hex
}

export function readTypedData({method, data: [first, second] = []}: Params): TypedMessage {
  const form = {type: 'typed_data', signTextMethod: underline2Camelcase(String(method))} as const
  if (LEGACY_METHOD.test(String(method))) return {...form, raw: first, shown: writeOut(() => legacyValues(first))}

  const json = String(second)
  const parsed = safeParseJSON<TypedData>(json)
  const typedData = parsed && normalizeTypeData(parsed)
  return {
    ...form,
    raw: typedData ?? json,
    shown: writeOut(() => signedMessageOf(json, typedData)),
    typedData,
    chain: findChain({id: typedData && signedChainIdOf(typedData)}),
  }
}

/** "eth_signTypedData_v4" becomes "ethSignTypedDataV4". */
function underline2Camelcase(text: string): string {
  return text.replace(/_(.)/g, (_, letter: string) => letter.toUpperCase())
}

/** Members that no type declares are not signed: one could tell the person anything. So could a number in disguise. */
function signedMessageOf(json: string, typedData: TypedData | undefined): unknown {
  try {
    if (typedData?.primaryType) {
      const {primaryType, domain, message} = signedPartOf(typedData)
      return primaryType === 'EIP712Domain' ? domain : message
    }
  } catch {
    // It cannot be signed. The person still sees what the page sent.
  }
  return parseSignTypedDataMessage(json)
}

/** Fields that share a name are all signed, so then the whole list is shown: in a record one would hide the other. */
function legacyValues(fields: unknown): unknown {
  if (!Array.isArray(fields)) return undefined
  const values = Object.fromEntries(fields.map(({name, value}) => [name, value]))
  return Object.keys(values).length === fields.length ? values : fields
}

/** Malformed data shows no message. Its raw form can still be viewed. */
function writeOut(read: () => unknown): string {
  try {
    return inSignedOrder(JSON.stringify(read(), null, 4) ?? '')
  } catch {
    return ''
  }
}

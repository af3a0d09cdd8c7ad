/** What lets somebody take tokens or NFTs later, recognised without anybody's explanation. */

import {strip0x} from '@/core/foundation/format/address'
import {isRecord} from '@/core/foundation/isRecord'
import type {TypedData} from './typedData'

/** By the selector of each call, which of its words names the spender. The amount or approval is the next one. */
const SPENDER_WORDS = new Map([
  ['095ea7b3', 0], // approve(address,uint256)
  ['39509351', 0], // increaseAllowance(address,uint256)
  ['d73dd623', 0], // increaseApproval(address,uint256)
  ['cae9ca51', 0], // approveAndCall(address,uint256,bytes)
  ['a22cb465', 0], // setApprovalForAll(address,bool)
  ['87517c45', 1], // approve(address,address,uint160,uint48)
])
const SELECTOR_DIGITS = 8
const WORD_DIGITS = 64
/** No more of a call is needed to recognise it. */
const TELLING_DIGITS = SELECTOR_DIGITS + 3 * WORD_DIGITS

/** By the selector of each batch, which of its words tells where the calls are listed. */
const LIST_WORDS = new Map([
  ['ac9650d8', 0], // multicall(bytes[])
  ['5ae401dc', 1], // multicall(uint256,bytes[])
  ['1f0464d1', 1], // multicall(bytes32,bytes[])
])

/** What a token calls the messages by which others may move it. The name is signed too, so it takes no other. */
const GRANT_TYPE = /^(Permit|TransferWithAuthorization$|ReceiveWithAuthorization$)/
const AMOUNT_FIELDS = ['value', 'amount', 'allowed', 'approved']

export function isGrantCall(data = ''): boolean {
  const call = strip0x(data).toLowerCase()
  // A batch within a batch can only be there to hide something.
  return isGrant(call) || callsIn(call).some(inner => isGrant(inner) || LIST_WORDS.has(selectorOf(inner)))
}

const selectorOf = (call: string) => call.slice(0, SELECTOR_DIGITS)

/** A call for nobody, or for nothing, takes back what was allowed. */
function isGrant(call: string): boolean {
  const spenderWord = SPENDER_WORDS.get(selectorOf(call))
  if (spenderWord === undefined) return false
  const words = call.slice(SELECTOR_DIGITS + spenderWord * WORD_DIGITS)
  return [words.slice(0, WORD_DIGITS), words.slice(WORD_DIGITS, 2 * WORD_DIGITS)].every(word => /[^0]/.test(word))
}

/** How the calls of a batch begin. The contract runs each as if it had come alone. */
function callsIn(batch: string): string[] {
  const listWord = LIST_WORDS.get(selectorOf(batch))
  if (listWord === undefined) return []
  const words = batch.slice(SELECTOR_DIGITS)
  const numberAt = (place: number) => Number(`0x${words.slice(place, place + WORD_DIGITS)}`)
  const list = 2 * numberAt(listWord * WORD_DIGITS)
  const start = list + WORD_DIGITS
  const count = Math.min(numberAt(list), words.length / WORD_DIGITS) || 0
  return Array.from({length: count}, (_, index) => {
    const call = start + 2 * numberAt(start + index * WORD_DIGITS) + WORD_DIGITS
    return words.slice(call, call + TELLING_DIGITS)
  })
}

export function isPermit({primaryType, message}: TypedData): boolean {
  const amounts = amountsIn(message)
  const isRevoke = amounts.length > 0 && amounts.every(amount => Number(amount) === 0)
  return GRANT_TYPE.test(primaryType) && !isRevoke
}

function amountsIn(value: unknown): unknown[] {
  if (Array.isArray(value)) return value.flatMap(amountsIn)
  if (!isRecord(value)) return []
  return Object.entries(value).flatMap(([name, field]) => (AMOUNT_FIELDS.includes(name) ? [field] : amountsIn(field)))
}

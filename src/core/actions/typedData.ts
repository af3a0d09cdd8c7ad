import {add0x, isStrictHexString} from '@/core/foundation/format/address'

interface TypedField {
  name: string
  type: string
}

/** An EIP-712 message. It comes from a web page, so any of it may be missing or wrong. */
export interface TypedData {
  types: Record<string, TypedField[]>
  primaryType: string
  domain?: {chainId?: number | string; [field: string]: unknown}
  message: Record<string, unknown>
}

const ADDRESS_DIGITS = 40
/** No address is longer. To read a number of many thousand digits would keep the app busy for minutes. */
const DECIMAL_ADDRESS = /^\d{1,49}$/
export const LIST_TYPE = /^(.+)\[\d*\]$/

/**
 * Spells the addresses of the domain and of the message's own fields in one way, in place. A page could otherwise
 * hide an address from the checks by writing it as a decimal number. Stops at the first thing it cannot read.
 */
export function normalizeTypeData(typedData: TypedData): TypedData {
  try {
    const {types, primaryType, domain, message} = typedData
    normalizeFields(types.EIP712Domain, domain)
    normalizeFields(types[primaryType], message)
    return {types, primaryType, domain, message}
  } catch {
    // Malformed data is still shown to the person, as far as it was read.
    return typedData
  }
}

function normalizeFields(fields: TypedField[] | undefined, values: Record<string, unknown> | undefined) {
  if (!fields || !values) throw new Error('The typed data is incomplete')
  for (const {name, type} of fields) values[name] = normalizeValue(type, values[name])
}

/** Throws for an address that is a text but no number. */
export function normalizeValue(type: string, value: unknown): unknown {
  const elementType = LIST_TYPE.exec(type)?.[1]
  if (elementType && Array.isArray(value)) return value.map(element => normalizeValue(elementType, element))
  if (type !== 'address') return value
  const number = addressNumber(value)
  return number === null ? value : add0x(number.toString(16).padStart(ADDRESS_DIGITS, '0'))
}

function addressNumber(value: unknown): bigint | null {
  if (typeof value === 'number') return Number.isInteger(value) && value >= 0 ? BigInt(value) : null
  if (typeof value !== 'string') return null
  if (/^0x/i.test(value)) return isStrictHexString(value) ? BigInt(value) : null
  if (!DECIMAL_ADDRESS.test(value)) throw new Error(`"${value}" is not an address`)
  return BigInt(value)
}

/** The message as it is signed: members that its type does not declare are left out. Throws for malformed data. */
export function parseSignTypedDataMessage(json: string): Record<string, unknown> | undefined {
  const {types, primaryType, message}: TypedData = JSON.parse(json)
  if (!primaryType) return message
  const fields = types[primaryType]
  if (!fields) throw new Error(`The typed data does not declare ${primaryType}`)
  return Object.fromEntries(fields.map(({name}) => [name, message[name]]))
}

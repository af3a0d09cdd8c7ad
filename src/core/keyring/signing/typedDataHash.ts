import {getTypesForEIP712Domain, type Hex, hashDomain, hashStruct, validateTypedData} from 'viem'
import {concat, encodePacked, isAddress, isHex, keccak256, stringToHex} from 'viem/utils'
import {isRecord} from '@/core/foundation/isRecord'
import type {TypedDataVersion} from '../Keyring'

type Fields = {name: string; type: string}[]
type Types = Record<string, Fields>

interface TypedRecord {
  types: Types
  primaryType: string
  domain?: Record<string, unknown> | null
  message: Record<string, unknown>
}

/** The form before EIP-712 settled: a list of fields without a domain. */
interface LegacyField {
  type: string
  name: string
  value: unknown
}

/** In characters, as JSON. The market orders that sites ask for take about a thousand. */
const LONGEST_TYPES = 20_000
/** In characters, for one number or type. Many thousand digits take a phone minutes to read. */
const LONGEST_WORD = 1000

/** The hash that a signature of typed data signs. */
export function typedDataHash(data: unknown, version: TypedDataVersion): Uint8Array {
  if (version === 'V1') return hashLegacyFields(data)
  const complete = completeTypedData(data)
  if (version === 'V3' && usesLists(complete)) throw new Error('Lists in typed data need version V4')
  validateTypedData({...complete, types: withSizes(complete.types)})
  const {domainHash, messageHash} = partsOf(complete)
  return keccak256(concat(['0x1901', domainHash, messageHash]), 'bytes')
}

/** Older contracts say "uint" for "uint256", which the library refuses. What is signed keeps their word. */
function withSizes(types: Types): Types {
  const sized = ({name, type}: Fields[number]) => ({name, type: type.replace(/^u?int(?=\[|$)/, '$&256')})
  return Object.fromEntries(Object.entries(types).map(([name, fields]) => [name, fields.map(sized)]))
}

/**
 * Pages may leave out the domain or its type. A device guesses neither. Throws for types by which a short message could
 * keep the app busy for ever.
 */
export function completeTypedData(data: unknown) {
  if (!isTypedRecord(data)) throw new Error('The typed data has no types or no message')
  const {primaryType, message} = data
  const domain = data.domain ?? {}
  const domainFields: Fields = getTypesForEIP712Domain({domain})
  const types: Types & {EIP712Domain: Fields} = {EIP712Domain: domainFields, ...data.types}
  // For each value the signer may go through all of them.
  if (JSON.stringify(types).length > LONGEST_TYPES) throw new Error('The types of the typed data are too long')
  if (Object.values(types).some(hasDoubles)) throw new Error('The typed data has two fields of the same name')
  return {
    types,
    primaryType,
    domain: readStruct(domain, 'EIP712Domain', types),
    // Who signs the domain alone has no message.
    message: primaryType === 'EIP712Domain' ? {} : readStruct(message, primaryType, types),
  }
}

/** Each is hashed with all that is inside, so doubles in one another double the work each time. */
function hasDoubles(fields: Fields): boolean {
  return new Set(fields.map(({name}) => name)).size < fields.length
}

/**
 * Only what the message itself holds: what values inherit, such as their constructor, has members without end. Nothing
 * can be signed with a field missing, and a short message could leave out millions.
 */
function readStruct(value: unknown, type: string, types: Types): Record<string, unknown> {
  if (!isRecord(value)) throw new Error(`The typed data lacks a ${type}`)
  const read = ({name, type}: Fields[number]) => {
    if (!Object.hasOwn(value, name)) throw new Error(`The typed data lacks the field ${name}`)
    return [name, readValue(value[name], type, types)]
  }
  return {...value, ...Object.fromEntries((types[type] ?? []).map(read))}
}

/**
 * Capitals in an address are a checksum. Pages get it wrong, for which libraries refuse the address, while the hash is
 * the same without capitals. In a text they are letters like all others.
 */
function readValue(value: unknown, type: string, types: Types): unknown {
  if (type.length > LONGEST_WORD) throw new Error('The typed data has a type that is too long')
  if (types[type]) return readStruct(value, type, types)
  if (Array.isArray(value)) {
    const itemType = type.replace(/\[\d*\]$/, '')
    return value.map(item => readValue(item, itemType, types))
  }
  if (typeof value !== 'string') return value
  if (/^u?int/.test(type) && value.length > LONGEST_WORD)
    throw new Error(`The typed data has a ${type} that is too long`)
  return type === 'address' && !isAddress(value) ? value.toLowerCase() : value
}

/** The two hashes that the one of EIP-712 is made of. Some devices take these in place of the data. */
export function typedDataParts(data: unknown): {domainHash: Hex; messageHash: Hex} {
  return partsOf(completeTypedData(data))
}

function partsOf({domain, primaryType, message, types}: ReturnType<typeof completeTypedData>) {
  const messageHash = primaryType === 'EIP712Domain' ? '0x' : hashStruct({data: message, primaryType, types})
  return {domainHash: hashDomain({domain, types}), messageHash} as const
}

function hashLegacyFields(fields: unknown): Uint8Array {
  if (!isFieldList(fields)) throw new Error('The typed data is not a list of fields')
  const schema = encodePacked(
    fields.map(() => 'string'),
    fields.map(({type, name}) => `${type} ${name}`),
  )
  const values = encodePacked(
    fields.map(({type}) => type),
    fields.map(legacyValue),
  )
  return keccak256(concat([keccak256(schema), keccak256(values)]), 'bytes')
}

/** In this form pages also give bytes as plain text. */
function legacyValue({type, value}: LegacyField): unknown {
  if (type === 'bytes' && typeof value === 'string' && !isHex(value)) return stringToHex(value)
  return readValue(value, type, {})
}

function usesLists({types}: TypedRecord): boolean {
  return Object.values(types).some(fields => fields.some(({type}) => type.endsWith(']')))
}

function isTypedRecord(data: unknown): data is TypedRecord {
  return isRecord(data) && 'types' in data && 'primaryType' in data && 'message' in data
}

function isFieldList(data: unknown): data is LegacyField[] {
  return Array.isArray(data) && data.length > 0 && data.every(field => field && typeof field.type === 'string')
}

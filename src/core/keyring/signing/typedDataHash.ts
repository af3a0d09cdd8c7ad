import {getTypesForEIP712Domain, type Hex, hashDomain, hashStruct} from 'viem'
import {concat, encodePacked, hashTypedData, hexToBytes, isAddress, isHex, keccak256, stringToHex} from 'viem/utils'
import {isRecord} from '@/core/foundation/isRecord'
import type {TypedDataVersion} from '../Keyring'

type Fields = {name: string; type: string}[]
type Types = Record<string, Fields>

interface TypedRecord {
  types: Types
  primaryType: string
  domain?: Record<string, unknown>
  message: Record<string, unknown>
}

/** The form before EIP-712 settled: a list of fields without a domain. */
interface LegacyField {
  type: string
  name: string
  value: unknown
}

/** The hash that a signature of typed data signs. */
export function typedDataHash(data: unknown, version: TypedDataVersion): Uint8Array {
  if (version === 'V1') return hashLegacyFields(data)
  const complete = completeTypedData(data)
  if (version === 'V3' && usesLists(complete)) throw new Error('Lists in typed data need version V4')
  return hexToBytes(hashTypedData(complete))
}

/** Pages may leave out the domain or its type. A device guesses neither. */
export function completeTypedData(data: unknown) {
  if (!isTypedRecord(data)) throw new Error('The typed data has no types or no message')
  const {domain = {}, primaryType, message} = data
  const domainFields: Fields = getTypesForEIP712Domain({domain})
  const types: Types & {EIP712Domain: Fields} = {EIP712Domain: domainFields, ...data.types}
  return {
    types,
    primaryType,
    domain: withReadableAddresses(domain, 'EIP712Domain', types),
    message: withReadableAddresses(message, primaryType, types),
  }
}

/**
 * Capitals in an address are a checksum. Pages get it wrong, for which libraries refuse the address, while the hash is
 * the same without capitals. In a text they are letters like all others.
 */
function withReadableAddresses<Value>(value: Value, type: string, types: Types): Value
function withReadableAddresses(value: unknown, type: string, types: Types): unknown {
  if (Array.isArray(value)) {
    const itemType = type.replace(/\[\d*\]$/, '')
    return value.map(item => withReadableAddresses(item, itemType, types))
  }
  if (type === 'address' && typeof value === 'string') return isAddress(value) ? value : value.toLowerCase()
  const fields = types[type]
  if (!fields || !isRecord(value)) return value
  const read = fields.filter(({name}) => name in value)
  return {
    ...value,
    ...Object.fromEntries(read.map(({name, type}) => [name, withReadableAddresses(value[name], type, types)])),
  }
}

/** The two hashes that the one of EIP-712 is made of. Some devices take these in place of the data. */
export function typedDataParts(data: unknown): {domainHash: Hex; messageHash: Hex} {
  const {domain, primaryType, message, types} = completeTypedData(data)
  return {domainHash: hashDomain({domain, types}), messageHash: hashStruct({data: message, primaryType, types})}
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
  return withReadableAddresses(value, type, {})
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

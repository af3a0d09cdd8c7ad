import {getTypesForEIP712Domain, type Hex, hashDomain, hashStruct} from 'viem'
import {concat, encodePacked, hashTypedData, hexToBytes, isHex, keccak256, stringToHex} from 'viem/utils'
import {isRecord} from '@/core/foundation/isRecord'
import type {TypedDataVersion} from '../Keyring'

interface TypedRecord {
  types: Record<string, {name: string; type: string}[]>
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
  if (!isTypedRecord(data)) throw new Error('The typed data has no types or no message')
  if (version === 'V3' && usesLists(data)) throw new Error('Lists in typed data need version V4')
  return hexToBytes(hashTypedData(data))
}

/** Pages may leave out the domain or its type. A device guesses neither. */
export function completeTypedData(data: unknown) {
  if (!isTypedRecord(data)) throw new Error('The typed data has no types or no message')
  const {domain = {}, primaryType, message} = data
  const domainFields: TypedRecord['types'][string] = getTypesForEIP712Domain({domain})
  return {types: {EIP712Domain: domainFields, ...data.types}, primaryType, domain, message}
}

/** The two hashes that the one of EIP-712 is made of. Some devices take these in place of the data. */
export function typedDataParts(data: unknown): {domainHash: Hex; messageHash: Hex} {
  const {domain, primaryType, message, ...complete} = completeTypedData(data)
  const types: Record<string, readonly {name: string; type: string}[]> = complete.types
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
  return type === 'bytes' && typeof value === 'string' && !isHex(value) ? stringToHex(value) : value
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

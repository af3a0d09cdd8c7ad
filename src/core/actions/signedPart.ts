import {getTypesForEIP712Domain} from 'viem'
import {bytesToHex, encodeAbiParameters, hexToBytes, toBytes} from 'viem/utils'
import {isRecord} from '@/core/foundation/isRecord'
import {completeTypedData} from '@/core/keyring/signing/typedDataHash'
import {LIST_TYPE, type TypedData} from './typedData'

type Types = TypedData['types']

const INTEGER_TYPE = /^u?int\d*$/
const FIXED_BYTES_TYPE = /^bytes(\d+)$/

/**
 * Typed data as the remote API gets it: with the same signature, but nothing that is not signed, and every number
 * spelled plainly. A page could otherwise mislead the parser with a decoy, or make it fail with an amount such as
 * `["0o17"]`, which the signer reads. Its permit would then be signed without a look at the spender.
 * Throws for data that cannot be signed.
 */
export function signedPartOf(typedData: TypedData): TypedData {
  const {types, primaryType, domain, message} = completeTypedData(typedData)
  return {
    types: Object.fromEntries([...usedTypes(types, ['EIP712Domain', primaryType])]),
    primaryType,
    // Even a chain that is not signed tells the parser where to look.
    domain: {
      ...plainStruct(types, 'EIP712Domain', domain),
      ...(Boolean(domain.chainId) && {chainId: Number(domain.chainId)}),
    },
    message: primaryType === 'EIP712Domain' ? {} : plainStruct(types, primaryType, message),
  }
}

/** Nothing also when the domain names a chain that its type leaves out: the signature then holds on every chain. */
export function signedChainIdOf(typedData: TypedData): number | string | undefined {
  const fields: unknown = withDomainType(typedData).EIP712Domain
  const isSigned = Array.isArray(fields) && fields.some(field => isRecord(field) && field.name === 'chainId')
  return isSigned ? typedData.domain?.chainId : undefined
}

/** With the fields that the signer takes when the data declares none for its domain. */
function withDomainType({types, ...typedData}: TypedData): Types {
  const domain: object = typedData.domain ?? {}
  return {EIP712Domain: getTypesForEIP712Domain({domain}), ...types}
}

function usedTypes(types: Types, names: string[], used = new Map<string, Types[string]>()) {
  for (const name of names) {
    const fields = fieldsOf(types, name)
    if (!fields || used.has(name)) continue
    used.set(
      name,
      fields.map(({name, type}) => ({name, type})),
    )
    const elementTypes = fields.map(({type}) => type.replace(/\[.*/, ''))
    usedTypes(types, elementTypes, used)
  }
  return used
}

function fieldsOf(types: Types, name: string) {
  return Object.hasOwn(types, name) ? types[name] : undefined
}

function plainStruct(types: Types, name: string, values: unknown): Record<string, unknown> {
  const fields = fieldsOf(types, name)
  if (!fields || !isRecord(values)) throw new Error(`The typed data lacks its ${name}`)
  return Object.fromEntries(fields.map(field => [field.name, plainValue(types, field.type, values[field.name])]))
}

function plainValue(types: Types, type: string, value: unknown): unknown {
  if (fieldsOf(types, type)) return plainStruct(types, type, value)
  const elementType = LIST_TYPE.exec(type)?.[1]
  if (elementType && Array.isArray(value)) return value.map(element => plainValue(types, elementType, element))
  // The signer takes any capitals, also where they are a wrong checksum.
  if (type === 'address' && typeof value === 'string') return value.toLowerCase()
  // They may hold a call. The signer takes capitals, half a byte, and plain letters, which can hide its function.
  if (type === 'bytes' && typeof value === 'string') return bytesToHex(toBytes(value))
  const size = Number(FIXED_BYTES_TYPE.exec(type)?.[1])
  // These need no "0x", and zeros may be missing at either end.
  if (size && typeof value === 'string') {
    return bytesToHex(hexToBytes(encodeAbiParameters([{type}], [value])).slice(0, size))
  }
  if (!INTEGER_TYPE.test(type) || Number.isSafeInteger(value)) return value
  return BigInt(typeof value === 'number' || typeof value === 'boolean' ? value : String(value)).toString()
}

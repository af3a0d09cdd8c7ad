import {isAddress, numberToHex} from 'viem/utils'
import {add0x} from '@/core/foundation/format/address'
import {invalidParamsError} from '@/core/foundation/ProviderError'

type ReadField = (value: unknown, name: string) => string

const READERS: Readonly<Record<string, ReadField>> = {
  to: readAddress,
  data: readBytes,
  value: readQuantity,
  gas: readQuantity,
  gasLimit: readQuantity,
  gasPrice: readQuantity,
  maxFeePerGas: readQuantity,
  maxPriorityFeePerGas: readQuantity,
  nonce: readQuantity,
}

export const CHECKED_FIELDS: readonly string[] = Object.keys(READERS)

/** The transaction in a form that the sheet and the signer read alike. What could be read in two ways is refused. */
export function withCheckedFields(transaction: Record<string, unknown>): Record<string, unknown> {
  const result = {...transaction}
  for (const [name, read] of Object.entries(READERS)) {
    const value = transaction[name]
    if (value === undefined || value === null || value === '') delete result[name]
    else result[name] = read(value, name)
  }
  return result
}

/** The signer takes any capitals. As a wrong checksum they can hide the contract from whoever explains the call. */
function readAddress(value: unknown, name: string): string {
  if (typeof value === 'string' && isAddress(value, {strict: false})) return value.toLowerCase()
  throw invalidParamsError(`${name} should be an address`)
}

/**
 * The signer would pad an odd number of digits, and so sign another call than the one that the person saw. Capital
 * digits mean the same to it, but can hide a function from whoever decodes the call.
 */
function readBytes(value: unknown, name: string): string {
  const isBytes = typeof value === 'string' && value.length % 2 === 0 && /^(0x)?[0-9a-f]*$/i.test(value)
  if (isBytes) return add0x(value.toLowerCase())
  throw invalidParamsError(`${name} should be whole bytes in hex`)
}

function readQuantity(value: unknown, name: string): string {
  const quantity = quantityOf(value)
  if (quantity === undefined) throw invalidParamsError(`${name} should be a hex number with 0x`)
  return quantity
}

/**
 * A text needs its "0x": a page that sends "100" may mean 100 or 256, and the person would pay for the difference. No
 * chain takes more than 256 bits, and to write out a number of many thousand digits would keep the app busy for minutes.
 */
export function quantityOf(value: unknown): string | undefined {
  if (value === '0' || value === '0x') return '0x0'
  if (typeof value === 'string' && /^0x[0-9a-f]{1,64}$/i.test(value)) return value
  const isWhole = typeof value === 'bigint' || Number.isSafeInteger(value)
  return isWhole && Number(value) >= 0 ? numberToHex(BigInt(String(value))) : undefined
}

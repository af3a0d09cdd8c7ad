import {numberToHex} from 'viem/utils'
import {invalidParamsError} from '../ProviderError'

export const QUANTITIES: readonly string[] = [
  'value',
  'gas',
  'gasLimit',
  'gasPrice',
  'maxFeePerGas',
  'maxPriorityFeePerGas',
  'nonce',
]

/**
 * The transaction with each of its numbers as 0x-hex. A text without "0x" is refused: a page that sends "100" may mean
 * 100 or 256, and the person would pay for the difference.
 */
export function withHexQuantities(transaction: Record<string, unknown>): Record<string, unknown> {
  const result = {...transaction}
  for (const name of QUANTITIES) {
    const value = transaction[name]
    if (value === undefined || value === null || value === '') delete result[name]
    else result[name] = toHexQuantity(name, value)
  }
  return result
}

function toHexQuantity(name: string, value: unknown): string {
  if (value === '0' || value === '0x') return '0x0'
  if (typeof value === 'string' && /^0x[0-9a-f]+$/i.test(value)) return value
  const isWhole = typeof value === 'bigint' || Number.isSafeInteger(value)
  if (isWhole && Number(value) >= 0) return numberToHex(BigInt(String(value)))
  throw invalidParamsError(`${name} should be a hex number with 0x`)
}

import {getAddress, isAddress} from 'viem/utils'
import {trimInvisible} from './withoutInvisible'

/** Kinds of an address, as address checks report them. */
export const AddressType = {
  EOA: 'EOA',
  CONTRACT: 'CONTRACT',
  UNKNOWN: 'UNKNOWN',
} as const

export type AddressType = (typeof AddressType)[keyof typeof AddressType]

/** An address has one spelling on every screen, because people compare it by eye. Other texts stay as they are. */
export function spellAddress(text: string): string {
  return isStrictHexString(text) ? text.toLowerCase() : text
}

/** Keeps the start ("0x" and n characters) and the last n characters. */
export function ellipsisAddress(value: unknown, length = 6): string {
  const text = spellAddress(String(value))
  return text.length >= 2 * length + 2 ? `${text.slice(0, length + 2)}...${text.slice(-length)}` : text
}

/** The name to stand beside an address. One that was never named is called by its short form, and stands there already. */
export function nameBeside(address: string, name: string | null | undefined): string | undefined {
  return name && !isSameAddress(name, ellipsisAddress(address)) ? name : undefined
}

export function formatAddressToShow(address: string, {ellipsis = true, length = 6} = {}): string {
  return ellipsis ? ellipsisAddress(address, length) : spellAddress(address)
}

/** Explorer page of an address, made from the chain's template for transactions. */
export function getAddressScanLink(scanLink: string, address: string): string {
  const segment = ['transaction/_s_', 'tx/_s_'].find(part => scanLink.includes(part))
  return segment ? scanLink.replace(segment, () => `address/${address}`) : scanLink
}

export function isStrictHexString(value: unknown): value is string {
  return typeof value === 'string' && /^0x[0-9a-f]+$/i.test(value)
}

export function add0x(hex: string): `0x${string}` {
  return `0x${strip0x(hex)}`
}

export function strip0x(hex: string): string {
  return hex.replace(/^0x/i, '')
}

export function isSameAddress(a?: string | null, b?: string | null): boolean {
  return Boolean(a && b) && a?.toLowerCase() === b?.toLowerCase()
}

/** Mixed letter case is a checksum: an address that fails it has a typing error. */
export function isValidHexAddress(text: string): text is `0x${string}` {
  if (!isAddress(text, {strict: false})) return false
  const digits = text.slice(2)
  return digits === digits.toLowerCase() || digits === digits.toUpperCase() || text === getAddress(text)
}

/**
 * The address in a text that says nothing else: chats put unseen marks around it, documents break it, and many QR codes
 * begin with "ethereum:". A link that says more may call a contract, whose address it then holds.
 */
export function readAddress(text: string): `0x${string}` | undefined {
  const address = trimInvisible(text)
    .replace(/[\s\u00ad\u200b\u2060]/g, '')
    .replace(/^ethereum:(\w+)(@\d+)?$/i, '$1')
  return isValidHexAddress(address) ? address : undefined
}

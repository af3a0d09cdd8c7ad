import {strip0x} from '@/core/foundation/format/address'
import {isRecord} from '@/core/foundation/isRecord'
import type {KeyringSerializedData} from '../Keyring'
import {KEYRING_TYPE} from '../keyringTypes'

/** What was derived from a seed phrase. Everything else, such as its number, belongs to the wallet that holds it. */
const DERIVED_FIELDS = ['accountDetails', 'accounts', 'activeIndexes']

/** What one device has told of itself. Mixed with another's, its addresses would be offered on paths of that other. */
const SYNCED_DEVICE = 'device'

/** Unites two vaults. Nothing that either of them holds is left out, and neither is changed. */
export function mergeVault(current: KeyringSerializedData[], incoming: KeyringSerializedData[]) {
  return incoming.reduce(mergeEntry, current)
}

function mergeEntry(vault: KeyringSerializedData[], entry: KeyringSerializedData): KeyringSerializedData[] {
  if (entry.type === KEYRING_TYPE.SimpleKeyring) return mergePrivateKeys(vault, entry)
  const isSeed = entry.type === KEYRING_TYPE.HdKeyring
  const match = vault.find(known => known.type === entry.type && (!isSeed || isSameSeed(known.data, entry.data)))
  if (!match) return [...vault, entry]
  const added = isSeed ? derivedPart(entry.data) : entry.data
  return replace(vault, match, {type: entry.type, data: mergeValues(match.data, added)})
}

/** The first key identifies a keyring of private keys. A key that the vault already has is not added again. */
function mergePrivateKeys(vault: KeyringSerializedData[], entry: KeyringSerializedData): KeyringSerializedData[] {
  const first = privateKeys(entry)[0]
  if (!first) return [...vault, entry]

  const held = new Set(vault.flatMap(privateKeys).map(comparableKey))
  const missing = privateKeys(entry).filter(key => !held.has(comparableKey(key)))
  if (missing.length === 0) return vault

  const match = vault.find(known => comparableKey(privateKeys(known)[0] ?? '') === comparableKey(first))
  if (!match) return [...vault, {type: entry.type, data: missing}]
  return replace(vault, match, {type: entry.type, data: [...privateKeys(match), ...missing]})
}

function privateKeys({type, data}: KeyringSerializedData): string[] {
  return type === KEYRING_TYPE.SimpleKeyring && Array.isArray(data) ? data : []
}

function comparableKey(key: string): string {
  return strip0x(key).toLowerCase()
}

/** Two keyrings of one phrase and passphrase would list each address twice. */
function isSameSeed(known: unknown, incoming: unknown): boolean {
  if (!isRecord(known) || !isRecord(incoming)) return false
  return known.mnemonic === incoming.mnemonic && known.publicKey === incoming.publicKey
}

function derivedPart(data: unknown) {
  return Object.fromEntries(
    Object.entries(isRecord(data) ? data : {}).filter(([field]) => DERIVED_FIELDS.includes(field)),
  )
}

function replace<T>(list: T[], old: T, next: T): T[] {
  return list.map(item => (item === old ? next : item))
}

/**
 * Records are united field by field, lists joined. A record or list is never replaced by something of another kind,
 * which would drop what it holds. Of two other values the incoming one stays.
 */
function mergeValues(current: unknown, incoming: unknown, field = ''): unknown {
  if (Array.isArray(current) && Array.isArray(incoming)) return mergeLists([...current, ...incoming], field)
  if (!isRecord(current) || !isRecord(incoming)) return isObject(current) ? current : incoming
  if (field === SYNCED_DEVICE) return incoming
  const merged = Object.entries(incoming).map(([key, value]) => [
    key,
    Object.hasOwn(current, key) ? mergeValues(current[key], value, key) : value,
  ])
  return {...current, ...Object.fromEntries(merged)}
}

/** Accounts are the same ignoring letter case, plain values when they are equal. Other records are all kept. */
function mergeLists(joined: unknown[], field: string): unknown[] {
  if (field !== 'accounts' && joined.some(isObject)) return joined
  const identity = (item: unknown) => (field === 'accounts' ? JSON.stringify(item).toLowerCase() : item)
  const unique = new Map<unknown, unknown>()
  for (const item of joined) if (!unique.has(identity(item))) unique.set(identity(item), item)
  return [...unique.values()]
}

function isObject(value: unknown): value is object {
  return typeof value === 'object' && value !== null
}

import type {KeyringAccount} from '@/core/accounts/Account'
import {isSameAddress} from '@/core/foundation/format/address'
import {isRecord} from '@/core/foundation/isRecord'
import type {KeyringSerializedData} from '@/core/keyring/Keyring'
import {Encryptor} from '@/core/keyring/vault/encryptor'
import {t} from '@/i18n'

/** What the code of the browser extension holds. The extension spells the fields like this. */
export interface SyncExtensionPayload {
  /** Its keyrings, encrypted with its password. */
  vault: Record<string, unknown>
  whitelist: string[]
  /** Its pins. */
  highligtedAddresses: {address: string; brandName: string}[]
  alianNames: {address: string; name: string}[]
}

const unreadable = () => new Error(t('page.syncExtension.unreadable'))

/** Only the vault must be there. A missing list counts as empty, and a malformed entry is left out. */
export function parseSyncPayload(text: string): SyncExtensionPayload {
  const payload = parseJson(text)
  if (!isRecord(payload) || !isRecord(payload.vault)) throw unreadable()
  return {
    vault: payload.vault,
    whitelist: listOf(payload.whitelist).filter(address => typeof address === 'string'),
    highligtedAddresses: listOf(payload.highligtedAddresses).filter(hasTexts('address', 'brandName')),
    alianNames: listOf(payload.alianNames).filter(hasTexts('address', 'name')),
  }
}

/** Rejects when the password does not open the vault. */
export async function decryptWithDetail(password: string, text: string): Promise<{vault: KeyringSerializedData[]}> {
  const vault = await new Encryptor().decrypt(password, text)
  if (!Array.isArray(vault) || !vault.every(isKeyringEntry)) throw unreadable()
  return {vault}
}

/** How the extension had set up one of its accounts. */
export function settingsOf(payload: SyncExtensionPayload, {address, brandName}: KeyringAccount) {
  const isIt = (other: string) => isSameAddress(other, address)
  return {
    isWhitelisted: payload.whitelist.some(isIt),
    isPinned: payload.highligtedAddresses.some(pin => pin.brandName === brandName && isIt(pin.address)),
    name: payload.alianNames.find(entry => isIt(entry.address))?.name,
  }
}

/** The parser's own message would quote the text. */
function parseJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    throw unreadable()
  }
}

function listOf(value: unknown): unknown[] {
  return Array.isArray(value) ? value : []
}

function hasTexts<Field extends string>(...fields: Field[]) {
  return (value: unknown): value is Record<Field, string> =>
    isRecord(value) && fields.every(field => typeof value[field] === 'string')
}

function isKeyringEntry(value: unknown): value is KeyringSerializedData {
  return isRecord(value) && typeof value.type === 'string' && 'data' in value
}

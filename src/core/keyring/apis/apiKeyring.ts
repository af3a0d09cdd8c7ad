import type {KeyringAccount} from '@/core/accounts/Account'
import {keyringService, preferenceService} from '@/core/container'
import {internalError} from '@/core/foundation/ProviderError'
import {t} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import type {Keyring} from '../Keyring'
import {KEYRING_TYPE} from '../keyringTypes'
import {getKeyringParams} from '../kinds/onCreateKeyring'
import {listAccounts} from '../vault/typedAccounts'
import {stashKeyrings} from './keyringStash'

export {addKeyringToStash, stashKeyrings} from './keyringStash'

/** Keyrings on their way into the vault, by type: who asks twice gets the same one. */
const creating = new Map<string, Promise<Keyring>>()

/** The first keyring of the type. The callback hears of it only when it had to be made. */
export async function getKeyring(type: string, onCreated?: (keyring: Keyring) => void): Promise<Keyring> {
  const known = keyringService.getKeyringByType(type) ?? creating.get(type)
  if (known) return known
  const created = keyringService.addKeyring(makeKeyring(type))
  creating.set(type, created)
  try {
    const keyring = await created
    onCreated?.(keyring)
    return keyring
  } finally {
    creating.delete(type)
  }
}

function makeKeyring(type: string): Keyring {
  const keyringClass = keyringService.getKeyringClassForType(type)
  if (!keyringClass) throw new Error(`No keyring class for the type "${type}"`)
  return new keyringClass(getKeyringParams(type))
}

type MethodName = {
  [Name in keyof Keyring]-?: NonNullable<Keyring[Name]> extends (...args: never[]) => unknown ? Name : never
}[keyof Keyring]
type Method<Name extends MethodName> = Extract<Keyring[Name], (...args: never[]) => unknown>
type StashId = number | null | undefined

/**
 * Calls a method of the stashed keyring, or without an id of the type's first one. Nothing when it has no such method.
 * A type that the wallet does not hold answers from an empty keyring, which is not kept.
 */
export function requestKeyring<Name extends MethodName>(
  type: string,
  method: Name,
  stashId?: StashId,
  ...args: Parameters<Method<Name>>
): Promise<Awaited<ReturnType<Method<Name>>> | undefined>
export function requestKeyring(type: string, method: string, stashId?: StashId, ...args: unknown[]): Promise<unknown>
export async function requestKeyring(type: string, method: string, stashId?: StashId, ...args: unknown[]) {
  const keyring = stashId == null ? (keyringService.getKeyringByType(type) ?? makeKeyring(type)) : stashed(stashId)
  return callKeyring(keyring, method, args)
}

export async function callKeyring(keyring: Keyring, method: string, args: unknown[]): Promise<unknown> {
  const member: unknown = Reflect.get(keyring, method)
  return typeof member === 'function' ? member.apply(keyring, args) : undefined
}

function stashed(id: number): Keyring {
  const keyring = stashKeyrings.get(id)
  if (!keyring) throw new Error(t('background.error.addKeyring404'))
  return keyring
}

/** The keyring is stored once this has resolved. Its last account then becomes the current one. */
export async function addKeyring(stashId: number, byImport = true) {
  const keyring = stashed(stashId)
  keyring.byImport = byImport
  if (keyringService.keyrings.includes(keyring)) await keyringService.persistAllKeyrings()
  else await keyringService.addKeyring(keyring)
  void _setCurrentAccountFromKeyring(keyring, -1).catch(reportError)
}

export async function hasPrivateKeyInWallet(address: string): Promise<string | false> {
  for (const type of [KEYRING_TYPE.SimpleKeyring, KEYRING_TYPE.HdKeyring]) {
    const isHeld = await keyringService.getKeyringForAccount(address, type).then(
      () => true,
      () => false,
    )
    if (isHeld) return type
  }
  return false
}

export function _getKeyringByType(type: string): Keyring {
  const keyring = keyringService.getKeyringByType(type)
  if (!keyring) throw internalError(`No ${type} keyring found`)
  return keyring
}

/** A negative index counts from the end. */
export async function _setCurrentAccountFromKeyring(keyring: Keyring, index = 0): Promise<[KeyringAccount]> {
  const account = await accountAt(keyring, index)
  preferenceService.setCurrentAccount(account)
  return [account]
}

/** A negative index counts from the end. */
export async function accountAt(keyring: Keyring, index: number): Promise<KeyringAccount> {
  const account = (await listAccounts(keyring)).at(index)
  if (!account) throw new Error(t('background.error.emptyAccount'))
  return typeof account === 'string'
    ? {address: account, type: keyring.type, brandName: keyring.type}
    : {address: account.address, type: keyring.type, brandName: account.brandName}
}

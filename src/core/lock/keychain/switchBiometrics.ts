import {messageOf} from '@/core/foundation/errors'
import {translateMessage} from '@/i18n'
import {asksWhenStored} from '@/platform/keychain'
import {KEYCHAIN_AUTH_TYPES, RequestGenericPurpose} from './keychainTypes'
import type {ApisKeychain} from './makeApisKeychain'
import {parseKeychainError} from './parseKeychainError'

type Keychain = Pick<ApisKeychain, 'setGenericPassword' | 'requestGenericPassword' | 'resetGenericPassword'>

/**
 * Biometrics are on while the keychain has a copy of the password. A copy that cannot be read back, or that does not
 * open the vault, is removed at once. Gives the text to show when it failed.
 */
export async function switchBiometrics(keychain: Keychain, password: string | null): Promise<string | null> {
  try {
    if (password === null || !(await storeCopy(keychain, password))) await keychain.resetGenericPassword()
    return null
  } catch (error) {
    if (password !== null) await keychain.resetGenericPassword()
    return parseKeychainError(error).sysMessage || translateMessage(messageOf(error))
  }
}

async function storeCopy(keychain: Keychain, password: string): Promise<boolean> {
  await keychain.setGenericPassword(password, KEYCHAIN_AUTH_TYPES.BIOMETRICS)
  // The sensor has just known the person. Asked once more, they would think that it had not.
  if (asksWhenStored('biometrics')) return true
  const copy = await keychain.requestGenericPassword({purpose: RequestGenericPurpose.VERIFY})
  return copy?.actionSuccess === true
}

import {messageOf} from '@/core/foundation/errors'
import {translateMessage} from '@/i18n'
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
    const {isCancelledByUser, sysMessage} = parseKeychainError(error)
    return isCancelledByUser ? sysMessage : translateMessage(messageOf(error))
  }
}

async function storeCopy(keychain: Keychain, password: string): Promise<boolean> {
  await keychain.setGenericPassword(password, KEYCHAIN_AUTH_TYPES.BIOMETRICS)
  const copy = await keychain.requestGenericPassword({purpose: RequestGenericPurpose.VERIFY})
  return copy?.actionSuccess === true
}

import {requestGenericPassword} from '../apisKeychain'
import {RequestGenericPurpose} from './keychainTypes'

/**
 * The password that biometrics release, once `validate` has accepted it. Rejects in every other case, also when the
 * keychain has no copy any more: the person then types the password.
 */
export async function requestKeychainPassword(validate?: (password: string) => unknown): Promise<string> {
  let copy = ''
  await requestGenericPassword({
    purpose: RequestGenericPurpose.DECRYPT_PWD,
    async onPlainPassword(password) {
      await validate?.(password)
      copy = password
    },
  })
  if (!copy) throw new Error('The keychain has no password')
  return copy
}

import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {requestGenericPassword} from '../apisKeychain'
import {RequestGenericPurpose} from './keychainTypes'

/**
 * The password that biometrics release, once `validate` has accepted it. Rejects in every other case, also when the
 * keychain has no copy any more: the person then types the password, and the whole app hears of the loss.
 */
export async function requestKeychainPassword(validate?: (password: string) => unknown): Promise<string> {
  let copy = ''
  const item = await requestGenericPassword({
    purpose: RequestGenericPurpose.DECRYPT_PWD,
    async onPlainPassword(password) {
      await validate?.(password)
      copy = password
    },
  })
  if (!item) eventBus.emit(EVENTS.BIOMETRICS_LOST)
  if (!copy) throw new Error('The keychain has no password')
  return copy
}

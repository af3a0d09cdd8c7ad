/*
 * Stores, reads and deletes secrets on a phone. Items for which `asksWhenStored` holds go to
 * `androidBiometrics`, the others to `react-native-keychain`, so a read has to name the access
 * that the item was stored with, or it may look in the wrong place. Errors of the second library
 * pass through `withCodes`, which gives them the numbers of `keychainError`.
 */
import {
  ACCESS_CONTROL,
  ACCESSIBLE,
  ERROR_CODE,
  getGenericPassword,
  getSupportedBiometryType,
  resetGenericPassword,
  setGenericPassword,
} from 'react-native-keychain'
import {osName} from '../os'
import {androidBiometrics} from './androidBiometrics'
import {inTime} from './inTime'
import type {BiometryType, KeychainAccess, KeychainItem, KeychainItemToStore, KeychainPrompt} from './Keychain'
import {asksWhenStored, keychainError} from './Keychain'

export type {BiometryType, KeychainAccess, KeychainItem, KeychainItemToStore, KeychainPrompt} from './Keychain'
export {asksWhenStored} from './Keychain'

/**
 * The current set ties an item to the biometrics enrolled now: once they change, it can no longer
 * be read.
 */
const ACCESS: Record<KeychainAccess, ACCESS_CONTROL | undefined> = {
  biometrics: ACCESS_CONTROL.BIOMETRY_CURRENT_SET,
  passcode: ACCESS_CONTROL.DEVICE_PASSCODE,
  none: undefined,
}

export async function storeKeychainItem(item: KeychainItemToStore): Promise<void> {
  if (asksWhenStored(item.access)) return androidBiometrics.store(item, item.prompt)
  const stored = await withCodes(
    setGenericPassword(item.username, item.password, {
      service: item.service,
      accessible: ACCESSIBLE.WHEN_UNLOCKED_THIS_DEVICE_ONLY,
      accessControl: ACCESS[item.access],
      authenticationPrompt: item.prompt,
    }),
  )
  // The library can also answer false without an error, which must not pass for success.
  if (!stored) throw keychainError(0, 'The keychain stored nothing')
}

export async function readKeychainItem(
  service: string,
  access: KeychainAccess,
  prompt: KeychainPrompt,
): Promise<KeychainItem | null> {
  if (asksWhenStored(access)) return androidBiometrics.read(service, prompt)
  const item = await withCodes(getGenericPassword({service, authenticationPrompt: prompt}))
  if (!item) return null
  const {username, password} = item
  return {service, username, password}
}

export async function deleteKeychainItem(service: string): Promise<boolean> {
  // Goes first, so a failure here rejects before the other store is touched.
  if (osName() === 'android') await androidBiometrics.delete(service)
  // Earlier versions kept Android's items behind biometrics here too.
  return withCodes(resetGenericPassword({service}))
}

export async function supportedBiometryType(): Promise<BiometryType | null> {
  // `inTime` stands outside `withCodes`, so its timeout error gets no code.
  return inTime(withCodes(getSupportedBiometryType()))
}

async function withCodes<Result>(call: Promise<Result>): Promise<Result> {
  try {
    return await call
  } catch (error) {
    const {code, message} = error as {code?: string; message?: string}
    // 10 stands for a question that the person cancelled, 0 for all other failures.
    throw keychainError(code === ERROR_CODE.AUTH_CANCELED ? 10 : 0, message ?? String(error))
  }
}

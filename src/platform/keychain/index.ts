import type {BiometryType, KeychainAccess, KeychainItem, KeychainItemToStore, KeychainPrompt} from './Keychain'
import {asksWhenStored, keychainError} from './Keychain'

export type {BiometryType, KeychainAccess, KeychainItem, KeychainItemToStore, KeychainPrompt} from './Keychain'
export {asksWhenStored} from './Keychain'

type Answer = 'accept' | 'cancel' | 'fail'

const items = new Map<string, KeychainItemToStore>()
let biometry: BiometryType | null = 'Fingerprint'
let answer: Answer = 'accept'

/** Keeps one item for each service, readable on this device only and only while it is unlocked. */
export async function storeKeychainItem(item: KeychainItemToStore): Promise<void> {
  if (item.access === 'biometrics' && !biometry) throw keychainError(12, 'No biometric sensor')
  if (asksWhenStored(item.access)) askPerson(item.prompt)
  items.set(item.service, item)
}

/** Null when nothing is stored with this access. The system asks first where that wants it; a refusal rejects. */
export async function readKeychainItem(
  service: string,
  access: KeychainAccess,
  prompt: KeychainPrompt,
): Promise<KeychainItem | null> {
  const item = items.get(service)
  if (item?.access !== access) return null
  if (access !== 'none') askPerson(prompt)
  const {username, password} = item
  return {service, username, password}
}

/** Whether there was an item to delete. Never asks the person. */
export async function deleteKeychainItem(service: string): Promise<boolean> {
  return items.delete(service)
}

export async function supportedBiometryType(): Promise<BiometryType | null> {
  return biometry
}

function askPerson({cancel}: KeychainPrompt) {
  if (answer === 'cancel') throw keychainError(13, cancel)
  if (answer === 'fail') throw keychainError(7, 'Too many attempts. Try again later.')
}

/** For tests: the sensor of the device, and what the person answers to the system's question. */
export function pretendBiometry(next: {type?: BiometryType | null; answer?: Answer}) {
  if (next.type !== undefined) biometry = next.type
  if (next.answer) answer = next.answer
}

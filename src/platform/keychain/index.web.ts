/*
 * Keeps keychain items as JSON in `localStorage`, one for each service, so a later item replaces
 * an earlier one. Where the access wants it, storing and reading first wait for `askPerson`, which
 * rejects with a numbered error unless the answer is to accept. The pretended sensor lies in the
 * same storage and so outlives a reload.
 */
import {showDialog} from '../alerts/showDialog'
import type {BiometryType, KeychainAccess, KeychainItem, KeychainItemToStore, KeychainPrompt} from './Keychain'
import {asksWhenStored, keychainError} from './Keychain'

export type {BiometryType, KeychainAccess, KeychainItem, KeychainItemToStore, KeychainPrompt} from './Keychain'
export {asksWhenStored} from './Keychain'

const SENSOR = 'ferno.simulation.sensor'
const itemKey = (service: string) => `ferno.keychain.${service}`

/** A browser has no keychain: the items lie in its storage, and a dialog plays the sensor. */
export async function storeKeychainItem(item: KeychainItemToStore): Promise<void> {
  if (item.access === 'biometrics' && !(await supportedBiometryType())) throw keychainError(12, 'No biometric sensor')
  if (asksWhenStored(item.access)) await askPerson(item.prompt)
  localStorage.setItem(itemKey(item.service), JSON.stringify(item))
}

export async function readKeychainItem(
  service: string,
  access: KeychainAccess,
  prompt: KeychainPrompt,
): Promise<KeychainItem | null> {
  const item: KeychainItemToStore | null = JSON.parse(localStorage.getItem(itemKey(service)) ?? 'null')
  // A missing item has an undefined access, so it ends here too, before the person is asked
  // anything.
  if (item?.access !== access) return null
  if (access !== 'none') await askPerson(prompt)
  const {username, password} = item
  return {service, username, password}
}

export async function deleteKeychainItem(service: string): Promise<boolean> {
  // Has to be read before the removal, which itself does not tell whether there was anything.
  const existed = localStorage.getItem(itemKey(service)) !== null
  localStorage.removeItem(itemKey(service))
  return existed
}

export async function supportedBiometryType(): Promise<BiometryType | null> {
  const stored = localStorage.getItem(SENSOR)
  // A pretended null is stored as the text `null`, which is truthy and parses to no sensor.
  // Without an entry there is a fingerprint sensor.
  return stored ? JSON.parse(stored) : 'Fingerprint'
}

/** The sensor that this browser plays from now on. */
export function pretendBiometry({type}: {type: BiometryType | null}) {
  localStorage.setItem(SENSOR, JSON.stringify(type))
}

async function askPerson({title, description, cancel}: KeychainPrompt) {
  const answer = await showDialog({
    title,
    message: `${description}\n\n(simulated sensor)`,
    choices: [
      {text: 'Accept', answer: 'accept'},
      {text: 'Reject', answer: 'reject'},
      {text: cancel, answer: 'cancel'},
    ],
    dismissed: 'dismiss',
  })
  // The cancel button gives 13, closing the dialog 10, and a rejection 7.
  if (answer === 'cancel') throw keychainError(13, cancel)
  if (answer === 'dismiss') throw keychainError(10, cancel)
  if (answer === 'reject') throw keychainError(7, 'Too many attempts. Try again later.')
}

import {osName} from '../os'

/** Kind of biometric sensor, in the words of the phone's system. */
export type BiometryType = 'FaceID' | 'TouchID' | 'OpticID' | 'Fingerprint' | 'Face' | 'Iris'

/** What a person must show before the system hands the item out. Biometrics: the fingers or face enrolled now. */
export type KeychainAccess = 'biometrics' | 'passcode' | 'none'

/** Texts of the system's own question. */
export interface KeychainPrompt {
  title: string
  description: string
  cancel: string
}

export interface KeychainItem {
  service: string
  username: string
  /** The secret. */
  password: string
}

export interface KeychainItemToStore extends KeychainItem {
  access: KeychainAccess
  prompt: KeychainPrompt
}

/** Android's key for biometrics wants a finger for each use. iOS asks only when it hands an item out. */
export const asksWhenStored = (access: KeychainAccess) => access === 'biometrics' && osName() === 'android'

/**
 * Every refusal has the form of Android's: "code: 10, msg: Cancel". 10 is a cancelled question and 13 its cancel button.
 */
export function keychainError(code: number, message: string): Error {
  return new Error(`code: ${code}, msg: ${message}`)
}

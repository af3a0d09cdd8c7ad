import {ACCESSIBLE, getGenericPassword, setGenericPassword} from 'react-native-keychain'
import {randomBytes} from '../crypto'
import {inTime} from '../keychain/inTime'
import type {LaunchProperties} from './LaunchProperties'

export type {LaunchProperties} from './LaunchProperties'

const SERVICE = 'app.ferno.launch'

export async function launchProperties(): Promise<LaunchProperties> {
  try {
    return {vorrinCode: await inTime(readSalt())}
  } catch (keychainFailure) {
    return {vorrinCode: null, keychainFailure}
  }
}

/** The salt is made at the first launch and lives in the system's keychain, out of reach of the app's own files. */
async function readSalt(): Promise<string> {
  const stored = await getGenericPassword({service: SERVICE})
  if (stored) return stored.password
  const salt = [...randomBytes(32)].map(byte => byte.toString(16).padStart(2, '0')).join('')
  const isStored = await setGenericPassword('vorrinCode', salt, {
    service: SERVICE,
    accessible: ACCESSIBLE.WHEN_UNLOCKED_THIS_DEVICE_ONLY,
  })
  if (!isStored) throw new Error('The keychain did not store the salt')
  return salt
}

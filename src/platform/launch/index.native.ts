import {ACCESSIBLE, getGenericPassword, setGenericPassword} from 'react-native-keychain'
import {randomBytes} from '../crypto'
import type {LaunchProperties} from './LaunchProperties'

export type {LaunchProperties} from './LaunchProperties'

const SERVICE = 'app.ferno.launch'

/** The salt is made at the first launch and lives in the system's keychain, out of reach of the app's own files. */
export async function launchProperties(): Promise<LaunchProperties> {
  const stored = await getGenericPassword({service: SERVICE})
  if (stored) return {vorrinCode: stored.password}
  const vorrinCode = [...randomBytes(32)].map(byte => byte.toString(16).padStart(2, '0')).join('')
  await setGenericPassword('vorrinCode', vorrinCode, {
    service: SERVICE,
    accessible: ACCESSIBLE.WHEN_UNLOCKED_THIS_DEVICE_ONLY,
  })
  return {vorrinCode}
}

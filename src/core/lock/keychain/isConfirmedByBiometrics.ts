import {throwErrorIfInvalidPwd} from '../apisLock'
import {requestKeychainPassword} from './requestKeychainPassword'

/** Whatever went wrong with the sensor or the keychain, the password is asked for next. */
export async function isConfirmedByBiometrics() {
  try {
    await requestKeychainPassword(throwErrorIfInvalidPwd)
    return true
  } catch {
    return false
  }
}

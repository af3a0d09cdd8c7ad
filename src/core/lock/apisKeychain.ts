/*
 * Connects the biometric password copy to the app's encryptor, its lock functions and the KEYCHAIN
 * storage file.
 */
import {appEncryptor} from '@/core/container'
import {MMKV_FILE_NAMES} from '@/core/foundation/storage/appStorage'
import {makeAppStorage} from '@/core/foundation/storage/makeAppStorage'
import {clearCustomPassword, safeVerifyPasswordAndUpdateUnlockTime, updateUnlockTime} from './apisLock'
import {makeApisKeychain} from './keychain/makeApisKeychain'

/**
 * The keychain code is handed three lock functions: clearing the password, checking it, and
 * recording the time of an unlock.
 */
export const {
  makeSecureKeyChainInstance,
  getSupportedBiometryType,
  isAuthenticatedByBiometrics,
  setGenericPassword,
  requestGenericPassword,
  resetGenericPassword,
  clearApplicationPassword,
} = makeApisKeychain({
  appEncryptor,
  apisLock: {clearCustomPassword, safeVerifyPasswordAndUpdateUnlockTime, updateUnlockTime},
  file: makeAppStorage({id: MMKV_FILE_NAMES.KEYCHAIN}).mmkv,
})

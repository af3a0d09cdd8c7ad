import {MMKV_FILE_NAMES, makeAppStorage} from '@/core/foundation/storage/appStorage'
import {appEncryptor} from '@/core/services/container'
import {apisLock} from './apisLock'
import {makeApisKeychain} from './makeApisKeychain'

export const apisKeychain = makeApisKeychain({
  appEncryptor,
  apisLock,
  file: makeAppStorage({id: MMKV_FILE_NAMES.KEYCHAIN}).mmkv,
})

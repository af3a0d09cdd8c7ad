import {MMKV_FILE_NAMES} from '@/core/foundation/storage/appStorage'
import {makeAppStorage} from '@/core/foundation/storage/makeAppStorage'
import {appEncryptor} from '@/core/services/container'
import {apisLock} from './apisLock'
import {makeApisKeychain} from './makeApisKeychain'

export const apisKeychain = makeApisKeychain({
  appEncryptor,
  apisLock,
  file: makeAppStorage({id: MMKV_FILE_NAMES.KEYCHAIN}).mmkv,
})

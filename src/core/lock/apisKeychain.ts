import {appEncryptor} from '@/core/container'
import {MMKV_FILE_NAMES} from '@/core/foundation/storage/appStorage'
import {makeAppStorage} from '@/core/foundation/storage/makeAppStorage'
import {apisLock} from './apisLock'
import {makeApisKeychain} from './keychain/makeApisKeychain'

export const apisKeychain = makeApisKeychain({
  appEncryptor,
  apisLock,
  file: makeAppStorage({id: MMKV_FILE_NAMES.KEYCHAIN}).mmkv,
})

import {settings} from '@/platform/settings'
import {MMKV_FILE_NAMES} from './appStorage'
import {makeAppStorage} from './makeAppStorage'

/** Where the stores "gasAccount" and "FernoPoints" live: they hold logins, which never lie in the clear. */
export const credentialStorage = makeAppStorage({
  id: MMKV_FILE_NAMES.CREDENTIAL,
  encryptionKey: settings.FERNO_KEYRING_FILE_KEY,
}).storage

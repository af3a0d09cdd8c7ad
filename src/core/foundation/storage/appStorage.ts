import {type FilePaths, filePaths, iosExcludeFileFromBackup} from '@/platform/files'
import {osName} from '@/platform/os'
import {settings} from '@/platform/settings'
import {isRecord} from '../isRecord'
import {makeAppStorage} from './makeAppStorage'

/** Ids of the key-value files. */
export const MMKV_FILE_NAMES = {
  DEFAULT: 'DEFAULT',
  KEYRING: 'KEYRING',
  KEYCHAIN: 'KEYCHAIN',
  CHAINS: 'CHAINS',
  DAYCURVE: 'DAYCURVE',
  CEXID: 'CEXID',
  /** Encrypted: stores that hold logins. */
  CREDENTIAL: 'CREDENTIAL',
} as const

export type MMKVFileName = keyof typeof MMKV_FILE_NAMES

const defaultFile = makeAppStorage({id: MMKV_FILE_NAMES.DEFAULT})
const keyringFile = makeAppStorage({id: MMKV_FILE_NAMES.KEYRING, encryptionKey: settings.FERNO_KEYRING_FILE_KEY})

export const appStorage = defaultFile.storage
export const keyringStorage = keyringFile.storage

/** The only key of the KEYRING file. Old versions kept it in the DEFAULT file. */
const KEYRING_STATE = 'keyringState'

/** In the DEFAULT file: a vault was stored. A phone's encrypted file that does not open looks empty, not damaged. */
const KEYRING_IS_STORED = '@keyringIsStored'

/** Whether the person had set up the wallet before this run. */
export const IS_BOOTED_USER = isBootedUser()

function isBootedUser(): boolean {
  try {
    return [defaultFile, keyringFile].some(({mmkv}) => readKeyringState(mmkv.getString(KEYRING_STATE)) !== null)
  } catch {
    // Damaged or locked with another key: there is a wallet.
    return true
  }
}

/** The stored vault exists but cannot be read. Nothing may be written over it: it may still be rescued. */
export class UnreadableKeyringStateError extends Error {
  override name = 'UnreadableKeyringStateError'

  constructor(cause: unknown) {
    super('The stored wallet data cannot be read. It was left untouched.', {cause})
  }
}

export type StoredKeyringState = Record<string, unknown>

/**
 * Moves the vault of an old version into the encrypted file, where it replaces any other, and gives the stored one.
 * Throws `UnreadableKeyringStateError` when there is a vault that cannot be read: do not start a new one then.
 */
export function normalizeKeyringState(): {
  legacyData: StoredKeyringState | null
  keyringData: StoredKeyringState | null
} {
  try {
    const legacyData = readKeyringState(defaultFile.mmkv.getString(KEYRING_STATE))
    const keyringData = readKeyringState(keyringFile.mmkv.getString(KEYRING_STATE))
    if (!legacyData && !keyringData && appStorage.getItem(KEYRING_IS_STORED)) throw new Error('the vault is missing')
    if (!legacyData) return {legacyData, keyringData}

    keyringStorage.setItem(KEYRING_STATE, legacyData)
    appStorage.removeItem(KEYRING_STATE)
    appStorage.flushToDisk()
    return {legacyData, keyringData: legacyData}
  } catch (error) {
    throw new UnreadableKeyringStateError(error)
  }
}

/** The whole vault in, then everything else out: a crash in between loses nothing. */
export function saveKeyringState(state: object) {
  keyringStorage.setItem(KEYRING_STATE, state)
  if (!appStorage.getItem(KEYRING_IS_STORED)) appStorage.setItem(KEYRING_IS_STORED, true)
  for (const key of keyringFile.mmkv.getAllKeys()) if (key !== KEYRING_STATE) keyringStorage.removeItem(key)
}

function readKeyringState(text: string | undefined): StoredKeyringState | null {
  const state: unknown = text ? JSON.parse(text) : null
  if (state === null) return null
  if (!isRecord(state)) throw new Error(`${KEYRING_STATE} is not a record`)
  return state
}

export function walkThroughMMKVFiles(visitor: (file: FilePaths & {fileBaseName: MMKVFileName}) => void) {
  for (const fileBaseName of Object.values(MMKV_FILE_NAMES)) visitor({fileBaseName, ...filePaths(fileBaseName)})
}

const KEPT_OUT_OF_BACKUPS: readonly MMKVFileName[] = ['DEFAULT', 'KEYRING', 'KEYCHAIN', 'CREDENTIAL']

function keepOutOfBackups() {
  const exclude = (path: string) => void iosExcludeFileFromBackup(path).catch(() => {})
  walkThroughMMKVFiles(({fileBaseName, filePath, fileExist, crcFilePath, crcFileExist}) => {
    if (!KEPT_OUT_OF_BACKUPS.includes(fileBaseName)) return
    if (fileExist) exclude(filePath)
    if (crcFileExist) exclude(crcFilePath)
  })
}

if (osName() === 'ios') keepOutOfBackups()

import {type FilePaths, filePaths, iosExcludeFileFromBackup} from '@/platform/files'
import {osName} from '@/platform/os'
import {settings} from '@/platform/settings'
import {KeyringFiles} from './KeyringFiles'
import {makeAppStorage} from './makeAppStorage'

/** Ids of the key-value files. */
export const MMKV_FILE_NAMES = {
  DEFAULT: 'DEFAULT',
  KEYRING: 'KEYRING',
  /** Encrypted: the same as KEYRING, for when a kill has destroyed that. */
  KEYRING_SPARE: 'KEYRING_SPARE',
  KEYCHAIN: 'KEYCHAIN',
  CHAINS: 'CHAINS',
  BALANCE: 'BALANCE',
  DAYCURVE: 'DAYCURVE',
  CEXID: 'CEXID',
  /** What the contracts of tokens say of themselves. */
  DECIMALS: 'DECIMALS',
  /** What the history calls its tokens and projects. */
  HISTORY: 'HISTORY',
  /** Pictures of browser tabs. */
  TABSHOTS: 'TABSHOTS',
  /** Encrypted: stores that hold logins. */
  CREDENTIAL: 'CREDENTIAL',
} as const

type MMKVFileName = keyof typeof MMKV_FILE_NAMES

const defaultFile = makeAppStorage({id: MMKV_FILE_NAMES.DEFAULT})
const keyringFile = makeAppStorage({id: MMKV_FILE_NAMES.KEYRING, encryptionKey: settings.FERNO_KEYRING_FILE_KEY})
const spareFile = makeAppStorage({id: MMKV_FILE_NAMES.KEYRING_SPARE, encryptionKey: settings.FERNO_KEYRING_FILE_KEY})

export const appStorage = defaultFile.storage
export const keyringStorage = keyringFile.storage

const keyringFiles = new KeyringFiles({main: keyringFile, spare: spareFile, defaults: defaultFile})

/** Whether the person had set up the wallet before this run. */
export const IS_BOOTED_USER = keyringFiles.exists()

/**
 * Gives the stored vault, mended and in its place. Call it before the first save. Throws `UnreadableKeyringStateError`
 * when there is a vault that cannot be read: do not start a new one then.
 */
export const normalizeKeyringState = () => keyringFiles.load()

export const saveKeyringState = (state: object) => keyringFiles.save(state)

export function walkThroughMMKVFiles(visitor: (file: FilePaths & {fileBaseName: MMKVFileName}) => void) {
  for (const fileBaseName of Object.values(MMKV_FILE_NAMES)) visitor({fileBaseName, ...filePaths(fileBaseName)})
}

function keepOutOfBackups() {
  const exclude = (path: string) => void iosExcludeFileFromBackup(path).catch(() => {})
  walkThroughMMKVFiles(({filePath, fileExist, crcFilePath, crcFileExist}) => {
    if (fileExist) exclude(filePath)
    if (crcFileExist) exclude(crcFilePath)
  })
}

if (osName() === 'ios') keepOutOfBackups()

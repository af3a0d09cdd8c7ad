import {File, Paths} from 'expo-file-system'
import {createMMKV} from 'react-native-mmkv'
import {diskPath} from '../nativeHelper/diskPath'
import {nativeHelper} from '../nativeHelper/nativeHelper'
import {reportFailure} from './filesError'
import type {FileOptions, FilePaths, KeyValueFile} from './KeyValueFile'

export {onFilesError} from './filesError'
export type {FileOptions, FilePaths, KeyValueFile} from './KeyValueFile'

export async function loadFiles(): Promise<void> {}

export function openFile({id, encryptionKey}: FileOptions): KeyValueFile {
  // Short keys belong to the shorter cipher, which files written with one need for good.
  const encryptionType = encryptionKey && encryptionKey.length > 16 ? 'AES-256' : 'AES-128'
  const file = createMMKV({
    id,
    // The default empties a file whose checksum is wrong, such as after a crash during a write.
    recoveryStrategy: 'recover-on-error',
    ...(encryptionKey && {encryptionKey, encryptionType}),
  })
  return {
    getString: key => file.getString(key),
    getNumber: key => file.getNumber(key),
    set: (key, value) => reportFailure(id, () => file.set(key, value)),
    delete(key) {
      reportFailure(id, () => {
        if (!file.remove(key) && file.contains(key)) throw new Error('the entry is still there')
      })
    },
    getAllKeys: () => file.getAllKeys(),
    clearAll: () => file.clearAll(),
    trim: () => file.trim(),
  }
}

/** A damaged file opens here, with whatever could be read of it. */
export function clearFile(options: FileOptions) {
  openFile(options).clearAll()
}

export function filePaths(id: string): FilePaths {
  const file = new File(Paths.document, 'mmkv', id)
  const crc = new File(Paths.document, 'mmkv', `${id}.crc`)
  return {
    filePath: diskPath(file.uri),
    fileExist: file.exists,
    crcFilePath: diskPath(crc.uri),
    crcFileExist: crc.exists,
  }
}

export function iosExcludeFileFromBackup(filePath: string): Promise<void> {
  return nativeHelper.excludeFileFromBackup(filePath)
}

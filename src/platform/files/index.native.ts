import {File, Paths} from 'expo-file-system'
import {createMMKV} from 'react-native-mmkv'
import {diskPath} from '../nativeHelper/diskPath'
import {nativeHelper} from '../nativeHelper/nativeHelper'
import type {FileOptions, FilePaths, KeyValueFile} from './KeyValueFile'

export type {FileOptions, FilePaths, KeyValueFile} from './KeyValueFile'

export async function loadFiles(): Promise<void> {}

/** A phone writes at once: a failure throws where the value is set. */
export function onFilesError(_listener: (error: Error) => void): () => void {
  return () => {}
}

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
    set: (key, value) => file.set(key, value),
    delete: key => void file.remove(key),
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

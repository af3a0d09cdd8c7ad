import type {FileOptions, FilePaths, KeyValueFile} from './KeyValueFile'
import {type Entries, memoryFile} from './memoryFile'

export type {FileOptions, FilePaths, KeyValueFile} from './KeyValueFile'

const files = new Map<string, {entries: Entries; encryptionKey?: string}>()

/** Reads into memory what cannot be read synchronously later. The entry awaits it before it loads anything else. */
export async function loadFiles(): Promise<void> {}

export function openFile({id, encryptionKey}: FileOptions): KeyValueFile {
  const file = files.get(id) ?? {entries: new Map(), encryptionKey}
  if (file.entries.size && file.encryptionKey !== encryptionKey) throw new Error(`wrong key for the file ${id}`)
  files.set(id, file)
  return memoryFile(file.entries)
}

/** Empties a file, also one that is too damaged to open. */
export function clearFile({id, encryptionKey}: FileOptions) {
  const entries = files.get(id)?.entries ?? new Map()
  entries.clear()
  files.set(id, {entries, encryptionKey})
}

/**
 * Calls the listener when a value that was set could not be kept, such as on a full disk: the person must know.
 * Returns the function that removes the listener.
 */
export function onFilesError(_listener: (error: Error) => void): () => void {
  return () => {}
}

/** Files that live in memory or in a browser have a name but never exist on the disk. */
export function filePaths(id: string): FilePaths {
  return {filePath: id, fileExist: false, crcFilePath: `${id}.crc`, crcFileExist: false}
}

/** iOS: keeps a file out of the device's backups. */
export async function iosExcludeFileFromBackup(_path: string): Promise<void> {}

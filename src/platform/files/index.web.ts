import {clearEncryptedFile, encryptedFile} from './encryptedFile'
import {connectDatabase, type FilesDatabase} from './filesDatabase'
import {filesFailed} from './filesError'
import type {FileOptions, FilePaths, KeyValueFile} from './KeyValueFile'
import {memoryFile} from './memoryFile'

export {onFilesError} from './filesError'
export type {FileOptions, FilePaths, KeyValueFile} from './KeyValueFile'

/** How long a page that is being reloaded may take to let go of the files. It is waited for twice. */
const PATIENCE = 1500

let database: FilesDatabase | undefined
let loading: Promise<void> | undefined

export function loadFiles(): Promise<void> {
  loading ??= readFiles()
  return loading
}

async function readFiles() {
  await holdFiles()
  database = await connectDatabase(filesFailed)
}

/** Encrypted files are small and lie in `localStorage`; the others are in memory and written behind to IndexedDB. */
export function openFile({id, encryptionKey}: FileOptions): KeyValueFile {
  if (encryptionKey) return encryptedFile(id, encryptionKey)
  if (!database) throw new Error(`the file ${id} was opened before loadFiles had finished`)
  const {entriesOf, save} = database
  return memoryFile(entriesOf(id), key => save(id, key))
}

export function clearFile(options: FileOptions) {
  if (options.encryptionKey) clearEncryptedFile(options.id)
  else openFile(options).clearAll()
}

export function filePaths(id: string): FilePaths {
  return {filePath: id, fileExist: false, crcFilePath: `${id}.crc`, crcFileExist: false}
}

export async function iosExcludeFileFromBackup(_path: string): Promise<void> {}

/** Two tabs with a copy of the files in memory would overwrite each other's entries. */
async function holdFiles(): Promise<void> {
  // A page that is busy with its start hears only afterwards that the time is up and that the files are free.
  const isHeld = (await takeLock()) || (await takeLock())
  if (!isHeld) throw new Error('Ferno is open in another tab of this browser')
}

/** The lock ends with the page. */
function takeLock(): Promise<boolean> {
  const signal = AbortSignal.timeout(PATIENCE)
  return new Promise((resolve, reject) => {
    navigator.locks
      .request('ferno.files', {signal}, () => {
        resolve(true)
        return new Promise(() => {})
      })
      .catch(error => (signal.aborted ? resolve(false) : reject(error)))
  })
}

import {clearEncryptedFile, encryptedFile} from './encryptedFile'
import {connectDatabase, type FilesDatabase} from './filesDatabase'
import {filesFailed} from './filesError'
import type {FileOptions, FilePaths, KeyValueFile} from './KeyValueFile'
import {memoryFile} from './memoryFile'

export {onFilesError} from './filesError'
export type {FileOptions, FilePaths, KeyValueFile} from './KeyValueFile'

const LOCK = 'ferno.files'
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
  const request = new AbortController()
  const isHeld = takeLock(request.signal)
  if ((await waitFor(isHeld)) || (await waitFor(isHeld))) return
  request.abort()
  throw new Error('Ferno is open in another tab of this browser')
}

async function waitFor(isHeld: Promise<true>): Promise<boolean> {
  const patience = new Promise<false>(resolve => setTimeout(resolve, PATIENCE, false))
  if (await Promise.race([isHeld, patience])) return true
  // A page that is busy with its start hears late that it has the files, but no later than this answer.
  await navigator.locks.query()
  return Promise.race([isHeld, false])
}

/** The lock ends with the page. */
function takeLock(signal: AbortSignal): Promise<true> {
  return new Promise((resolve, reject) => {
    const hold = () => {
      resolve(true)
      return new Promise(() => {})
    }
    navigator.locks.request(LOCK, {signal}, hold).catch(reject)
  })
}

/*
 * Finds SQLite's files in the browser's private file system and hands files to the person as
 * browser downloads. Size, removal and sharing all go through one search, which matches the path
 * in each file's header; a download goes from the network straight to the person.
 */
import type {Download} from './Download'

export type {DownloadProgress} from './Download'

/** The only files in a browser are those of SQLite. They have random names there, and their path in a header. */
const SQLITE_FOLDER = 'expo-sqlite'
const HEADER_BYTES = 4096

export function cachesFolder(): string {
  return ''
}

export async function fileSize(path: string): Promise<number | null> {
  return (await findFile(path))?.size ?? null
}

/**
 * An absent file counts as removed; one that is found makes the call throw.
 */
export async function removeFile(path: string): Promise<void> {
  if (await findFile(path)) throw new Error('in a browser only SQLite can delete its files')
}

export async function shareFile(path: string): Promise<void> {
  const file = await findFile(path)
  if (!file) throw new Error(`there is no ${path}`)
  save(file, path)
}

export async function downloadFile({url, path, onProgress}: Download): Promise<void> {
  const response = await fetch(url)
  if (!response.ok) throw new Error(`the download failed with status ${response.status}`)
  const file = await response.blob()
  save(file, path)
  onProgress?.({bytesWritten: file.size, totalBytes: file.size})
}

async function findFile(path: string): Promise<Blob | undefined> {
  const root = await navigator.storage.getDirectory()
  // Created if absent, so a browser without a database gives an empty search, not an error.
  const folder = await root.getDirectoryHandle(SQLITE_FOLDER, {create: true})
  for await (const entry of folder.values()) {
    if (entry.kind !== 'file') continue
    const file = await entry.getFile()
    // The path ends at the first zero byte, and the padding after it is dropped.
    const [storedPath = ''] = (await file.slice(0, HEADER_BYTES).text()).split('\0')
    // Size and copy leave the header out: 12288 stored bytes give 8192.
    if (storedPath.endsWith(path)) return file.slice(HEADER_BYTES)
  }
  return undefined
}

/** Into the browser's downloads. */
function save(file: Blob, path: string) {
  const href = URL.createObjectURL(file)
  Object.assign(document.createElement('a'), {href, download: path.split('/').at(-1)}).click()
  URL.revokeObjectURL(href)
}

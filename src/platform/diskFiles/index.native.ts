import {File, Paths} from 'expo-file-system'
import {shareAsync} from 'expo-sharing'
import {diskPath} from '../nativeHelper/diskPath'
import {secureFetch} from '../secureFetch'
import type {Download} from './Download'

export type {DownloadProgress} from './Download'

const DEADLINE_MS = 30_000

const fileAt = (path: string) => new File(`file://${encodeURI(path)}`)

export function cachesFolder(): string {
  return diskPath(Paths.cache.uri)
}

export async function fileSize(path: string): Promise<number | null> {
  const file = fileAt(path)
  return file.exists ? file.size : null
}

export async function removeFile(path: string): Promise<void> {
  const file = fileAt(path)
  if (file.exists) file.delete()
}

/** Other apps can be given only what lies among the documents. */
export async function shareFile(path: string): Promise<void> {
  const file = fileAt(path)
  const copy = new File(Paths.document, file.name)
  if (copy.exists) copy.delete()
  await file.copy(copy)
  await shareAsync(copy.uri)
}

export async function downloadFile({url, path, onProgress}: Download): Promise<void> {
  // The system's download follows redirects wherever they lead. So an address that has one fails here.
  await secureFetch(url, {method: 'HEAD', signal: AbortSignal.timeout(DEADLINE_MS)})
  const file = fileAt(path)
  file.parentDirectory.create({intermediates: true, idempotent: true})
  await removeFile(path)
  await File.createDownloadTask(url, file, {onProgress}).downloadAsync()
}

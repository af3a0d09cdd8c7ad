import {mkdir, rm, stat, writeFile} from 'node:fs/promises'
import {tmpdir} from 'node:os'
import {dirname} from 'node:path'
import type {Download} from './Download'

export type {DownloadProgress} from './Download'

/** For files that the system may delete when it needs the space. */
export function cachesFolder(): string {
  return tmpdir()
}

/** In bytes; null when there is no such file. */
export async function fileSize(path: string): Promise<number | null> {
  return stat(path).then(
    ({size}) => size,
    () => null,
  )
}

/** Nothing happens when there is no such file. */
export async function removeFile(path: string): Promise<void> {
  await rm(path, {force: true})
}

/** Offers a copy of the file to the person, who chooses where it goes. */
export async function shareFile(_path: string): Promise<void> {
  throw new Error('there is no share sheet in Node.js')
}

export async function downloadFile({url, path, onProgress}: Download): Promise<void> {
  const response = await fetch(url)
  if (!response.ok) throw new Error(`the download failed with status ${response.status}`)
  const bytes = new Uint8Array(await response.arrayBuffer())
  await mkdir(dirname(path), {recursive: true})
  await writeFile(path, bytes)
  onProgress?.({bytesWritten: bytes.length, totalBytes: bytes.length})
}

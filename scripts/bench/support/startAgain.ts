/** A process of its own: starts the services on the files from its input, and tells how much JSON they parse. */
import {text} from 'node:stream/consumers'
import {type FileOptions, openFile} from '@/platform/files'

interface StoredFile {
  options: FileOptions
  entries: [key: string, value: string | number][]
}

const files: StoredFile[] = JSON.parse(await text(process.stdin))
for (const {options, entries} of files) {
  for (const [key, value] of entries) openFile(options).set(key, value)
}

let parsed = 0
const {parse} = JSON
JSON.parse = (given: string, ...rest) => {
  parsed += String(given).length
  return parse(given, ...rest)
}
await import('@/core/container')
process.stdout.write(String(parsed), () => process.exit())

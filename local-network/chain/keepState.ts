import {existsSync, mkdirSync, readFileSync, renameSync} from 'node:fs'
import {dirname} from 'node:path'

/** Makes the file ready for a node to keep its chain in. A node refuses to start with half a file. */
export function keepState(file: string): string {
  mkdirSync(dirname(file), {recursive: true})
  if (existsSync(file) && !isWhole(file)) {
    renameSync(file, `${file}.damaged`)
    console.warn(`The chain kept in ${file} is damaged: a new one starts, and the old file is set aside.`)
  }
  return file
}

function isWhole(file: string) {
  try {
    JSON.parse(readFileSync(file, 'utf8'))
    return true
  } catch {
    return false
  }
}

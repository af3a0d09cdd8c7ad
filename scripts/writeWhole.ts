import {existsSync, linkSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync} from 'node:fs'
import {dirname} from 'node:path'

/** Replaces the file at once, and leaves it alone when nothing changed. */
export function writeWhole(path: string, value: unknown) {
  const text = toText(value)
  if (existsSync(path) && readFileSync(path, 'utf8') === text) return
  renameSync(writeAside(path, text), path)
}

/** Makes the file at once, unless it is there: of several processes that make it, the first one counts. */
export function createWhole(path: string, value: unknown) {
  if (existsSync(path)) return
  const aside = writeAside(path, toText(value))
  try {
    linkSync(aside, path)
  } catch (error) {
    if (!existsSync(path)) throw error
  } finally {
    rmSync(aside)
  }
}

const toText = (value: unknown) => `${JSON.stringify(value, null, 2)}\n`

function writeAside(path: string, text: string): string {
  const aside = `${path}.${process.pid}`
  mkdirSync(dirname(path), {recursive: true})
  writeFileSync(aside, text, {mode: 0o600})
  return aside
}

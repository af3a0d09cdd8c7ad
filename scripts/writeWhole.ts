import {existsSync, mkdirSync, readFileSync, renameSync, writeFileSync} from 'node:fs'
import {dirname} from 'node:path'

/** Replaces the file at once, and leaves it alone when nothing changed. */
export function writeWhole(path: string, value: unknown) {
  const text = `${JSON.stringify(value, null, 2)}\n`
  if (existsSync(path) && readFileSync(path, 'utf8') === text) return
  mkdirSync(dirname(path), {recursive: true})
  writeFileSync(`${path}.${process.pid}`, text, {mode: 0o600})
  renameSync(`${path}.${process.pid}`, path)
}

import {existsSync, readFileSync, rmSync} from 'node:fs'
import {writeWhole} from '../writeWhole'

const NOTE = '.local/bundler.json'

interface Note {
  url: string
  pid: number
}

/** Tells shots and tests of this checkout where the bundler is, for as long as this process lives. */
export function announceBundler(url: string) {
  if (findBundler()) return
  writeWhole(NOTE, {url, pid: process.pid} satisfies Note)
  process.on('exit', () => rmSync(NOTE, {force: true}))
}

/** Address of the bundler of a running `npm start`. */
export function findBundler(): string | undefined {
  if (!existsSync(NOTE)) return undefined
  const {url, pid}: Note = JSON.parse(readFileSync(NOTE, 'utf8'))
  return isAlive(pid) ? url : undefined
}

function isAlive(pid: number) {
  try {
    return process.kill(pid, 0)
  } catch {
    return false
  }
}

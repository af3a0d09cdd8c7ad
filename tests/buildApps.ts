import {mkdirSync, mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {exportApp} from '../scripts/exportApp'
import {findBundler} from '../scripts/live/runningBundler'
import {saveLiveBundle} from '../scripts/live/saveLiveBundle'
import {writeSettings} from '../scripts/settings'

const BUILDS = '.local/builds'

/** What tests open: the test roots, and the app as it is released. The live bundle serves as both. */
export default async function buildApps() {
  const folder = await buildRoots()
  if (process.env.FERNO_TEST_BUNDLER) return
  process.env.FERNO_TEST_APP = join(folder, 'app')
  await exportApp({folder: process.env.FERNO_TEST_APP, platform: 'web'})
}

/**
 * Takes the roots from a running `npm start`, unless FERNO_EXPORT asks for a real build. Each run has a folder of its
 * own, which `serveRoot` finds through the environment.
 */
export async function buildRoots() {
  const bundler = process.env.FERNO_EXPORT ? undefined : findBundler()
  writeSettings()
  mkdirSync(BUILDS, {recursive: true})
  const folder = mkdtempSync(join(BUILDS, 'run-'))
  process.on('exit', () => rmSync(folder, {recursive: true, force: true}))
  const roots = join(folder, 'roots')
  Object.assign(process.env, {FERNO_TEST_ROOTS: roots, FERNO_TEST_BUNDLER: bundler ?? ''})
  if (bundler) await saveLiveBundle(bundler, roots)
  else await exportApp({folder: roots, platform: 'web', root: './tests/Root'})
  return folder
}

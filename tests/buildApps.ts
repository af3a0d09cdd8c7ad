import {mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {exportApp} from '../scripts/exportApp'
import {writeSettings} from '../scripts/settings'

/** Builds what the tests open, each run into a folder of its own, so that two runs do not disturb each other. */
export default async function buildApps() {
  writeSettings()
  const folder = mkdtempSync(join('.local', 'browser-tests-'))
  process.env.FERNO_TEST_APP = join(folder, 'app')
  process.env.FERNO_TEST_ROOTS = join(folder, 'roots')
  await exportApp({folder: process.env.FERNO_TEST_APP, platform: 'web'})
  await exportApp({folder: process.env.FERNO_TEST_ROOTS, platform: 'web', root: './tests/Root'})
  return () => rmSync(folder, {recursive: true})
}

import {mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {exportApp} from '../scripts/exportApp'
import {writeSettings} from '../scripts/settings'

/** Builds what the tests open, each run into a folder of its own, so that two runs do not disturb each other. */
export default async function buildApps() {
  writeSettings()
  const folder = mkdtempSync(join('.local', 'browser-tests-'))
  process.env.FERNO_TEST_APP = join(folder, 'app')
  process.env.FERNO_TEST_PLATFORM = join(folder, 'platform')
  process.env.FERNO_TEST_GALLERY = join(folder, 'gallery')
  process.env.FERNO_TEST_DAPPS = join(folder, 'dapps')
  process.env.FERNO_TEST_LOCK = join(folder, 'lock')
  await exportApp({folder: process.env.FERNO_TEST_APP, platform: 'web'})
  await exportApp({folder: process.env.FERNO_TEST_PLATFORM, platform: 'web', root: './tests/platform/Root'})
  await exportApp({
    folder: process.env.FERNO_TEST_GALLERY,
    platform: 'web',
    root: './src/features/testkits/GalleryRoot',
  })
  await exportApp({folder: process.env.FERNO_TEST_DAPPS, platform: 'web', root: './src/features/testkits/DappsRoot'})
  await exportApp({folder: process.env.FERNO_TEST_LOCK, platform: 'web', root: './tests/lock/Root'})
  return () => rmSync(folder, {recursive: true})
}

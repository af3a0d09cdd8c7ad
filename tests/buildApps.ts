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
  await exportApp({folder: process.env.FERNO_TEST_APP, platform: 'web'})
  await exportApp({folder: process.env.FERNO_TEST_PLATFORM, platform: 'web', root: './tests/platform/Root'})
  await exportApp({
    folder: process.env.FERNO_TEST_GALLERY,
    platform: 'web',
    root: './src/features/testkits/GalleryRoot',
  })
  return () => rmSync(folder, {recursive: true})
}

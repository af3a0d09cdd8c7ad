import {mkdirSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {afterAll, beforeAll} from 'vitest'
import {run} from '../../scripts/run'

export type Platform = 'android' | 'ios'

/** Path of a release bundle for the tests of one file. A development one would want the bundler's sockets. */
export function bundleFor(platform: Platform): string {
  const folder = join('.local/builds', `${platform}-${process.pid}`)
  const file = join(folder, 'bundle.js')
  const command = `export:embed --platform ${platform} --dev false --minify false --entry-file index.ts --bundle-output`
  // The tests' wallets end with the tests, so they may have the keys of this checkout.
  const env = {EXPO_NO_TELEMETRY: '1', NODE_ENV: 'production', FERNO_TRIAL: '1'}
  beforeAll(async () => {
    mkdirSync(folder, {recursive: true})
    const code = await run('expo', [...command.split(' '), file], {env})
    if (code !== 0) throw new Error(`the ${platform} build failed`)
  })
  afterAll(() => rmSync(folder, {recursive: true}))
  return file
}

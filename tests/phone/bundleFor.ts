import {mkdirSync, mkdtempSync, rmSync} from 'node:fs'
import {join} from 'node:path'
import {onTestFinished} from 'vitest'
import {run} from '../../scripts/run'

const BUILDS = '.local/builds'

/** Path of a release bundle, which lasts as long as the test. A development one would want the bundler's sockets. */
export async function bundleFor(platform: 'android' | 'ios'): Promise<string> {
  mkdirSync(BUILDS, {recursive: true})
  const folder = mkdtempSync(join(BUILDS, `${platform}-`))
  onTestFinished(() => rmSync(folder, {recursive: true}))
  const file = join(folder, 'bundle.js')
  const command = `export:embed --platform ${platform} --dev false --minify false --entry-file index.ts --bundle-output`
  // The tests' wallets end with the tests, so they may have the keys of this checkout.
  const env = {EXPO_NO_TELEMETRY: '1', NODE_ENV: 'production', FERNO_TRIAL: '1'}
  const code = await run('expo', [...command.split(' '), file], {env})
  if (code !== 0) throw new Error(`the ${platform} build failed`)
  return file
}

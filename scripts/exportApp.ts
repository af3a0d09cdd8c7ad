import {run} from './run'

interface Options {
  folder: string
  platform: 'web' | 'all'
  /** Module, as seen from the project's folder, whose `Root` takes the place of the app's. */
  root?: string
}

export async function exportApp({folder, platform, root = ''}: Options): Promise<void> {
  const code = await run('expo', ['export', '--platform', platform, '--output-dir', folder], {
    env: {EXPO_NO_TELEMETRY: '1', CI: '1', FERNO_ROOT: root},
  })
  if (code !== 0) throw new Error(`the ${platform} build failed`)
}

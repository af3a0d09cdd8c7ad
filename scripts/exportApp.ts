import {readFileSync, writeFileSync} from 'node:fs'
import {join} from 'node:path'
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
  if (!root) putEntryFirst(join(folder, 'index.html'))
}

/**
 * The bundler puts what the later files share before the entry. That is by far the longest script, and the entry needs
 * nothing of it: React gets ready while it is read. `launchProperties` waits for both.
 */
function putEntryFirst(page: string) {
  const html = readFileSync(page, 'utf8')
  writeFileSync(page, html.replace(/(<script [^>]*\/__common-[^>]*><\/script>)(<script [^>]*><\/script>)/, '$2$1'))
}

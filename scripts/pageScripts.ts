/** Bundles the scripts that the wallet runs inside web pages into texts, in a file that git ignores. */
import {basename} from 'node:path'
import {buildSync} from 'esbuild'
import {writeWhole} from './writeWhole'

const FOLDER = 'src/core/provider/inpage'
const SCRIPTS = [
  'InpageBridgeWeb3',
  'SPA_urlChangeListener',
  'JS_WINDOW_INFORMATION',
  'JS_DESELECT_TEXT',
  'PATCH_ANCHOR_TARGET',
]

export function writePageScripts(): void {
  const {outputFiles} = buildSync({
    entryPoints: SCRIPTS.map(name => `${FOLDER}/page/${name}.ts`),
    outdir: FOLDER,
    bundle: true,
    minify: true,
    write: false,
    // Web views of phones that are not kept up to date.
    target: ['chrome90', 'safari16'],
  })
  const texts = outputFiles.map(({path, text}) => [basename(path, '.js'), text.trim()])
  writeWhole(`${FOLDER}/pageScripts.json`, Object.fromEntries(texts))
}

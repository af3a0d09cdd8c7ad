/** `npm run build`: the browser app and the bundles of both phones. `--release` takes its settings from the environment. */
import {exportApp} from './exportApp'
import {writeSettings} from './settings'

writeSettings({release: process.argv.includes('--release')})
await exportApp({folder: 'dist', platform: 'all'})

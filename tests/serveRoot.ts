import {serveApp} from '../scripts/serveApp'
import type {Settings} from '../scripts/settings'
import type {TestRoot} from './Root'

/** Serves one of the roots of Root.tsx. Where the app was built on its own, "app" is that build. */
export function serveRoot(root: TestRoot, settings?: Partial<Settings>) {
  const {FERNO_TEST_APP, FERNO_TEST_ROOTS = '', FERNO_TEST_BUNDLER} = process.env
  return serveApp({
    folder: (root === 'app' && FERNO_TEST_APP) || FERNO_TEST_ROOTS,
    port: 0,
    settings,
    script: `globalThis.fernoTestRoot = '${root}'`,
    bundler: FERNO_TEST_BUNDLER,
  })
}

import {serveApp} from '../scripts/serveApp'
import type {Settings} from '../scripts/settings'
import type {TestRoot} from './Root'

/** Serves one of the roots of Root.tsx. */
export function serveRoot(root: TestRoot, settings?: Partial<Settings>) {
  return serveApp({
    folder: process.env.FERNO_TEST_ROOTS ?? '',
    port: 0,
    settings,
    script: `globalThis.fernoTestRoot = '${root}'`,
  })
}

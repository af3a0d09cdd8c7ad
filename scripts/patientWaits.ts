/** Waits for a condition give up after one second by default, which a busy machine can take for a single step. */
import {vi} from 'vitest'

const PATIENCE = 15_000

const {waitFor} = vi
vi.waitFor = (condition, options) =>
  waitFor(condition, typeof options === 'number' ? options : {timeout: PATIENCE, ...options})

if ('document' in globalThis) {
  const {configure} = await import('@testing-library/react')
  configure({asyncUtilTimeout: PATIENCE})
}

/** A hook that stays mounted goes on drawing, and on a busy machine it does so after its test file's window is gone. */
import {afterEach} from 'vitest'

if ('document' in globalThis) {
  const {cleanup} = await import('@testing-library/react')
  afterEach(cleanup)
}

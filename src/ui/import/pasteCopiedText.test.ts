/*
 * Checks that a paste whose visit ends while the clipboard is being read neither hands over the
 * text nor clears it.
 */
import {expect, it, vi} from 'vitest'
import {copyText, readCopiedText} from '@/platform/clipboard'
import {pasteCopiedText} from './pasteCopiedText'

vi.mock('../toast/toast', () => ({toast: {error: vi.fn()}}))

// `pasteCopiedText` runs up to its first `await` before `abort` is called, so the abort falls
// between the start of the read and its result.
it('leaves the clipboard as it is when the person has gone before the system let the app read it', async () => {
  await copyText('the only copy')
  const onPaste = vi.fn()
  const visit = new AbortController()
  const pasting = pasteCopiedText(onPaste, visit.signal)
  visit.abort()
  await pasting
  expect(onPaste).not.toHaveBeenCalled()
  expect(await readCopiedText()).toBe('the only copy')
})

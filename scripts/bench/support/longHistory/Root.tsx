/*
 * Awaits loadFiles, imports the history and fills its cache, in that order, and renders nothing
 * until then.
 */
import {lazy, Suspense} from 'react'
import {loadFiles} from '@/platform/files'

const LongHistory = lazy(async () => {
  await loadFiles()
  const history = await import('./LongHistory')
  await history.fillCache()
  return history
})

export function Root() {
  return (
    <Suspense fallback={null}>
      <LongHistory />
    </Suspense>
  )
}

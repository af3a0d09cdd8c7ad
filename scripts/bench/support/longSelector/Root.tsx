/*
 * Awaits loadFiles before it imports the selector, and renders nothing until both are done.
 */
import {lazy, Suspense} from 'react'
import {loadFiles} from '@/platform/files'

const LongSelector = lazy(async () => {
  await loadFiles()
  return import('./LongSelector')
})

export function Root() {
  return (
    <Suspense fallback={null}>
      <LongSelector />
    </Suspense>
  )
}

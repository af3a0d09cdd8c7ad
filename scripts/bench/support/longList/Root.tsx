/*
 * Awaits loadFiles before it imports the list, and renders nothing until both are done.
 */
import {lazy, Suspense} from 'react'
import {loadFiles} from '@/platform/files'

const LongList = lazy(async () => {
  await loadFiles()
  return import('./LongList')
})

export function Root() {
  return (
    <Suspense fallback={null}>
      <LongList />
    </Suspense>
  )
}

import {lazy, Suspense} from 'react'

const ROOTS = {
  dapps: () => import('./dapps/Root'),
  gallery: () => import('@/features/testkits/gallery/Root'),
  lock: () => import('./lock/Root'),
  platform: () => import('./platform/Root'),
}

export type TestRoot = keyof typeof ROOTS

declare global {
  /** Which one this page shows; the server of the page says so. */
  var fernoTestRoot: TestRoot
}

const Chosen = lazy(async () => ({default: (await ROOTS[globalThis.fernoTestRoot]()).Root}))

/** Takes the place of the app's root: one build holds everything that tests open besides the app. */
export function Root() {
  return (
    <Suspense fallback={null}>
      <Chosen />
    </Suspense>
  )
}

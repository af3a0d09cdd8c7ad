import {type ComponentType, lazy, Suspense} from 'react'
import {hideSplash} from '@/platform/splash'

const ROOTS = {
  app: () => import('@/app/Root'),
  gallery: () => import('@/features/testkits/gallery/Root'),
  lock: () => import('./lock/Root'),
  platform: () => import('./platform/Root'),
  wallet: () => import('./wallet/page/Root').then(it => it.prepareRoot()),
}

export type TestRoot = keyof typeof ROOTS

declare global {
  /** Which one this page shows; the server of the page says so. */
  var fernoTestRoot: TestRoot
}

const Chosen = lazy<ComponentType>(async () => {
  try {
    return {default: (await ROOTS[globalThis.fernoTestRoot]()).Root}
  } catch (error) {
    console.error(error)
    return {default: () => <p role="alert">{String(error)}</p>}
  } finally {
    // The other roots leave the start picture standing.
    hideSplash()
  }
})

/** Takes the place of the app's root: one build holds everything that tests open besides the app. */
export function Root() {
  return (
    <Suspense fallback={null}>
      <Chosen />
    </Suspense>
  )
}

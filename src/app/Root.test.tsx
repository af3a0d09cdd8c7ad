// @vitest-environment happy-dom
import {cleanup, render, waitFor} from '@testing-library/react'
import {afterEach, expect, it, vi} from 'vitest'
import type {LaunchProperties} from '@/platform/launch'

// A phone whose keychain fails. The app behind the root only tells what it found when it was loaded.
vi.mock('react-native', () => ({View: 'div', Text: 'span'}))
vi.mock('react-native-keychain', () => ({getGenericPassword: () => Promise.reject(new Error('Keystore is busy'))}))
vi.mock('react-native-quick-crypto', () => ({getRandomValues: vi.fn(), subtle: {}}))
// The test is about the phone's start, so Root gets the native modules, which in turn meet the
// mocked libraries above.
vi.mock('@/platform/crypto', () => import('@/platform/crypto/index.native'))
vi.mock('@/platform/launch', () => import('@/platform/launch/index.native'))
vi.mock('./fontsLoaded', () => ({}))
vi.mock('./boot', () => {
  // Read when boot is loaded, not when App is drawn, so it tells whether the random values came
  // first.
  const found = typeof globalThis.crypto?.getRandomValues
  return {App: ({vorrinCode}: LaunchProperties) => `salt: ${vorrinCode}, random values: ${found}`}
})

afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
})

it('starts a phone whose keychain fails, and has random values ready before the services load', async () => {
  // Takes away the test runtime's own crypto, so that 'function' can only come from Root's start.
  vi.stubGlobal('crypto', undefined)
  vi.stubGlobal('__prefetchImport', () => {})
  // Imported here because Root starts the app as it loads: a static import would run before the
  // stubs are set.
  const {Root} = await import('./Root')
  const {container} = render(<Root />)
  await waitFor(() => expect(container.textContent).toBe('salt: null, random values: function'))
})

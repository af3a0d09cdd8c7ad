/*
 * Checks that the launch on a phone gets by with a keychain that rejects, stores nothing or stays
 * silent. Only the native libraries are mocked, so the real `inTime` is tested along with its
 * callers.
 */
import {afterEach, expect, it, vi} from 'vitest'
import {supportedBiometryType} from '../keychain/index.native'
import {launchProperties} from './index.native'

/**
 * Hoisted because `vi.mock` runs before the imports, when an ordinary constant would not be set
 * yet.
 */
const keychain = vi.hoisted(() => ({
  ACCESS_CONTROL: {},
  ACCESSIBLE: {},
  ERROR_CODE: {},
  getGenericPassword: vi.fn(),
  setGenericPassword: vi.fn(),
  getSupportedBiometryType: vi.fn(),
}))
vi.mock('react-native-keychain', () => keychain)
vi.mock('expo-secure-store', () => ({}))

// Runs after a failed test too, so fake timers do not leak into the next one.
afterEach(() => void vi.useRealTimers())

it('launches a phone without a salt when its keychain fails, and never replaces one that it could not read', async () => {
  const failure = new Error('Keystore is busy')
  keychain.getGenericPassword.mockRejectedValue(failure)
  expect(await launchProperties()).toEqual({vorrinCode: null, keychainFailure: failure})
  expect(keychain.setGenericPassword).not.toHaveBeenCalled()

  // False means that no salt exists yet. One is made, but storing it fails as well.
  keychain.getGenericPassword.mockResolvedValue(false)
  keychain.setGenericPassword.mockResolvedValue(false)
  expect(await launchProperties()).toMatchObject({vorrinCode: null})
})

it('keeps nobody waiting at the start for a keychain that never answers', async () => {
  vi.useFakeTimers()
  const silence = new Promise(() => {})
  keychain.getGenericPassword.mockReturnValue(silence)
  keychain.getSupportedBiometryType.mockReturnValue(silence)
  const launched = vi.fn()
  const refused = vi.fn()
  launchProperties().then(launched)
  supportedBiometryType().catch(refused)
  // Exactly the patience of `inTime`. The async form also lets the promises settle.
  await vi.advanceTimersByTimeAsync(10_000)
  expect(launched).toHaveBeenCalledWith({vorrinCode: null, keychainFailure: expect.any(Error)})
  expect(refused).toHaveBeenCalledOnce()
})

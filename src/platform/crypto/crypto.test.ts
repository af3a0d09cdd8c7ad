import {randomFillSync} from 'node:crypto'
import {afterEach, expect, it, vi} from 'vitest'
import {provideGlobalRandomValues} from './index.native'

const native = vi.hoisted(() => ({getRandomValues: vi.fn(), subtle: {}}))
vi.mock('react-native-quick-crypto', () => native)

afterEach(() => vi.unstubAllGlobals())

it('lets the curve library blind secret keys on a phone', async () => {
  vi.stubGlobal('crypto', undefined)
  native.getRandomValues.mockImplementation(bytes => randomFillSync(bytes))
  provideGlobalRandomValues()
  const {secp256k1} = await import('@noble/curves/secp256k1.js')
  native.getRandomValues.mockClear()
  secp256k1.getPublicKey(new Uint8Array(32).fill(1))
  expect(native.getRandomValues).toHaveBeenCalled()
})

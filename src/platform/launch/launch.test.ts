import {expect, it, vi} from 'vitest'
import {launchProperties} from './index.native'

const keychain = vi.hoisted(() => ({ACCESSIBLE: {}, getGenericPassword: vi.fn(), setGenericPassword: vi.fn()}))
vi.mock('react-native-keychain', () => keychain)

it('launches a phone without a salt when its keychain fails, and never replaces one that it could not read', async () => {
  const failure = new Error('Keystore is busy')
  keychain.getGenericPassword.mockRejectedValue(failure)
  expect(await launchProperties()).toEqual({vorrinCode: null, keychainFailure: failure})
  expect(keychain.setGenericPassword).not.toHaveBeenCalled()

  keychain.getGenericPassword.mockResolvedValue(false)
  keychain.setGenericPassword.mockResolvedValue(false)
  expect(await launchProperties()).toMatchObject({vorrinCode: null})
})

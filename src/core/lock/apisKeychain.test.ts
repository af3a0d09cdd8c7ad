/*
 * Checks the copy of the wallet password that is kept behind biometrics: storing, reading,
 * checking against the vault and removing it. The tests run against a pretended platform whose
 * biometric answer they set, and look at the stored item directly as well as through the API. A
 * second start over the same data plays the next run of the app, where the salt has to be handed
 * over again.
 */
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {deleteKeychainItem, pretendBiometry, readKeychainItem} from '@/platform/keychain'
import {pretendOs} from '@/platform/os'
import {KEYCHAIN_AUTH_TYPES, RequestGenericPurpose} from './keychain/keychainTypes'
import {parseKeychainError} from './keychain/parseKeychainError'
import {switchBiometrics} from './keychain/switchBiometrics'
import {PASSWORD, readyKeychain, startKeychain} from './testKeychain'

beforeEach(() => pretendBiometry({type: 'Fingerprint', answer: 'accept'}))
// The keychain item outlives a test, so it is deleted here; otherwise the next test would begin
// with a copy already stored.
afterEach(async () => {
  vi.useRealTimers()
  await deleteKeychainItem('app.ferno.password')
})

const {DECRYPT_PWD} = RequestGenericPurpose

/**
 * Reads past the API under test, so that a test can tell a deleted copy from one that is merely
 * switched off. The read needs an accepting biometric answer.
 */
const stored = () => readKeychainItem('app.ferno.password', 'biometrics', {title: '', description: '', cancel: ''})

it('waits for the salt, keeps the first one and never stores the password as it is', async () => {
  const {keychain, start} = await startKeychain()
  // Not awaited yet: the call has to wait for the instance made on the next line, and awaiting it
  // here would never get that far.
  const storing = keychain.setGenericPassword(PASSWORD)
  const first = keychain.makeSecureKeyChainInstance({salt: 'salt'})
  expect(keychain.makeSecureKeyChainInstance({salt: 'other'})).toBe(first)
  await storing
  expect(JSON.stringify(await stored())).not.toContain(PASSWORD)
  // The closing quote makes this catch both a property named salt and a text value ending in it
  // when the instance is serialized.
  expect(JSON.stringify(first)).not.toContain('salt"')

  // The next process.
  const next = start()
  next.makeSecureKeyChainInstance({salt: 'salt'})
  expect(next.isAuthenticatedByBiometrics()).toBe(true)
  const onPlainPassword = vi.fn()
  // The password reaches the caller through onPlainPassword alone; toEqual would fail if the
  // result carried it in a further field.
  expect(await next.requestGenericPassword({purpose: DECRYPT_PWD, onPlainPassword})).toEqual({
    service: 'app.ferno.password',
    username: 'ravovozevov-user',
    actionSuccess: true,
  })
  expect(onPlainPassword).toHaveBeenCalledExactlyOnceWith(PASSWORD)
})

it('tells whether the copy still opens the vault', async () => {
  const {lock, keychain} = await readyKeychain()
  expect(await keychain.requestGenericPassword()).toBeNull()
  await keychain.setGenericPassword(PASSWORD)
  expect(await keychain.requestGenericPassword()).toMatchObject({actionSuccess: true})
  // The vault gets a new password while the copy keeps the old one, so the next request still
  // reads the copy but reports actionSuccess false.
  await lock.updateWalletPassword(PASSWORD, 'another')
  expect(await keychain.requestGenericPassword()).toMatchObject({actionSuccess: false})
})

it('has biometrics off once the phone has deleted the copy, as after a new face', async () => {
  const {keychain} = await readyKeychain()
  await keychain.setGenericPassword(PASSWORD)
  await deleteKeychainItem('app.ferno.password')
  expect(await keychain.requestGenericPassword()).toBeNull()
  expect(keychain.isAuthenticatedByBiometrics()).toBe(false)
})

it('records no time when the caller refuses the password', async () => {
  const {lock, keychain} = await readyKeychain()
  await keychain.setGenericPassword(PASSWORD)
  const before = lock.getAuthenticatedTime()
  // Only the date is faked, so real timers keep running. The 5 seconds make a wrongly recorded
  // time differ from the earlier one.
  vi.useFakeTimers({toFake: ['Date'], now: before + 5000})
  const refuse = () => Promise.reject('no')
  const request = keychain.requestGenericPassword({purpose: DECRYPT_PWD, onPlainPassword: refuse})
  // The caller refused with a bare string; it comes out as an Error with that text.
  await expect(request).rejects.toThrow(new Error('no'))
  expect(lock.getAuthenticatedTime()).toBe(before)
})

it('removes the copy when it goes back to typed passwords, also after a wrong one', async () => {
  const {lock, keychain} = await readyKeychain()
  await keychain.setGenericPassword(PASSWORD)
  // The two halves are reported apart: the wrong password leaves the wallet password in place, yet
  // the biometric copy is gone.
  expect(await keychain.clearApplicationPassword('wrong')).toEqual({
    clearCustomPasswordError: 'Current password is incorrect',
    clearGenericPasswordSuccess: true,
  })
  expect([await stored(), keychain.isAuthenticatedByBiometrics()]).toEqual([null, false])

  await keychain.setGenericPassword(PASSWORD)
  await keychain.setGenericPassword(PASSWORD, KEYCHAIN_AUTH_TYPES.APPLICATION_PASSWORD)
  expect([await stored(), keychain.isAuthenticatedByBiometrics()]).toEqual([null, false])
  expect((await keychain.clearApplicationPassword(PASSWORD)).clearCustomPasswordError).toBe('')
  expect((await lock.getFernoLockInfo()).isUseBuiltInPwd).toBe(true)
})

// Codes 13 and 10 and the message Cancel count as a cancellation. The system message is trimmed
// and stops before a second "msg:", so the fourth case keeps just "Too many attempts."
it.each([
  [new Error('code: 13, msg: Cancel'), true, 'Cancel'],
  ['code: 10', true, ''],
  ['msg: Cancel', true, 'Cancel'],
  [new Error('code: 7, msg:  Too many attempts. msg: again'), false, 'Too many attempts.'],
  [undefined, false, ''],
])('reads the error %s', (error, isCancelledByUser, sysMessage) => {
  expect(parseKeychainError(error)).toEqual({isCancelledByUser, sysMessage})
})

// The result is null or the text of the failure. A stale password gives no text, but biometrics
// end up off all the same.
it.each([
  {os: 'android', answer: 'accept', password: PASSWORD, failure: null, isOn: true},
  {os: 'ios', answer: 'accept', password: 'stale', failure: null, isOn: false},
  {os: 'android', answer: 'cancel', password: PASSWORD, failure: 'Cancel', isOn: false},
  {os: 'android', answer: 'fail', password: PASSWORD, failure: 'Too many attempts. Try again later.', isOn: false},
  // Switching off never asks.
  {os: 'android', answer: 'fail', password: null, failure: null, isOn: false},
] as const)('switches biometrics: $password, $answer', async ({os, answer, password, failure, isOn}) => {
  pretendOs(os)
  const {keychain} = await readyKeychain()
  // An older copy is in place first, so every case that ends with biometrics off also proves that
  // this copy was removed.
  await keychain.setGenericPassword('an old copy')
  pretendBiometry({answer})
  expect(await switchBiometrics(keychain, password)).toBe(failure)
  // stored() would itself be refused under the answers cancel and fail, so the platform accepts
  // again before the check.
  pretendBiometry({answer: 'accept'})
  expect([keychain.isAuthenticatedByBiometrics(), (await stored()) !== null]).toEqual([isOn, isOn])
})

it('has biometrics off in a run without a salt, and on again in the next one', async () => {
  const {keychain, start} = await readyKeychain()
  await keychain.setGenericPassword(PASSWORD)

  const without = start()
  without.makeSecureKeyChainInstance({salt: null})
  expect([without.isAuthenticatedByBiometrics(), await without.getSupportedBiometryType()]).toEqual([false, null])
  // Without a salt the request rejects, whereas a missing copy gives null.
  await expect(without.requestGenericPassword()).rejects.toThrow('not available')

  const next = start()
  next.makeSecureKeyChainInstance({salt: 'salt'})
  expect(next.isAuthenticatedByBiometrics()).toBe(true)
  // The run without a salt has left the stored copy and the setting alone, so a salt is enough to
  // use them again.
  expect(await next.requestGenericPassword()).toMatchObject({actionSuccess: true})
})

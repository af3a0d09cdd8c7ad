import {beforeEach, expect, it, vi} from 'vitest'
import {pretendAppState} from '@/platform/appState'
import {readKeychainItem, storeKeychainItem} from '@/platform/keychain'
import {pretendOs} from '@/platform/os'
import {switchBiometrics} from './keychain/switchBiometrics'
import {PASSWORD, readyKeychain} from './testKeychain'

const SERVICE = 'app.ferno.password'

/** Both libraries that keep secrets on a phone, and what the person meets. */
const phone = vi.hoisted(() => ({
  keychain: new Map<string, {username: string; password: string; accessControl?: string}>(),
  secureStore: new Map<string, string>(),
  questions: 0,
  refusal: '',
  // Counts before it refuses, so a refused question is counted too. The cause stands behind a
  // wrapper line, which the code under test has to strip.
  ask() {
    phone.questions++
    if (phone.refusal) throw new Error(`The call was rejected.\n→ Caused by: ${phone.refusal}`)
  },
}))

vi.mock('@/platform/keychain', () => import('@/platform/keychain/index.native'))
vi.mock('react-native-keychain', () => ({
  ACCESS_CONTROL: {BIOMETRY_CURRENT_SET: 'BiometryCurrentSet'},
  ACCESSIBLE: {},
  ERROR_CODE: {},
  setGenericPassword: async (username: string, password: string, options: {service: string; accessControl: string}) =>
    phone.keychain.set(options.service, {username, password, accessControl: options.accessControl}),
  // Asks only if there is an item, so a look into an empty keychain leaves the count alone.
  async getGenericPassword({service}: {service: string}) {
    const item = phone.keychain.get(service)
    if (item) phone.ask()
    return item ?? false
  },
  resetGenericPassword: async ({service}: {service: string}) => phone.keychain.delete(service),
}))
vi.mock('expo-secure-store', () => ({
  // The question comes before the write: a refusal throws here and nothing is stored.
  async setItemAsync(key: string, value: string, options: {requireAuthentication?: boolean}) {
    if (options.requireAuthentication) phone.ask()
    phone.secureStore.set(key, value)
  },
  async getItemAsync(key: string) {
    if (phone.secureStore.has(key)) phone.ask()
    return phone.secureStore.get(key) ?? null
  },
  deleteItemAsync: async (key: string) => void phone.secureStore.delete(key),
}))

beforeEach(() => {
  phone.keychain.clear()
  phone.secureStore.clear()
  // Changes the object in place, because the mocked libraries hold on to this very one.
  Object.assign(phone, {questions: 0, refusal: ''})
  pretendOs('android')
})

it.each(['android', 'ios'] as const)('only the enrolled biometrics open the copy on %s', async os => {
  pretendOs(os)
  const {keychain} = await readyKeychain()
  expect(await switchBiometrics(keychain, PASSWORD)).toBeNull()
  expect(phone.questions).toBe(1)
  // The other library's key would open to Android's PIN, and to fingers that are added later.
  const accessControls = [...phone.keychain.values()].map(item => item.accessControl)
  // iOS keeps the copy in the keychain, bound to the present set of biometrics; Android keeps it
  // in the secure store and leaves the keychain empty.
  expect([accessControls, phone.secureStore.size]).toEqual(os === 'ios' ? [['BiometryCurrentSet'], 0] : [[], 1])
  expect(await keychain.requestGenericPassword()).toMatchObject({actionSuccess: true})
  expect(phone.questions).toBe(2)
})

it('the copy that an earlier version left on Android is deleted, and opens nothing', async () => {
  const {keychain} = await readyKeychain()
  await switchBiometrics(keychain, PASSWORD)
  phone.secureStore.clear()
  phone.keychain.set(SERVICE, {username: 'me', password: 'encrypted'})
  expect(keychain.isAuthenticatedByBiometrics()).toBe(true)
  expect(await keychain.requestGenericPassword()).toBeNull()
  // The one question is from switching on. Reading the old item would have made it two, so it was
  // deleted unread, and biometrics count as off afterwards.
  expect([phone.keychain.size, phone.questions, keychain.isAuthenticatedByBiometrics()]).toEqual([0, 1, false])
})

it.each([
  ['User canceled the authentication. Cancel', {isCancelledByUser: true, sysMessage: 'Cancel'}],
  [
    'Lockout. Too many attempts. Try again later.',
    {isCancelledByUser: false, sysMessage: 'Too many attempts. Try again later.'},
  ],
])('Android’s refusal reads well: %s', async (refusal, told) => {
  const {keychain} = await readyKeychain()
  await switchBiometrics(keychain, PASSWORD)
  phone.refusal = `Could not Authenticate the user: ${refusal}`
  expect(await keychain.requestGenericPassword().catch(keychain.parseKeychainError)).toEqual(told)
  // Switching resolves to the message where reading rejects. The copy from the first switch is
  // gone as well, so biometrics are off after the refusal.
  expect(await switchBiometrics(keychain, PASSWORD)).toBe(told.sysMessage)
  expect(keychain.isAuthenticatedByBiometrics()).toBe(false)
})

it('Android’s question waits for whoever has left the app: put out of sight, it would never be answered', async () => {
  const prompt = {title: 'Unlock', description: '', cancel: ''}
  const item = {service: SERVICE, username: 'me', password: 'encrypted'}
  // Storing has to come first: the fake asks on a read only when the item exists.
  for (const ask of [
    () => storeKeychainItem({...item, access: 'biometrics', prompt}),
    () => readKeychainItem(SERVICE, 'biometrics', prompt),
  ]) {
    phone.questions = 0
    pretendAppState('background')
    const answer = ask()
    expect(phone.questions).toBe(0)
    pretendAppState('active')
    await answer
    expect(phone.questions).toBe(1)
  }
})

it('keeps no copy of an older password while it asks for the finger that a new one needs', async () => {
  const {keychain} = await readyKeychain()
  await switchBiometrics(keychain, PASSWORD)
  phone.keychain.set(SERVICE, {username: 'me', password: 'of an earlier version'})
  // The app may be ended under the question.
  pretendAppState('background')
  const switched = switchBiometrics(keychain, 'a new password')
  // The background state holds the question open, which lets the test look at the stores in
  // between. Both copies must be gone by then, the planted one included. The deletion takes a few
  // asynchronous steps, hence the poll.
  await expect.poll(() => [phone.secureStore.size, phone.keychain.size]).toEqual([0, 0])
  expect(keychain.isAuthenticatedByBiometrics()).toBe(false)
  pretendAppState('active')
  expect(await switched).toBeNull()
  expect(keychain.isAuthenticatedByBiometrics()).toBe(true)
})

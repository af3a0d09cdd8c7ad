/*
 * Drives the OneKey API, its keyring and the event binding together against a simulated device.
 * One address is imported from the standard wallet before the tests, which then sign with it.
 * Before each test the device is switched on and unlocked, with its own seed and no passphrase.
 */
import {afterEach, beforeAll, beforeEach, expect, it, onTestFinished, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {apisAppWin2024} from '@/core/foundation/sheets/globalSheets2024'
import {PIN_ON_DEVICE} from '@/platform/onekey/OneKeySdk'
import {simulatedOneKey as device} from '@/platform/onekey/simulatedOneKey'
import {answeredOn, keyOf, PAYMENT, REQUESTS, untilAsked} from '../testRequests'
import {apiOneKey, initOneKeyKeyring} from './apiOneKey'
import {bindOneKeyEvents} from './bindOneKeyEvents'
import {describeOneKeyFailure} from './oneKeyErrors'

const CONNECT_ID = 'simulated-onekey'
/**
 * The path ends in the index that is imported below, so this key and `address` belong together.
 */
const sameKey = keyOf(device, "m/44'/60'/0'/0/2")
let address: string

const pay = async (from = address) => (await initOneKeyKeyring()).signTransaction(from, PAYMENT)

beforeAll(async () => {
  await keyringService.boot('password')
  await apiOneKey.setDeviceConnectId(CONNECT_ID)
  address = await apiOneKey.importAddress(2)
  // Vitest runs a function returned from `beforeAll` as teardown, so the listeners stay for all
  // tests and then go.
  return bindOneKeyEvents()
})
beforeEach(() => {
  device.set({isOn: true, isLocked: false, hasOtherSeed: false})
  device.setUsesPassphrase(false)
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
})

it.each(REQUESTS)('signs %s as the key itself would', async (_, sign) => {
  const signing = sign(await initOneKeyKeyring(), address)
  expect(await answeredOn(device, signing)).toEqual(await sign(sameKey, address))
})

it('neither asks a device with another seed, nor binds the address to it', async () => {
  device.set({hasOtherSeed: true})
  await expect(pay()).rejects.toThrow('does not belong')
  await expect(apiOneKey.fixConnectId(address, CONNECT_ID)).rejects.toThrow('does not belong')
  await expect(apiOneKey.fixConnectId(address, 'another')).rejects.toThrow("Can't reach your OneKey")
  // Both attempts to rebind failed, so the address is still bound to the first device.
  expect(await apiOneKey.isConnected(address)).toEqual([true, CONNECT_ID])
})

it('keeps a hidden wallet and the standard one apart, also after a lock', async () => {
  device.setUsesPassphrase(true)
  // Choosing the device again drops the cached key. Otherwise the import would derive from the
  // standard wallet and give the known address.
  await apiOneKey.setDeviceConnectId(CONNECT_ID)
  const hidden = await answeredOn(device, apiOneKey.importAddress(2))
  expect(hidden).not.toBe(address)

  // The wallet of each address must survive the lock, or the payments below would open the wrong
  // one.
  await keyringService.setLocked()
  await keyringService.submitPassword('password')
  for (const from of [hidden, address]) await answeredOn(device, pay(from))
  device.setUsesPassphrase(false)
  expect(await pay(hidden).catch(describeOneKeyFailure)).toContain('needs the passphrase')
})

it('leaves the PIN to the device, and cancels its call only when the person closes the prompt', async () => {
  const sheets = apisAppWin2024.globalSheetModalEvents
  const open = new Set<string>()
  // Plays the host of the sheets: a removed sheet is reported as dismissed, but only if it was
  // open.
  sheets.on('CREATE', id => open.add(id)).on('REMOVE', id => open.delete(id) && sheets.emit('DISMISS', id))
  onTestFinished(() => void sheets.removeAllListeners('CREATE').removeAllListeners('REMOVE'))
  const [answer, cancel] = [vi.spyOn(device.sdk, 'uiResponse'), vi.spyOn(device.sdk, 'cancel')]
  device.set({isLocked: true})

  const abandoned = pay().catch(describeOneKeyFailure)
  await untilAsked(device)
  expect(answer).toHaveBeenCalledExactlyOnceWith({type: 'ui-receive_pin', payload: PIN_ON_DEVICE})
  // A dismissal with a foreign id must not cancel the call.
  sheets.emit('DISMISS', 'another sheet')
  // Stands for the person closing the prompt: the removal leads to a dismissal, and that to the
  // cancel.
  await apisAppWin2024.removeGlobalBottomSheetModal([...open][0])
  expect(await abandoned).toContain('was cancelled')

  const paid = pay()
  // The device is still locked, so the first answer is for the PIN and the second for the payment.
  await answeredOn(device, Promise.resolve())
  await answeredOn(device, paid)
  // The one cancel is from the abandoned payment. The second prompt is also dismissed, but was
  // forgotten before its removal.
  expect(cancel).toHaveBeenCalledExactlyOnceWith(CONNECT_ID)
  expect(open.size).toBe(0)
})

it('takes a cancelled signing off the device', async () => {
  // The expectation is attached before the cancel, so the rejection never goes unhandled.
  const refusal = expect(pay()).rejects.toThrow('cancelled')
  await untilAsked(device)
  ;(await initOneKeyKeyring()).cancelSigning()
  await refusal
  // The signing may be refused before the device has dropped its question, hence the wait.
  await vi.waitUntil(() => !device.question)
})

it('gives up a failing search after the eleventh try', async () => {
  vi.useFakeTimers()
  const failure = {success: false, payload: {error: 'Bluetooth is off', code: 701}} as const
  const search = vi.spyOn(device.sdk, 'searchDevices').mockResolvedValue(failure)
  const searching = apiOneKey.searchDevices()
  // Ten pauses of 1000 ms lie between eleven tries, so 60 seconds of fake time are more than
  // enough.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(await searching).toBe(failure)
  expect(search).toHaveBeenCalledTimes(11)
})

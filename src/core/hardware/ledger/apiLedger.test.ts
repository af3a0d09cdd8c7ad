/*
 * Drives the functions that screens call, together with the real keyring service, against a
 * simulated Ledger. The service is booted once and keeps its accounts from test to test, while the
 * device is reset before each. Tests that import therefore use indexes of their own or compare
 * with the accounts from before, and the one that expects a single account has to run ahead of the
 * other imports.
 */
import {afterEach, beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {messageOf} from '@/core/foundation/errors'
import {deviceSource} from '@/core/importMore/deviceSource'
import {pretendAlertAnswer} from '@/platform/alerts'
import {reply} from '@/platform/ledger/apdu'
import {simulatedLedger} from '@/platform/ledger/simulatedLedger'
import {apiLedger} from './apiLedger'
import {initLedgerKeyring} from './initLedgerKeyring'
import {describeLedgerFailure, hintForLedgerFailure} from './ledgerErrors'
import {LEDGER} from './ledgerKind'
import {answered, LEDGER_ID, resetLedger, untilLedgerAsks} from './testLedger'

const check = (signal?: AbortSignal) => apiLedger.checkEthApp({onOpening() {}, signal})

beforeAll(() => keyringService.boot('password'))
beforeEach(() => {
  resetLedger()
  return apiLedger.setDeviceId(LEDGER_ID)
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

it('quits another app, and has the person open the Ethereum app', async () => {
  expect(await check()).toBe(true)
  // The check has to quit Bitcoin first, which leads to the dashboard, and only from there asks to
  // open Ethereum.
  simulatedLedger.run('Bitcoin')
  await expect(answered(check(), 'refused')).rejects.toThrow('was not confirmed')

  const sheet = new AbortController()
  const abandoned = check(sheet.signal)
  await untilLedgerAsks()
  // Closing the sheet cuts the connection. The check notes that it gave up itself, so the person
  // reads "not confirmed" whatever error the transport gives.
  sheet.abort()
  await expect(abandoned).rejects.toThrow('was not confirmed')

  // False although it succeeded: the app was not open when the check began.
  expect(await answered(check())).toBe(false)
  expect(simulatedLedger.app).toBe('Ethereum')
})

it('does not ask to open the app for a sheet that has closed meanwhile', async () => {
  simulatedLedger.run('Bitcoin')
  const sheet = new AbortController()
  // Added after `run`, so it reacts to a change during the check and aborts before the question. A
  // listener put on an aborted signal is never called, hence the check must look at `aborted`
  // before it asks.
  simulatedLedger.once('change', () => sheet.abort())
  await expect(check(sheet.signal)).rejects.toThrow('was not confirmed')
})

it('gives the person a minute to open the app', async () => {
  simulatedLedger.run('BOLOS')
  // Has to come before the check, or its one-minute timer would be a real one.
  vi.useFakeTimers()
  // The handler is attached at once, because the rejection happens while the clock is being
  // advanced.
  const failure = check().catch(messageOf)
  await vi.advanceTimersByTimeAsync(59_999)
  expect(simulatedLedger.question).toBe('Open Ethereum?')
  // Brings the clock to 60,999 ms, past the limit of 60,000.
  await vi.advanceTimersByTimeAsync(1000)
  expect(await failure).toContain('was not confirmed')
  expect(simulatedLedger.question).toBeUndefined()
})

it('offers an update to a device that is too old', async () => {
  // Declining keeps the support page from being opened. The check does not wait for this answer;
  // it fails with the bare code, by which callers know that the person has been told.
  const alert = vi.fn(() => false)
  pretendAlertAnswer(alert)
  vi.spyOn(simulatedLedger, 'exchange').mockResolvedValue(reply(0x6e00))
  await expect(check()).rejects.toThrow('firmware_or_app_update_required')
  expect(alert).toHaveBeenCalledWith(expect.objectContaining({title: 'Ledger Firmware Outdated'}))
})

it.each([
  {status: 0x5515, told: 'unlock your Ledger'},
  {status: 0x6511, told: 'open the Ethereum app'},
  {status: 0x6b00, told: 'update the firmware'},
  {status: 0x6f00, told: 'Something went wrong'},
])('tells "$told" when the device answers $status', async ({status, told}) => {
  vi.spyOn(simulatedLedger, 'exchange').mockResolvedValue(reply(status))
  expect(await apiLedger.getAddresses(0, 1).catch(describeLedgerFailure)).toContain(told)
})

it.each([
  {text: 'BluetoothRequired: BluetoothRequired', hint: 'Please turn on Bluetooth to use this feature'},
  {text: 'Denied (0x6985)', hint: 'Transaction is rejected on your Ledger'},
  {text: 'Denied (0x6985)', isOfMessage: true, hint: 'The message is rejected on your Ledger'},
  {text: `nonce too low: address 0x6985${'ab'.repeat(18)}`, hint: undefined},
])('the hint for "$text" is $hint', ({text, isOfMessage, hint}) => {
  expect(hintForLedgerFailure(text, isOfMessage)).toBe(hint)
})

it('imports the first address once, and lists under the path last chosen for that device', async () => {
  await apiLedger.setCurrentUsedHDPathType('Legacy')
  const address = (await apiLedger.importFirstAddress()) ?? ''
  // An address the wallet already has is no failure, so the result is undefined even with retries
  // allowed.
  expect(await apiLedger.importFirstAddress({retryCount: 5})).toBeUndefined()
  expect(await keyringService.getAccounts()).toEqual([address])
  // The import switched to Ledger Live for its one address and afterwards put back the kind
  // remembered for this device.
  expect(await apiLedger.getHDPathType()).toBe('Legacy')

  await keyringService.setLocked()
  await keyringService.submitPassword('password')
  expect(await apiLedger.isConnected(address)).toEqual([true, LEDGER_ID])
  simulatedLedger.set({isOn: false})
  // The id is still given when the device is off, so a caller can tell an unreachable device from
  // an address without one, which gives `[false]` alone.
  expect(await apiLedger.isConnected(address)).toEqual([false, LEDGER_ID])
  // The device's key is read before anything is changed, so a device that is off leaves the path
  // as it was.
  await expect(apiLedger.setCurrentUsedHDPathType('BIP44')).rejects.toThrow()
  expect(await apiLedger.getHDPathType()).not.toBe('BIP44')
})

it('lets the person pick the device anew for an address that is not on the one picked before', async () => {
  const address = await apiLedger.importAddress(7)
  const keyring = await initLedgerKeyring()
  simulatedLedger.set({hasOtherSeed: true})
  // Here the connected device is the very one stored for the address, so the mismatch clears the
  // stored id.
  await expect(keyring.signPersonalMessage(address, '0x01')).rejects.toThrow('does not belong')
  expect(await apiLedger.isConnected(address)).toEqual([false])
  // `connect` fills in the id because it is now empty. The device still has the other seed:
  // connecting only proves that it can be reached, and the address is compared when signing.
  await apiLedger.connect(address, LEDGER_ID)
  expect(await apiLedger.isConnected(address)).toEqual([true, LEDGER_ID])
})

it('takes its question off the device when the wallet locks', async () => {
  const address = await apiLedger.importAddress(1)
  const signing = (await initLedgerKeyring()).signPersonalMessage(address, '0x01').catch(messageOf)
  await untilLedgerAsks()
  await keyringService.setLocked()
  // Unlocked again because later tests import into the same wallet.
  await keyringService.submitPassword('password')
  expect(simulatedLedger.question).toBeUndefined()
  expect(await signing).toContain('cancelled')
})

it('imports no other address than the one that was listed', async () => {
  const source = deviceSource(LEDGER)
  const listed = await source.getAddresses(4, 5, 'LedgerLive')
  const before = await keyringService.getAccounts()
  // Listing and importing read the device separately, so another seed can come between them. The
  // import has to compare what it finds with the listed address.
  simulatedLedger.set({hasOtherSeed: true})
  await expect(source.importAddresses(listed, 'LedgerLive')).rejects.toThrow('does not have the selected address')
  expect(await keyringService.getAccounts()).toEqual(before)
})

it('imports no further address for a person who has left the list', async () => {
  const visit = new AbortController()
  async function importAddress(index: number) {
    // The visit ends while the first of two imports is under way. That one is still finished and
    // returned, and the second is never begun, so the count grows by one.
    visit.abort()
    return LEDGER.addresses.importAddress(index)
  }
  const source = deviceSource({...LEDGER, addresses: {...LEDGER.addresses, importAddress}})
  const listed = await source.getAddresses(4, 6, 'LedgerLive')
  const count = (await keyringService.getAccounts()).length
  expect(await source.importAddresses(listed, 'LedgerLive', visit.signal)).toEqual([listed[0]?.address])
  expect(await keyringService.getAccounts()).toHaveLength(count + 1)
})

it('goes on with an import that broke off after its first address', async () => {
  const source = deviceSource(LEDGER)
  const listed = await source.getAddresses(20, 22, 'LedgerLive')
  await source.importAddresses(listed.slice(0, 1), 'LedgerLive')
  // The first address is in the wallet by now, yet the result names both, so a repeated import can
  // be treated like one that ran through.
  expect(await source.importAddresses(listed, 'LedgerLive')).toEqual(listed.map(({address}) => address))
})

/*
 * Runs the keyring against a simulated Ledger and compares the outcome with keys taken straight
 * from the simulator's seed. Each test starts with a reset device and a new keyring that already
 * holds the first Legacy address. A signing stays pending until the device's question is answered,
 * so tests can change the device, cancel, or replace its replies in between.
 */
import {bytesToHex, getAddress, type Hex} from 'viem'
import {privateKeyToAddress} from 'viem/accounts'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {messageOf} from '@/core/foundation/errors'
import {reply} from '@/platform/ledger/apdu'
import {simulatedLedger} from '@/platform/ledger/simulatedLedger'
import {keyOf, MAIL, PAYMENT, REQUESTS} from '../testRequests'
import {LedgerKeyring} from './LedgerKeyring'
import {hintForLedgerFailure} from './ledgerErrors'
import {answered, LEDGER_ID, resetLedger, untilLedgerAsks} from './testLedger'

const keyAt = (path: string): Hex => bytesToHex(simulatedLedger.keyAt(path).privateKey ?? new Uint8Array())
const addressAt = (path: string) => privateKeyToAddress(keyAt(path)).toLowerCase()

/**
 * The first path of the Legacy kind, which a new keyring starts with, so the `addAccounts` before
 * each test imports exactly this address.
 */
const PATH = "m/44'/60'/0'/0"
const ADDRESS = addressAt(PATH)
const sameKey = keyOf(simulatedLedger, PATH)

let keyring: LedgerKeyring

beforeEach(async () => {
  resetLedger()
  keyring = new LedgerKeyring()
  keyring.connection.deviceId = LEDGER_ID
  await keyring.addAccounts()
})
afterEach(() => vi.restoreAllMocks())

it.each(REQUESTS)('signs %s as the key itself would', async (_, sign) => {
  expect(await answered(sign(keyring, ADDRESS))).toEqual(await sign(sameKey, ADDRESS))
})

it.each(REQUESTS)("gives out no other key's signature of %s", async (_, sign) => {
  // The seed changes only once the device asks, when the keyring has already compared the address.
  // The wrong key then really signs, and only a check of the finished signature can refuse it.
  const signing = sign(keyring, ADDRESS)
  await untilLedgerAsks()
  simulatedLedger.hasOtherSeed = true
  await expect(answered(signing)).rejects.toThrow(/signature (is not valid|doesn't match)/)
})

/** `ask` gives the device's own answer. */
function answerAs(answer: (instruction: number | undefined, ask: () => Promise<Uint8Array>) => Promise<Uint8Array>) {
  // Bound before the spy replaces the method; otherwise `ask` would call the mock again without
  // end.
  const exchange = simulatedLedger.exchange.bind(simulatedLedger)
  vi.spyOn(simulatedLedger, 'exchange').mockImplementation(apdu => answer(apdu[1], () => exchange(apdu)))
}

it('gives out a signature of a message as contracts take it, also from a device that counts v from 0', async () => {
  const signed = await answered(keyring.signPersonalMessage(ADDRESS, '0x01'))
  answerAs(async (instruction, ask) => {
    const [first = 0, ...others] = await ask()
    // The first byte of this reply is v, so 27 becomes 0 and 28 becomes 1. `signatureText` would
    // then end in "00" instead of "1b", yet the result must equal the signature from before.
    // Replies to other instructions, such as the address, pass unchanged.
    return Uint8Array.of(instruction === 0x08 ? first - 27 : first, ...others)
  })
  expect(await answered(keyring.signPersonalMessage(ADDRESS, '0x01'))).toBe(signed)
})

it('lets the person turn on blind signing and try again', async () => {
  // Address requests (0x02) still get a true answer, so the keyring gets past its address check
  // and the refusal hits the signing itself.
  answerAs(async (instruction, ask) => (instruction === 0x02 ? ask() : reply(0x6a80)))
  const call = await keyring.signTransaction(ADDRESS, {...PAYMENT, data: '0x01'}).catch(messageOf)
  const typedData = await keyring.signTypedData(ADDRESS, MAIL, {version: 'V4'}).catch(messageOf)
  for (const failure of [call, typedData]) {
    expect(hintForLedgerFailure(String(failure))).toContain('turn on "Blind signing"')
  }
})

it.each([
  {state: {hasOtherSeed: true}, said: 'does not belong to the connected device'},
  {state: {isLocked: true}, said: '0x5515'},
  {state: {isOn: false}, said: 'DisconnectedDevice'},
])('a device with $state fails with "$said"', async ({state, said}) => {
  // The keyring rewrites an error that has a name of its own as name and message, so a failure can
  // be matched here by its name too.
  simulatedLedger.set(state)
  await expect(keyring.signTransaction(ADDRESS, PAYMENT)).rejects.toThrow(said)
})

it('keeps the device of an address when another Ledger was picked while that one was off', async () => {
  // The connection keeps LEDGER_ID, because signing fills in a device id only when none is set.
  // The ids now differ, so the mismatch says nothing about the address's own device, and its
  // stored id must survive.
  for (const detail of Object.values(keyring.accountDetails)) detail.deviceId = 'switched-off'
  simulatedLedger.set({hasOtherSeed: true})
  await expect(keyring.signTransaction(ADDRESS, PAYMENT)).rejects.toThrow('does not belong')
  expect(keyring.getAccountInfo(ADDRESS)?.deviceId).toBe('switched-off')
})

// Both refusals come before the keyring turns to the device, so no question needs an answer here.
it('refuses what a Ledger cannot sign', async () => {
  await expect(keyring.signTypedData(ADDRESS, {...MAIL, types: {Mail: []}}, {version: 'V3'})).rejects.toThrow(
    'version 4',
  )
  await expect(keyring.signPersonalMessage(ADDRESS, '0x')).rejects.toThrow('empty message')
})

it('a signing that is cancelled before it reaches the device is never shown there', async () => {
  const exchange = vi.spyOn(simulatedLedger, 'exchange')
  const cancelled = keyring.signPersonalMessage(ADDRESS, '0x01')
  // Nothing is awaited since the signing began, so the cancellation comes before any question can
  // be on the device.
  expect(keyring.cancelSigning()).toBe(true)
  await expect(cancelled).rejects.toThrow('cancelled')
  // A second signing runs to its end on the same device, which gives a leftover of the cancelled
  // one time to show up among the recorded instructions.
  await answered(keyring.signTransaction(ADDRESS, PAYMENT))
  expect(exchange.mock.calls.map(([apdu]) => apdu[1])).not.toContain(0x08)
  expect(keyring.cancelSigning()).toBe(false)
})

it('lists under each kind of path the imported addresses that the connected device has there', async () => {
  keyring.setHDPathType('BIP44')
  await keyring.addAccounts(2)
  await expect(keyring.addAccounts()).rejects.toThrow('page.newAddress.invalidAddress')
  // The first BIP44 path is also the first of Ledger Live, so `shared` is reported as LedgerLive
  // although it was imported under BIP44. The second belongs to BIP44 alone; its path ends in 1,
  // and its reported index is 2.
  const [shared, second] = [addressAt("m/44'/60'/0'/0/0"), addressAt("m/44'/60'/0'/0/1")]
  expect(keyring.getAccountInfo(shared)).toMatchObject({hdPathType: 'LedgerLive', index: 1, deviceId: LEDGER_ID})
  expect(keyring.getAccountInfo(second)).toMatchObject({hdPathType: 'BIP44', index: 2})

  // `second` is found by the public key of the BIP44 base path, `shared` only because it equals
  // the first address there.
  expect(await keyring.getCurrentAccounts()).toEqual([shared, second])
  keyring.setHDPathType('Legacy')
  expect(await keyring.getCurrentAccounts()).toEqual([ADDRESS])
  simulatedLedger.set({hasOtherSeed: true})
  expect(await keyring.getCurrentAccounts()).toEqual([])
})

it('reads the older stored form, and completes it when the device is there', async () => {
  // Stored index 7 counts from 0: it stands for account 7' in the path and is reported as index 8.
  // ADDRESS has no entry in `accountIndexes` and is not kept.
  const eighth = addressAt("m/44'/60'/7'/0/0")
  await keyring.deserialize({
    hdPath: "m/44'/60'/0'/0/0",
    accounts: [eighth, ADDRESS],
    accountIndexes: {[getAddress(eighth)]: 7},
  })
  expect(await keyring.getAccounts()).toEqual([eighth])
  expect(keyring.getAccountInfo(eighth)).toMatchObject({index: 8, hdPathType: 'LedgerLive'})
  // This address is not the first of its kind, so it can match only by base public key, which
  // `getCurrentAccounts` fills in from the device before it filters.
  expect(await keyring.getCurrentAccounts()).toEqual([eighth])
  await expect(keyring.deserialize({accounts: [eighth], accountDetails: {[eighth]: 7}})).rejects.toThrow('malformed')
})

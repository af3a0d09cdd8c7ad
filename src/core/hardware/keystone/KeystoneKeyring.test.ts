/*
 * Runs `KeystoneKeyring` against a simulated device that answers in the real record format.
 * `hdKey` and `account` build the sync codes, and `answer` plays the device: it waits for
 * `keyring.signRequest`, signs what that asks for and returns an "eth-signature" record. A signing
 * therefore has to be started without being awaited, then answered, then awaited. A `Slip` makes
 * the device answer wrongly in one respect. The expected values come from `keyOf`, which signs
 * with the same key directly.
 */
import {
  CryptoAccount,
  CryptoHDKey,
  CryptoKeypath,
  CryptoOutput,
  DataType,
  ETHSignature,
  EthSignRequest,
  PathComponent,
  ScriptExpressions,
} from '@keystonehq/bc-ur-registry-eth'
import {secp256k1} from '@noble/curves/secp256k1.js'
import {type Hex, numberToBytes} from 'viem'
import {beforeEach, expect, it, vi} from 'vitest'
import {transactionBytes} from '@/core/keyring/signing/transactionBytes'
import {simulatedSeed} from '@/platform/simulatedDevices'
import {SimulatedDevice} from '@/platform/simulatedDevices/SimulatedDevice'
import {messageTask, transactionTask, typedDataTask} from '@/platform/simulatedDevices/signTasks'
import {keyOf, PAYMENT, REQUESTS} from '../testRequests'
import {KeystoneKeyring} from './KeystoneKeyring'

// The maker's own library writes and reads the device's records here.
const device = new SimulatedDevice('Keystone', simulatedSeed)
/**
 * The highest bit is set, so a fingerprint read as a signed 32-bit number would turn negative and
 * fail the comparison in `answer`.
 */
const FINGERPRINT = Buffer.from('f1020304', 'hex')
const PATH = "m/44'/60'/0'/0/1"

const hexOf = (record: {toCBOR(): Buffer}) => record.toCBOR().toString('hex')
const addressAt = async (path: string) => (await keyOf(device, path).getAccounts())[0] ?? ''

function stepsOf(path: string) {
  // `parseInt` drops the hardened mark, so "44'" gives 44. An undefined index makes a wildcard,
  // which the keyring reads back as `*`.
  const indexOf = (step: string) => (step === '*' ? undefined : Number.parseInt(step, 10))
  return path.split('/').map(step => new PathComponent({index: indexOf(step), hardened: step.endsWith("'")}))
}

function hdKey(path: string, children?: string) {
  const {publicKey, chainCode} = device.keyAt(`m/${path}`)
  return new CryptoHDKey({
    isMaster: false,
    key: Buffer.from(publicKey ?? []),
    chainCode: Buffer.from(chainCode ?? []),
    origin: new CryptoKeypath(stepsOf(path), FINGERPRINT),
    children: children ? new CryptoKeypath(stepsOf(children)) : undefined,
    name: 'Keystone',
  })
}

/** A device may wrap each key into the kind of address that is made of it. */
function account(paths: string[], wraps: (typeof ScriptExpressions.PUBLIC_KEY_HASH)[] = []) {
  const outputs = paths.map(path => new CryptoOutput(wraps, hdKey(path)))
  return hexOf(new CryptoAccount(FINGERPRINT, outputs))
}

let keyring: KeystoneKeyring

interface Slip {
  signingPath?: string
  /** Signed in place of the data that was asked for. */
  otherData?: Hex
  /** From where it counts v. */
  firstV?: number
}

/** The device's answer to the request that waits. */
async function answer({signingPath, otherData, ...slip}: Slip = {}): Promise<string> {
  // The request is built asynchronously, so it is not there yet when the signing has only just
  // been called.
  const {payload} = await vi.waitUntil(() => keyring.signRequest)
  const request = EthSignRequest.fromCBOR(Buffer.from(payload.cbor, 'hex'))
  expect(request.getSourceFingerprint()).toEqual(FINGERPRINT)
  const data = otherData ? Buffer.from(otherData.slice(2), 'hex') : request.getSignData()
  // The table holds functions so that only the reader for the requested kind runs; a message would
  // not parse as a transaction.
  const {hash, firstV} = {
    [DataType.transaction]: () => transactionTask(data),
    [DataType.typedTransaction]: () => transactionTask(data),
    [DataType.personalMessage]: () => messageTask(data),
    [DataType.typedData]: () => typedDataTask(data.toString()),
  }[request.getDataType()]()
  // Only a legacy transaction has the chain in its v, which counts from chainId * 2 + 35: 37 on
  // chain 1. Every other kind starts below 35.
  expect(request.getDataType() === DataType.transaction).toBe(firstV >= 35)
  const key = device.keyAt(signingPath ?? `m/${request.getDerivationPath()}`).privateKey ?? new Uint8Array()
  // The data is hashed already, hence no prehash. The recovered format puts the parity byte before
  // r and s, while the record wants v after them.
  const [parity = 0, ...rs] = secp256k1.sign(hash, key, {prehash: false, format: 'recovered'})
  // `??` lets a `firstV` of 0 count as given. The number takes as many bytes as it needs: 37 fits
  // in one, 309 needs two.
  const v = numberToBytes((slip.firstV ?? firstV) + parity)
  return hexOf(new ETHSignature(Buffer.from([...rs, ...v]), request.getRequestId()))
}

// Each test gets a keyring restored from JSON, as after a restart, so whatever signing needs must
// survive `serialize` and `deserialize`.
beforeEach(async () => {
  const synced = new KeystoneKeyring()
  await synced.submitCryptoHDKey(hexOf(hdKey("44'/60'/0'", '0/*')))
  synced.setAccountToUnlock(1)
  await synced.addAccounts()
  keyring = new KeystoneKeyring()
  await keyring.deserialize(JSON.parse(JSON.stringify(await synced.serialize())))
})

it.each(REQUESTS)('signs %s as the key itself would', async (_, sign) => {
  const address = await addressAt(PATH)
  const signing = sign(keyring, address)
  expect(await keyring.submitSignature(await answer())).toBe(true)
  expect(await signing).toEqual(await sign(keyOf(device, PATH), address))
  expect(keyring.signRequest).toBeUndefined()
})

it("takes neither the answer to a cancelled request nor another key's signature", async () => {
  const address = await addressAt(PATH)
  const cancelled = expect(keyring.signTransaction(address, PAYMENT)).rejects.toThrow('cancelled')
  const late = await answer()
  const refused = expect(keyring.signTransaction(address, PAYMENT)).rejects.toThrow('signature is not valid')
  // Once this has settled the first request is withdrawn, so the next `answer` can only pick up
  // the second one.
  await cancelled
  const foreign = await answer({signingPath: "m/44'/60'/0'/0/2"})
  expect(await keyring.submitSignature(late)).toBe(false)
  // This answer has the right id and is accepted as such; it is the signing that then fails,
  // because the signer is the address with index 2.
  await keyring.submitSignature(foreign)
  await refused
})

// A device may send 0 or 1, or else 27 or 28, for the same parity. Both have to end in the result
// of the key itself, with and without the fee fields.
it.each([0, 27])('gives out v as chains take it, also from a device that counts it from %d', async firstV => {
  const address = await addressAt(PATH)
  for (const transaction of [PAYMENT, {...PAYMENT, maxFeePerGas: 9, maxPriorityFeePerGas: 0}]) {
    const signing = keyring.signTransaction(address, transaction)
    await keyring.submitSignature(await answer({firstV}))
    expect(await signing).toEqual(await keyOf(device, PATH).signTransaction(address, transaction))
  }
})

it('refuses the signature of the same payment on another chain', async () => {
  const refused = expect(keyring.signTransaction(await addressAt(PATH), PAYMENT)).rejects.toThrow('not valid')
  // The id and the key are right here; only the signed bytes differ, so the signature does not
  // belong to the requested transaction.
  await keyring.submitSignature(await answer({otherData: transactionBytes({...PAYMENT, chainId: 2})}))
  await refused
})

it('lists the addresses of each kind of path', async () => {
  const listed = async () => (await keyring.getAddresses(1, 3)).map(({address}) => address)
  expect(await listed()).toEqual([await addressAt(PATH), await addressAt("m/44'/60'/0'/0/2")])

  await keyring.submitCryptoHDKey(hexOf(hdKey("44'/60'/0'", '*')))
  expect((await listed())[0]).toBe(await addressAt("m/44'/60'/0'/1"))

  for (const wraps of [[], [ScriptExpressions.PUBLIC_KEY_HASH]]) {
    // Goes back to a BIP44 key first, so that the second round cannot pass on the addresses left
    // by the first.
    await keyring.submitCryptoHDKey(hexOf(hdKey("44'/60'/0'", '0/*')))
    await keyring.submitCryptoAccount(account(["44'/60'/0'/0/0", "44'/60'/1'/0/0"], wraps))
    // Indexes 1 and 2 are asked for, but two listed addresses end at index 1, so one comes back.
    expect(await listed()).toEqual([await addressAt("m/44'/60'/1'/0/0")])
    expect(keyring.getMaxAccountLimit()).toBe(2)
  }
})

it.each([
  ['the key of another coin', () => keyring.submitCryptoHDKey(hexOf(hdKey("44'/0'/0'", '0/*')))],
  ['a key with other children', () => keyring.submitCryptoHDKey(hexOf(hdKey("44'/60'/0'", '1/*')))],
  ['keys with a gap', () => keyring.submitCryptoAccount(account(["44'/60'/0'/0/0", "44'/60'/2'/0/0"]))],
  ['no keys', () => keyring.submitCryptoAccount(account([]))],
  ['bytes that are no record', () => keyring.submitCryptoHDKey('ff00')],
  ['a stored address without its path', async () => keyring.deserialize({accounts: [await addressAt(PATH)]})],
])('refuses %s, and keeps its device', async (_, submit) => {
  await expect(submit()).rejects.toThrow()
  // The synced key still answers after the failure. Index 1 is given out as 2, since results count
  // from 1.
  expect(await keyring.getAddresses(1, 2)).toEqual([{address: await addressAt(PATH), index: 2}])
})

import {stringToHex} from 'viem'
import {vi} from 'vitest'
import type {Keyring} from '@/core/keyring/Keyring'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import type {Answer, SimulatedDevice} from '@/platform/simulatedDevices/SimulatedDevice'

type Signer = Required<Pick<Keyring, 'signTransaction' | 'signPersonalMessage' | 'signTypedData'>>

export const PAYMENT = {chainId: 1, nonce: 3, gasLimit: 21_000, to: `0x${'ab'.repeat(20)}`, value: 5n, gasPrice: 7n}
const LONG_CALL = {...PAYMENT, maxFeePerGas: 9, maxPriorityFeePerGas: 0, data: 'ab'.repeat(700)}
/** Without the type of its domain, as pages may send it. */
export const MAIL = {
  domain: {name: 'Post', chainId: 1},
  types: {Mail: [{name: 'to', type: 'Person[]'}], Person: [{name: 'name', type: 'string'}]},
  primaryType: 'Mail',
  message: {to: [{name: 'Ada'}, {name: 'Bo'}]},
}
const TEXT = stringToHex('grüß dich '.repeat(50))

/** What every device must be able to sign. */
export const REQUESTS: [string, (signer: Signer, address: string) => Promise<unknown>][] = [
  ['a legacy transaction', (signer, from) => signer.signTransaction(from, PAYMENT)],
  ['one whose v does not fit a byte', (signer, from) => signer.signTransaction(from, {...PAYMENT, chainId: 42_161})],
  ['a long EIP-1559 transaction', (signer, from) => signer.signTransaction(from, LONG_CALL)],
  ['a new contract', (signer, from) => signer.signTransaction(from, {...LONG_CALL, to: undefined})],
  ['a long text', (signer, from) => signer.signPersonalMessage(from, TEXT)],
  ['typed data', (signer, from) => signer.signTypedData(from, MAIL, {version: 'V4'})],
]

/** Signatures are deterministic, so those of a device must equal those of its key. */
export function keyOf(device: SimulatedDevice, path: string): SimpleKeyring {
  return new SimpleKeyring([Buffer.from(device.keyAt(path).privateKey ?? []).toString('hex')])
}

export function untilAsked(device: SimulatedDevice): Promise<string> {
  return vi.waitUntil(() => device.question, {timeout: 20_000})
}

/** Gives the outcome of something that needs an answer on the device. */
export async function answeredOn<Result>(
  device: SimulatedDevice,
  outcome: Promise<Result>,
  answer: Answer = 'approved',
) {
  const press = untilAsked(device).then(() => device.answer(answer))
  return (await Promise.all([outcome, press]))[0]
}

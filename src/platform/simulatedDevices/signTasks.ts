import {keccak_256} from '@noble/hashes/sha3.js'
import {
  bytesToHex,
  bytesToString,
  formatEther,
  hashMessage,
  hashTypedData,
  hexToBytes,
  parseTransaction,
} from 'viem/utils'

/** What a simulated device asks its person, and signs when they agree. */
export interface SignTask {
  question: string
  hash: Uint8Array
  /** The signature's `v` when its parity is 0. */
  firstV: number
}

/** `bytes`: an unsigned transaction. */
export function transactionTask(bytes: Uint8Array): SignTask {
  const {type, chainId = 0, to, value = 0n} = parseTransaction(bytesToHex(bytes))
  const question = `Send ${formatEther(value)} to ${to ?? 'a new contract'} on chain ${chainId}?`
  return {question, hash: keccak_256(bytes), firstV: type === 'legacy' ? 35 + 2 * chainId : 0}
}

export function messageTask(raw: Uint8Array): SignTask {
  return {question: `Sign the message "${bytesToString(raw)}"?`, hash: hashMessage({raw}, 'bytes'), firstV: 27}
}

/** Like a real device, it does not guess the type of the domain. */
export function typedDataTask(json: string): SignTask {
  const data = JSON.parse(json)
  if (!data.types.EIP712Domain) throw new Error('The type EIP712Domain is not defined')
  return {question: `Sign the typed data "${data.primaryType}"?`, hash: hexToBytes(hashTypedData(data)), firstV: 27}
}

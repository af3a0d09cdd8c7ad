import type {Hex} from 'viem'
import {hashMessage, isHex, numberToHex, recoverAddress} from 'viem/utils'
import {add0x, isSameAddress} from '@/core/foundation/format/address'
import {t} from '@/i18n'
import {readSafeTransaction, type SafeTransactionParams, safeTxHashOf} from './client/safeHashes'
import type {SafeIdentity} from './client/safeRecords'

/**
 * A Safe reads the kind of a signature from its last byte, v. Each kind has two values, from these on. Below them, 0
 * and 1 stand for a contract's signature and for an approval on the chain.
 */
const FIRST_V = {eth_signTypedData: 27, eth_sign: 31} as const

type SigningMethod = keyof typeof FIRST_V

/** Keys end a signature in 27 or 28, some devices in 0 or 1. */
export function adjustV(method: SigningMethod, signature: string): Hex {
  const v = vOf(signature)
  if (v === undefined || ![0, 1, 27, 28].includes(v)) throw new Error(t('background.error.invalidSignature'))
  return withV(signature, FIRST_V[method] + (v % 27))
}

/** Whether the owner's key has signed the transaction as typed data. */
export async function validateEOASign(signature: string, owner: string, tx: SafeTransactionParams, safe: SafeIdentity) {
  return isSignedBy(owner, 'eth_signTypedData', signature, safeTxHashOf(safe, readSafeTransaction(tx)))
}

/** Whether the owner's key has signed the transaction's hash as a personal message. */
export async function validateETHSign(signature: string, safeTxHash: string, owner: string) {
  return isSignedBy(owner, 'eth_sign', signature, hashMessage({raw: add0x(safeTxHash)}))
}

/** Whether the owner's key has signed the message's hash, in either form. */
export async function validateMessageSign(signature: string, messageHash: string, owner: string) {
  const asTypedData = await isSignedBy(owner, 'eth_signTypedData', signature, add0x(messageHash))
  return asTypedData || validateETHSign(signature, messageHash, owner)
}

async function isSignedBy(owner: string, method: SigningMethod, signature: string, hash: Hex): Promise<boolean> {
  const parity = (vOf(signature) ?? 0) - FIRST_V[method]
  if (parity !== 0 && parity !== 1) return false
  return isSameAddress(owner, await recoverAddress({hash, signature: withV(signature, 27 + parity)}))
}

/** Nothing unless the signature has its 65 bytes. */
function vOf(signature: string): number | undefined {
  const bytes = add0x(signature)
  return isHex(bytes) && bytes.length === 132 ? Number.parseInt(bytes.slice(-2), 16) : undefined
}

function withV(signature: string, v: number): Hex {
  return add0x(signature.slice(0, -2) + numberToHex(v, {size: 1}).slice(2))
}

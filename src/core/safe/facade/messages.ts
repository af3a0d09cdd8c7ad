import {SafeApiKit} from '../client/SafeApiKit'
import {SafeMessage} from '../client/SafeMessage'
import {safeMessageHashOf} from '../client/safeHashes'
import type {SafeIdentity, SafeMessageContent, SafeMessageRecord} from '../client/safeRecords'
import {clientOf, createSafeService} from './createSafeService'
import {onEveryNetwork} from './onEveryNetwork'
import {findSafeKeyring, safeKeyring} from './safeKeyring'

interface OwnerSignature {
  signerAddress: string
  signature: string
}

/** Makes it the message that is being signed, without signatures. Gives its hash. */
export function buildGnosisMessage({safeAddress, safeVersion, chainId}: SafeIdentity, content: SafeMessageContent) {
  const message = new SafeMessage(clientOf({address: safeAddress, networkId: String(chainId)}, safeVersion), content)
  safeKeyring().currentSafeMessage = message
  return message.hash
}

/** Everything names the message that it means by its hash: another one may have been built meanwhile. */
function builtMessage(messageHash: string): SafeMessage {
  const message = findSafeKeyring()?.currentSafeMessage
  if (message?.hash !== messageHash) throw new Error('No message in Gnosis keyring found')
  return message
}

export function getGnosisMessageSignatures(messageHash: string) {
  return builtMessage(messageHash).signatures.list()
}

/** For a signature that the service holds already. */
export function addPureGnosisMessageSignature(messageHash: string, {signerAddress, signature}: OwnerSignature) {
  builtMessage(messageHash).signatures.add(signerAddress, signature)
}

/** The first signature, which brings the message to the service. */
export async function addGnosisMessage(messageHash: string, {signerAddress, signature}: OwnerSignature) {
  const {safe, content, signatures} = builtMessage(messageHash)
  await safe.apiKit.addMessage(safe.safeAddress, content, signature)
  signatures.add(signerAddress, signature)
}

/** A further signature, for a message that the service has. */
export async function addGnosisMessageSignature(messageHash: string, {signerAddress, signature}: OwnerSignature) {
  const {safe, signatures} = builtMessage(messageHash)
  await safe.apiKit.addMessageSignature(messageHash, signature)
  signatures.add(signerAddress, signature)
}

/** Takes an owner's new signature to the service: the first one creates the message, later ones confirm it. */
export function handleGnosisMessage(messageHash: string, signed: OwnerSignature) {
  const isQueued = getGnosisMessageSignatures(messageHash).length > 0
  return (isQueued ? addGnosisMessageSignature : addGnosisMessage)(messageHash, signed)
}

/** Fails when the service has none. */
export function getGnosisMessage({chainId, messageHash}: {chainId: number; messageHash: string}) {
  return new SafeApiKit(String(chainId)).getMessage(messageHash)
}

export {safeMessageHashOf as getGnosisMessageHash}

/** Whether this content is what the hash stands for. Typed data that makes no sense stands for no hash. */
export function validateGnosisMessage(safe: SafeIdentity, content: SafeMessageContent, messageHash: string): boolean {
  if (!findSafeKeyring()?.holds(safe.safeAddress)) throw new Error('Can not find this address')
  try {
    return safeMessageHashOf(safe, content) === messageHash
  } catch {
    return false
  }
}

/** Those that still lack confirmations. */
export function getGnosisAllPendingMessages(address: string) {
  return onEveryNetwork<SafeMessageRecord>(address, async networkId => {
    const safe = await createSafeService({address, networkId})
    const [threshold, {results}] = await Promise.all([safe.getThreshold(), safe.apiKit.getMessages(address)])
    return results.filter(({confirmations}) => confirmations.length < threshold)
  })
}

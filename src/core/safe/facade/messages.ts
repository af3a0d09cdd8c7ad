import {t} from '@/i18n'
import {SafeApiKit} from '../client/SafeApiKit'
import {SafeMessage} from '../client/SafeMessage'
import {safeMessageHashOf} from '../client/safeHashes'
import type {SafeIdentity, SafeMessageContent, SafeMessageRecord} from '../client/safeRecords'
import {clientOf, createSafeService} from './createSafeService'
import {deliverSignature} from './deliverSignature'
import {onEveryNetwork} from './onEveryNetwork'
import {findSafeKeyring, safeKeyring} from './safeKeyring'

interface OwnerSignature {
  signerAddress: string
  signature: string
}

/** Makes it the message that is being signed. Gives its hash. */
export function buildGnosisMessage({safeAddress, safeVersion, chainId}: SafeIdentity, content: SafeMessageContent) {
  const message = new SafeMessage(clientOf({address: safeAddress, networkId: String(chainId)}, safeVersion), content)
  safeKeyring().currentSafeMessage = message
  return message.hash
}

/** Everything names the message that it means by its hash: another one may have been built meanwhile. */
function builtMessage(messageHash: string): SafeMessage {
  const message = findSafeKeyring()?.currentSafeMessage
  if (message?.hash !== messageHash) throw new Error(t('background.error.notFoundMessageGnosisKeyring'))
  return message
}

/** Takes an owner's new signature to the service: the first one creates the message, later ones confirm it. */
export function handleGnosisMessage(messageHash: string, {signerAddress, signature}: OwnerSignature): Promise<string> {
  const {safe, content} = builtMessage(messageHash)
  return deliverSignature({
    kind: 'message',
    hash: messageHash,
    safe: safe.identity,
    content,
    owner: signerAddress,
    signature,
  })
}

/** Fails when the service has none. */
export function getGnosisMessage({chainId, messageHash}: {chainId: number; messageHash: string}) {
  return new SafeApiKit(String(chainId)).getMessage(messageHash)
}

export {safeMessageHashOf as getGnosisMessageHash}

/** Whether this content is what the hash stands for. Typed data that makes no sense stands for no hash. */
export function validateGnosisMessage(safe: SafeIdentity, content: SafeMessageContent, messageHash: string): boolean {
  if (!findSafeKeyring()?.holds(safe.safeAddress)) throw new Error(t('background.error.notFoundSafe'))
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

import {keyringService} from '@/core/container'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {tellUnsent} from '@/core/provider/push/tellUnsent'
import {isSettled, keyOf, type OwnSignature, ownSignatures} from '../queue/ownSignatures'
import {findSafeKeyring} from './safeKeyring'
import {sendSignature} from './sendSignature'

const underWay = new Map<string, Promise<string>>()

/**
 * Takes an owner's signature to the service, and gives its hash. The person has decided: a signature that nobody takes
 * now is kept, and `deliverLate` goes on with it. The `MaybeSentError` tells them so. Whoever read of a failure would sign
 * the same payment anew, with another nonce.
 */
export function deliverSignature(given: OwnSignature): Promise<string> {
  const key = keyOf(given)
  const delivery = underWay.get(key) ?? deliver(key, given).finally(() => underWay.delete(key))
  underWay.set(key, delivery)
  return delivery
}

async function deliver(key: string, given: OwnSignature): Promise<string> {
  // It is kept before it leaves: the app may be ended meanwhile.
  ownSignatures.set(key, given)
  try {
    await sendSignature(given)
  } catch (error) {
    if (!(error instanceof MaybeSentError)) ownSignatures.delete(key)
    throw error
  }
  ownSignatures.set(key, {...given, takenAt: Date.now()})
  return given.hash
}

/** Goes on with every signature that nobody has taken yet. Gives how many the service has taken now. */
export async function deliverLate(): Promise<number> {
  if (!keyringService.isUnlocked()) return 0
  for (const [key, given] of [...ownSignatures.values]) if (isOver(given)) ownSignatures.delete(key)
  const waiting = [...ownSignatures.values].filter(([key, {takenAt}]) => !takenAt && !underWay.has(key))
  const outcomes = await Promise.all(waiting.map(([, given]) => deliverUnseen(given)))
  return outcomes.filter(Boolean).length
}

/** The service lists it by now, or the wallet has let go of the Safe. */
function isOver(given: OwnSignature): boolean {
  return isSettled(given) || !findSafeKeyring()?.holds(given.safe.safeAddress)
}

async function deliverUnseen(given: OwnSignature): Promise<boolean> {
  try {
    await deliverSignature(given)
    return true
  } catch (error) {
    if (!(error instanceof MaybeSentError)) tellUnsent({category: undefined, error})
    return false
  }
}

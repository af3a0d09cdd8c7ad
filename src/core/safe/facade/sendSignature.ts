import {isAnswerLost, isUnanswered, mayActLate} from '@/core/foundation/api/fetchBody'
import {isSameAddress} from '@/core/foundation/format/address'
import {sleep} from '@/core/foundation/sleep'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {t} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import {isUnknownToService} from '../client/SafeApiKit'
import type {SafeConfirmation} from '../client/safeRecords'
import type {OwnSignature} from '../queue/ownSignatures'
import {validateMessageSign} from '../signatures'
import {assertNotOvertaken} from './assertNotOvertaken'
import {clientOf} from './createSafeService'

const LOOKS = 3
const PAUSE_MS = 1000

interface Route {
  /** Fails when the service has nothing under the hash. */
  read: () => Promise<{confirmations: readonly SafeConfirmation[]}>
  /** Brings it to the service, with its first signature. */
  begin: () => Promise<void>
  /** Adds a signature to what the service has. */
  confirm: () => Promise<void>
  /** Fails when it can come to nothing any more. */
  assertUseful?: () => Promise<void>
}

/**
 * Takes an owner's signature to the service, unless an earlier try has done so and only its answer was lost. Fails with a
 * `MaybeSentError` if another try may succeed.
 */
export async function sendSignature(given: OwnSignature) {
  const {hash, owner} = given
  const {read, begin, confirm, assertUseful} = routeOf(given)
  const find = () => read().catch(error => (isUnknownToService(error) ? undefined : Promise.reject(error)))
  const isSigned = async (found: Awaited<ReturnType<typeof find>>) => {
    const own = found?.confirmations.find(one => isSameAddress(one.owner, owner))
    return own !== undefined && validateMessageSign(own.signature, hash, owner).catch(() => false)
  }
  // Only a repeated try needs it, so no failure here holds it up.
  const queued = await find().catch((error): undefined => void reportError(error))
  if (await isSigned(queued)) return
  await assertUseful?.()
  try {
    await (queued ? confirm() : begin())
  } catch (error) {
    if (!isUnanswered(error)) throw error
    const wasTaken = await showsSoon(async () => isSigned(await find()))
    if (!wasTaken) throw new MaybeSentError(hash, t('page.safeQueue.maybeQueued'))
  }
}

function routeOf({safe, hash, owner, signature, ...signed}: OwnSignature): Route {
  const {safeAddress, safeVersion, chainId} = safe
  const client = clientOf({address: safeAddress, networkId: String(chainId)}, safeVersion)
  const {apiKit} = client
  if (signed.kind === 'message') {
    const confirm = () => apiKit.addMessageSignature(hash, signature)
    return {
      read: () => apiKit.getMessage(hash),
      async begin() {
        try {
          await apiKit.addMessage(safeAddress, signed.content, signature)
        } catch (error) {
          if (isAnswerLost(error)) throw error
          // The service takes a message once. Another owner may have brought it since the look, or that has failed.
          await confirm().catch(() => Promise.reject(error))
        }
      },
      confirm,
    }
  }
  const tx = signed.content
  return {
    read: () => apiKit.getTransaction(hash),
    begin: () => apiKit.proposeTransaction(safeAddress, {tx, safeTxHash: hash, sender: owner, signature}),
    confirm: () => apiKit.confirmTransaction(hash, signature),
    assertUseful: () => assertNotOvertaken(client, Number(tx.nonce)),
  }
}

/** What was taken may need a moment until it shows. */
async function showsSoon(look: () => Promise<boolean>): Promise<boolean> {
  for (let looks = 1; looks <= LOOKS; looks++) {
    if (looks > 1) await sleep(PAUSE_MS)
    try {
      if (await look()) return true
    } catch (error) {
      reportError(error)
      if (mayActLate(error)) return false
    }
  }
  return false
}

import {isAnswerLost, mayActLate} from '@/core/foundation/api/fetchBody'
import {isSameAddress} from '@/core/foundation/format/address'
import {sleep} from '@/core/foundation/sleep'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {t} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import {isUnknownToService} from '../client/SafeApiKit'
import type {SafeConfirmation} from '../client/safeRecords'
import {validateMessageSign} from '../signatures'

const LOOKS = 3
const PAUSE_MS = 1000

interface Signed {
  confirmations: readonly SafeConfirmation[]
}

interface Delivery {
  /** By which the service knows what is signed. */
  hash: string
  owner: string
  /** Fails when the service has nothing under that hash. */
  read: () => Promise<Signed>
  /** Brings it to the service, with its first signature. */
  begin: () => Promise<void>
  /** Adds a signature to what the service has. */
  confirm: () => Promise<void>
}

/**
 * Takes an owner's signature to the service, unless an earlier try has done so and only its answer was lost. Whoever reads
 * of a failure signs the same payment anew, with another nonce. So it fails with a `MaybeSentError` if nobody can tell.
 */
export async function deliverSignature({hash, owner, read, begin, confirm}: Delivery): Promise<string> {
  const find = () => read().catch(error => (isUnknownToService(error) ? undefined : Promise.reject(error)))
  const isSigned = async (signed: Signed | undefined) => {
    const own = signed?.confirmations.find(one => isSameAddress(one.owner, owner))
    return own !== undefined && validateMessageSign(own.signature, hash, owner).catch(() => false)
  }
  const queued = await find()
  if (await isSigned(queued)) return hash
  try {
    await (queued ? confirm() : begin())
    return hash
  } catch (error) {
    if (!isAnswerLost(error)) throw error
    const wasTaken = await findOut(async () => isSigned(await find()))
    if (wasTaken) return hash
    const isOpen = wasTaken === undefined || mayActLate(error)
    throw isOpen ? new MaybeSentError(hash, t('page.safeQueue.maybeQueued')) : error
  }
}

/** What was taken may need a moment until it shows. So false needs an answer to each look, and otherwise nobody knows. */
async function findOut(look: () => Promise<boolean>): Promise<boolean | undefined> {
  let answer: false | undefined = false
  for (let looks = 1; looks <= LOOKS; looks++) {
    try {
      if (await look()) return true
    } catch (error) {
      reportError(error)
      answer = undefined
      if (mayActLate(error)) return undefined
    }
    if (looks < LOOKS) await sleep(PAUSE_MS)
  }
  return answer
}

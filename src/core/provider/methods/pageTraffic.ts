import PQueue from 'p-queue'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {PacedQueue} from '@/core/foundation/PacedQueue'
import {originOf, type ProviderRequest} from '../ProviderRequest'

/** Android opens five connections to one host, and browsers six. One always stays free for the wallet. */
const AT_ONCE = 4
/** Half of what the client of the remote API starts in a second. */
const PER_SECOND = 250

const allPages = new PacedQueue({concurrency: AT_ONCE, intervalCap: PER_SECOND, interval: 1000})
/** Each site lets only a few of its calls into the common queue, so that sites take turns there. */
const bySite = new Map<string, PQueue>()

/**
 * Runs a call to the network for a request. The wallet's own calls never wait for those of pages, and what still waits
 * when its page goes is never sent.
 */
export function inTurn<Result>(request: ProviderRequest, call: () => Promise<Result>): Promise<Result> {
  const origin = originOf(request)
  if (origin === INTERNAL_REQUEST_ORIGIN) return call()
  const callIfWanted = async (next: () => Promise<Result>) => {
    if (request.session?.isGone?.()) throw new Error('The page is gone')
    return next()
  }
  return queueOf(origin).add(() => callIfWanted(() => allPages.add(() => callIfWanted(call))))
}

function queueOf(origin: string): PQueue {
  const known = bySite.get(origin)
  if (known) return known
  const queue = new PQueue({concurrency: AT_ONCE})
  queue.once('idle', () => bySite.delete(origin))
  bySite.set(origin, queue)
  return queue
}

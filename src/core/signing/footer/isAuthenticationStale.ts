import {isSelfhostRegPkg} from '@/core/foundation/config/buildFlags'
import {getAuthenticatedTime} from '@/core/lock/apisLock'

const FRESH_FOR_MS = isSelfhostRegPkg ? 60_000 : 600_000

/** The owner has not proved lately to be the one who holds the phone. A clock that was put back proves nothing. */
export function isAuthenticationStale(): boolean {
  const age = Date.now() - getAuthenticatedTime()
  return age < 0 || age >= FRESH_FOR_MS
}

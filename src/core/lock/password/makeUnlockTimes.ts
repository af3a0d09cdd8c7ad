import {EventEmitter} from 'eventemitter3'

interface UnlockTimeEvents {
  updated: (time: number) => void
  authenticated: (time: number) => void
}

/** Two moments, in milliseconds since the epoch and 0 at first. They last as long as the process. */
export function makeUnlockTimes() {
  const unlockTimeEvent = new EventEmitter<UnlockTimeEvents>()
  let unlockTime = 0
  let authenticatedTime = 0

  function recordAttempt() {
    unlockTime = Date.now()
    unlockTimeEvent.emit('updated', unlockTime)
  }

  function recordSuccess() {
    authenticatedTime = Date.now()
    unlockTimeEvent.emit('authenticated', authenticatedTime)
  }

  return {
    unlockTimeEvent,
    /** When somebody last tried to unlock, or succeeded. Only to be shown. */
    getUnlockTime: () => unlockTime,
    /** When a password or a biometric check was last accepted. By this time signing asks for one again. */
    getAuthenticatedTime: () => authenticatedTime,
    /** Call it after a check that succeeded. */
    async updateUnlockTime() {
      recordAttempt()
      recordSuccess()
    },
    recordAttempt,
    recordSuccess,
  }
}

export type UnlockTimes = ReturnType<typeof makeUnlockTimes>

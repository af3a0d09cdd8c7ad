import {EventEmitter} from 'eventemitter3'
import type {PreferenceService} from '@/core/preferences/PreferenceService'
import {DEFAULT_AUTO_LOCK_MINUTES, MINUTE_MS} from './autoLockTimes'

/** The clock may fall this far behind before it counts as put back. */
const ERROR_DELTA = 5000
const SHORTEST_MS = 5000
const TIMEOUT_MILLISECS = DEFAULT_AUTO_LOCK_MINUTES * MINUTE_MS

export interface AutoLockTimeoutEvent {
  /** The time that ran out, in milliseconds since the epoch. */
  unlockExpire: number
  /** Milliseconds since then; negative when the clock was put back. */
  diff: number
  /** Starts the timer again instead of locking. */
  delayLock: () => void
}

interface AutoLockEvents {
  /** The new time at which the wallet locks; -1 when it is locked. */
  change: (expireTime: number) => void
  timeout: (event: AutoLockTimeoutEvent) => void
  /** Somebody is using the app. */
  triggerRefresh: () => void
}

interface Countdown {
  timer: ReturnType<typeof setTimeout>
  timeoutMs: number
  /** The start by the clock, which anybody can set. */
  startedAt: number
  /** The start by `performance.now()`, which nobody can set, but which may stand still while the phone sleeps. */
  startedAtTick: number
}

interface AutoLockServices {
  preferenceService: {
    getPreference: (key: 'autoLockTime') => number | undefined
    setPreference: PreferenceService['setPreference']
  }
}

/** The one timer that says when the wallet was left alone for too long. Who locks it listens to "timeout". */
export function makeApisAutoLock({preferenceService}: AutoLockServices) {
  const autoLockEvent = new EventEmitter<AutoLockEvents>()
  let expireTime = Date.now() + TIMEOUT_MILLISECS
  let running: Countdown | undefined

  function getPersistedAutoLockTimes() {
    const ms = (preferenceService.getPreference('autoLockTime') || DEFAULT_AUTO_LOCK_MINUTES) * MINUTE_MS
    return {...coerceAutoLockTimeout(ms), expireTime: Date.now() + ms}
  }

  function dispose() {
    clearTimeout(running?.timer)
    running = undefined
  }

  function setExpireTime(time: number) {
    expireTime = time
    autoLockEvent.emit('change', time)
  }

  function onDue() {
    dispose()
    const diff = Date.now() - expireTime
    autoLockEvent.emit('timeout', {unlockExpire: expireTime, diff, delayLock: () => refreshAutolockTimeout()})
  }

  function restart() {
    dispose()
    const next = getPersistedAutoLockTimes()
    setExpireTime(next.expireTime)
    const {timeoutMs} = next
    running = {timer: setTimeout(onDue, timeoutMs), timeoutMs, startedAt: Date.now(), startedAtTick: performance.now()}
  }

  function stop() {
    dispose()
    setExpireTime(-1)
  }

  function refreshAutolockTimeout(action?: 'clear') {
    // Timers stand still while the phone sleeps. The touch that wakes it must not save a wallet that was due.
    if (action === 'clear') stop()
    else if (running && isOverdue(running)) onDue()
    else restart()
    return {dispose}
  }

  return {
    autoLockEvent,
    coerceAutoLockTimeout,
    getPersistedAutoLockTimes,
    /** Starts the timer anew, or stops it. */
    refreshAutolockTimeout,
    handleLock: () => void refreshAutolockTimeout('clear'),
    handleUnlock: () => void refreshAutolockTimeout(),
    uiRefreshTimeout: () => void autoLockEvent.emit('triggerRefresh'),
    getAutoLockTime: () => expireTime,

    /** For the return to the foreground, where the timer may not have fired. It is no activity: nothing restarts. */
    timeOutIfOverdue() {
      if (running && isOverdue(running)) onDue()
    },

    /** Stores the time that the person chose; gives it in minutes. */
    saveAutoLockTime(ms: number): number {
      const {minutes} = coerceAutoLockTimeout(ms)
      preferenceService.setPreference({autoLockTime: minutes})
      refreshAutolockTimeout()
      return minutes
    },
  }
}

/** Also after the clock was put back: nobody knows then how long the wallet was left alone. */
function isOverdue({timeoutMs, startedAt, startedAtTick}: Countdown): boolean {
  const byClock = Date.now() - startedAt
  const atLeast = performance.now() - startedAtTick
  return byClock >= timeoutMs || byClock < atLeast - ERROR_DELTA
}

function coerceAutoLockTimeout(ms: number) {
  return {timeoutMs: Math.max(SHORTEST_MS, ms), minutes: Number((ms / MINUTE_MS).toFixed(2))}
}

import {EventEmitter} from 'eventemitter3'
import type {PreferenceService} from '@/core/services/preferences/PreferenceService'
import {MINUTE_MS} from './autoLockTimes'
import {DEFAULT_AUTO_LOCK_MINUTES} from './defaultAutoLockMinutes'

/** A timer may fire this much before the time that it stands for. */
const ERROR_DELTA = 5000
const SHORTEST_MS = 5000
const TIMEOUT_MILLISECS = DEFAULT_AUTO_LOCK_MINUTES * MINUTE_MS

export interface AutoLockTimeoutEvent {
  /** The time that ran out, in milliseconds since the epoch. */
  unlockExpire: number
  /** Milliseconds since then. */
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
  let running: {timer: ReturnType<typeof setTimeout>; dueAt: number} | undefined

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
    if (diff <= -ERROR_DELTA) return
    autoLockEvent.emit('timeout', {unlockExpire: expireTime, diff, delayLock: () => refreshAutolockTimeout()})
  }

  function restart() {
    dispose()
    const next = getPersistedAutoLockTimes()
    setExpireTime(next.expireTime)
    running = {timer: setTimeout(onDue, next.timeoutMs), dueAt: Date.now() + next.timeoutMs}
  }

  function stop() {
    dispose()
    setExpireTime(-1)
  }

  function refreshAutolockTimeout(action?: 'clear') {
    // Timers stand still while the phone sleeps. The touch that wakes it must not save a wallet that was due.
    const isOverdue = running !== undefined && Date.now() >= running.dueAt
    if (action === 'clear') stop()
    else if (isOverdue) onDue()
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

    /** Stores the time that the person chose; gives it in minutes. */
    saveAutoLockTime(ms: number): number {
      const {minutes} = coerceAutoLockTimeout(ms)
      preferenceService.setPreference({autoLockTime: minutes})
      refreshAutolockTimeout()
      return minutes
    },
  }
}

function coerceAutoLockTimeout(ms: number) {
  return {timeoutMs: Math.max(SHORTEST_MS, ms), minutes: Number((ms / MINUTE_MS).toFixed(2))}
}

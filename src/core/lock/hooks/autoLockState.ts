/*
 * Lets components follow the chosen auto-lock delay, the time at which the wallet will lock and
 * the time of the last unlock. Each value sits in an atom that is filled or subscribed when a
 * component first uses it. Only the delay can be changed from here, and that change goes through
 * saveAutoLockTime.
 */
import {atom, useAtom, useAtomValue} from 'jotai'
import {autoLockEvent, getPersistedAutoLockTimes, saveAutoLockTime} from '../apisAutoLock'
import {getUnlockTime, unlockTimeEvent} from '../apisLock'
import {DEFAULT_AUTO_LOCK_MINUTES, MINUTE_MS} from '../autoLock/autoLockTimes'

const autoLockMinutesAtom = atom(DEFAULT_AUTO_LOCK_MINUTES)
autoLockMinutesAtom.onMount = setMinutes => setMinutes(getPersistedAutoLockTimes().minutes)

/** When the wallet locks, in milliseconds since the epoch; -1 when nobody knows or it is locked. */
const autoLockTimeAtom = atom(-1)
autoLockTimeAtom.onMount = setTime => {
  autoLockEvent.on('change', setTime)
  return () => void autoLockEvent.off('change', setTime)
}

const lastUnlockTimeAtom = atom(getUnlockTime())
lastUnlockTimeAtom.onMount = setTime => {
  // An unlock before the mount sent its event when this atom was not listening, so the time is
  // read again.
  setTime(getUnlockTime())
  unlockTimeEvent.on('updated', setTime)
  return () => void unlockTimeEvent.off('updated', setTime)
}

export function useAutoLockTimeMs() {
  const [minutes, setMinutes] = useAtom(autoLockMinutesAtom)
  return {
    autoLockMs: minutes * MINUTE_MS,
    // Saving also restarts the countdown. It returns the stored minutes, rounded to two decimals,
    // so 100,000 ms becomes 1.67 minutes and is shown as 100,200 ms.
    onAutoLockTimeMsChange: (ms: number) => setMinutes(saveAutoLockTime(ms)),
  }
}

export function useAutoLockTimeMinites() {
  return {autoLockMinutes: useAtomValue(autoLockMinutesAtom)}
}

export function useAutoLockTime() {
  return {autoLockTime: useAtomValue(autoLockTimeAtom)}
}

export function useLastUnlockTime() {
  return {unlockTime: useAtomValue(lastUnlockTimeAtom)}
}

import {atom, useAtom, useAtomValue} from 'jotai'
import {apisAutoLock} from '../apisAutoLock'
import {apisLock} from '../apisLock'
import {DEFAULT_AUTO_LOCK_MINUTES, MINUTE_MS} from '../autoLock/autoLockTimes'

const autoLockMinutesAtom = atom(DEFAULT_AUTO_LOCK_MINUTES)
autoLockMinutesAtom.onMount = setMinutes => setMinutes(apisAutoLock.getPersistedAutoLockTimes().minutes)

/** When the wallet locks, in milliseconds since the epoch; -1 when nobody knows or it is locked. */
const autoLockTimeAtom = atom(-1)
autoLockTimeAtom.onMount = setTime => {
  apisAutoLock.autoLockEvent.on('change', setTime)
  return () => void apisAutoLock.autoLockEvent.off('change', setTime)
}

const lastUnlockTimeAtom = atom(apisLock.getUnlockTime())
lastUnlockTimeAtom.onMount = setTime => {
  setTime(apisLock.getUnlockTime())
  apisLock.unlockTimeEvent.on('updated', setTime)
  return () => void apisLock.unlockTimeEvent.off('updated', setTime)
}

export function useAutoLockTimeMs() {
  const [minutes, setMinutes] = useAtom(autoLockMinutesAtom)
  return {
    autoLockMs: minutes * MINUTE_MS,
    onAutoLockTimeMsChange: (ms: number) => setMinutes(apisAutoLock.saveAutoLockTime(ms)),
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

/*
 * Keeps one shared atom that tells screens whether the wallet is open and what kind of password it
 * has. While the atom is mounted, keyring events update the first part at once, and changes of the
 * keyring store start an asynchronous read of both. Code that has to wait for a fresh value uses
 * the write-only atom, which fills the same state.
 */
import {atom, useAtom, useAtomValue} from 'jotai'
import {keyringService} from '@/core/container'
import {reportError} from '@/platform/crashReports'
import {getFernoLockInfo, isUnlocked} from '../apisLock'
import {type LockInfo, makeLockInfo, PasswordStatus} from '../password/PasswordStatus'

interface AppLockState {
  appUnlocked: boolean
  pwdStatus: PasswordStatus
}

/** What screens know of the lock. While one of them looks, it follows the wallet by itself. */
export const appLockStateAtom = atom<AppLockState>({appUnlocked: false, pwdStatus: PasswordStatus.Unknown})

async function readLockState(): Promise<AppLockState> {
  const {pwdStatus} = await getFernoLockInfo()
  // isUnlocked is asked after the await, so a lock or unlock during the wait is not overwritten
  // with an older answer.
  return {appUnlocked: isUnlocked(), pwdStatus}
}

appLockStateAtom.onMount = setState => {
  const followLock = () => setState(state => ({...state, appUnlocked: isUnlocked()}))
  const followPassword = () => void readLockState().then(setState, reportError)
  // The open state is known without waiting, so it is set before the slower read of the password
  // status.
  followLock()
  followPassword()
  keyringService.on('unlock', followLock)
  keyringService.on('lock', followLock)
  const unsubscribe = keyringService.store.subscribe(followPassword)
  return () => {
    keyringService.off('unlock', followLock)
    keyringService.off('lock', followLock)
    unsubscribe()
  }
}

/** Reads the state anew, for those who must wait until screens know it. */
export const loadLockInfoAtom = atom(null, async (_get, set): Promise<LockInfo> => {
  // If the read fails, the promise rejects and the atom keeps its old value, so callers have to
  // catch.
  const state = await readLockState()
  set(appLockStateAtom, state)
  return makeLockInfo(state.pwdStatus)
})

export function useAppUnlocked() {
  const [{appUnlocked}, setAppLock] = useAtom(appLockStateAtom)
  return {isAppUnlocked: appUnlocked, setAppLock}
}

export function usePasswordStatus() {
  // The status stays Unknown until the first read has ended.
  const {pwdStatus} = useAtomValue(appLockStateAtom)
  const {isUseBuiltInPwd, isUseCustomPwd} = makeLockInfo(pwdStatus)
  return {pwdStatus, isUseBuiltinPwd: isUseBuiltInPwd, isUseCustomPwd}
}

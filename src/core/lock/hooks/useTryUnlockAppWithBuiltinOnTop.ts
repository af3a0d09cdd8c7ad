import {useSetAtom} from 'jotai'
import {isUnlocked, tryAutoUnlockRavovOzevovWithUpdateUnlockTime} from '../apisLock'
import {appLockStateAtom} from './appLockState'

/** For the start of the app, which waits for `getTriedUnlock` before it shows anything. */
export function useTryUnlockAppWithBuiltinOnTop() {
  const setState = useSetAtom(appLockStateAtom)

  async function getTriedUnlock() {
    const result = await tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
    setState({appUnlocked: isUnlocked(), pwdStatus: result.lockInfo.pwdStatus})
    return result
  }

  return {getTriedUnlock}
}

import {useSetAtom} from 'jotai'
import {apisLock} from '../apisLock'
import {appLockStateAtom} from './appLockState'

/** For the start of the app, which waits for `getTriedUnlock` before it shows anything. */
export function useTryUnlockAppWithBuiltinOnTop() {
  const setState = useSetAtom(appLockStateAtom)

  async function getTriedUnlock() {
    const result = await apisLock.tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
    setState({appUnlocked: apisLock.isUnlocked(), pwdStatus: result.lockInfo.pwdStatus})
    return result
  }

  return {getTriedUnlock}
}

import {atom, useAtomValue, useSetAtom} from 'jotai'
import {unlockWalletWithUpdateUnlockTime} from '@/core/lock/apisLock'
import type {UnlockResult} from '@/core/lock/password/makeApisLock'

export enum UNLOCK_STATE {
  IDLE = 0,
  UNLOCKING = 1,
}

/** One for the process: the unlock screen comes and goes. */
const unlockProgressAtom = atom({hasLeftFromUnlock: false, status: UNLOCK_STATE.IDLE})

const NOTHING: UnlockResult = {error: '', formFieldError: '', toastError: ''}

const unlockAtom = atom(null, async (get, set, password: string): Promise<UnlockResult> => {
  const setStatus = (status: UNLOCK_STATE) => set(unlockProgressAtom, progress => ({...progress, status}))
  if (get(unlockProgressAtom).status !== UNLOCK_STATE.IDLE) return NOTHING
  setStatus(UNLOCK_STATE.UNLOCKING)
  try {
    return await unlockWalletWithUpdateUnlockTime(password)
  } finally {
    setStatus(UNLOCK_STATE.IDLE)
  }
})

/** Unlocks one password at a time, whoever asks. An unlock during another one does nothing and reports no error. */
export function useUnlockApp() {
  const {hasLeftFromUnlock, status} = useAtomValue(unlockProgressAtom)
  const setProgress = useSetAtom(unlockProgressAtom)
  return {
    isUnlocking: status === UNLOCK_STATE.UNLOCKING,
    hasLeftFromUnlock,
    afterLeaveFromUnlock: () => setProgress(progress => ({...progress, hasLeftFromUnlock: true})),
    unlockApp: useSetAtom(unlockAtom),
  }
}

import {atom, useAtomValue} from 'jotai'
import {useState} from 'react'
import {keyringService} from '@/core/container'

/** Set once, when the wallet has found out whether it opens by itself: whether the unlock screen comes first. */
export const startsLockedAtom = atom<boolean | undefined>(undefined)

/** A wallet that does not exist yet opens as soon as it does. */
export function isLocked(): boolean {
  return keyringService.isBooted() && !keyringService.isUnlocked()
}

/** What is to be expected until it is known. */
export function useStartsLocked(): boolean {
  const [expected] = useState(isLocked)
  return useAtomValue(startsLockedAtom) ?? expected
}

import {atom, getDefaultStore} from 'jotai'
import {keyringService} from '@/core/container'

/** What the steps of a procedure hand on to each other. It holds secrets, and no step outlasts the lock. */
export function procedureAtom<Procedure extends object>(start: () => Procedure) {
  const procAtom = atom<Procedure>(start())
  const forget = () => getDefaultStore().set(procAtom, start())
  keyringService.on('lock', forget)
  keyringService.on('deletedAllKeys', forget)
  return procAtom
}

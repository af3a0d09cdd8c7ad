import {atom, getDefaultStore} from 'jotai'
import {uniqueId} from './uniqueId'

/** In words that need no screen around them: what was to happen, and what has become of it. */
interface LateEnding {
  title: string
  text: string
  /** The hash of a transaction that may be out, and goes on by itself. */
  unconfirmed?: string
}

/** Those that the person has not read, the oldest first. */
export const lateEndingsAtom = atom<readonly (LateEnding & {id: string})[]>([])

/**
 * For whatever may be out, and whatever fails or stops halfway after the person has left its screen. They read it
 * wherever they are, and once the wallet is unlocked.
 */
export function tellLateEnding(ending: LateEnding) {
  getDefaultStore().set(lateEndingsAtom, endings => [...endings, {...ending, id: uniqueId('late-ending')}])
}

/** These transactions are decided. Whoever reads only now that they are not confirmed yet would wait, or pay again. */
export function forgetUnconfirmed(hashes: readonly string[]) {
  const isOpen = ({unconfirmed}: LateEnding) => !unconfirmed || !hashes.includes(unconfirmed)
  getDefaultStore().set(lateEndingsAtom, endings => endings.filter(isOpen))
}

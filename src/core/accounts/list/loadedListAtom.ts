import {atom} from 'jotai'
import {oneAtATime} from '@/core/foundation/oneAtATime'
import {reportError} from '@/platform/crashReports'

/** How the last load ended, in the words of a query. A list is known to be empty only with "success". */
export type ListStatus = 'pending' | 'success' | 'error'

/** A list that is loaded anew by writing to the atom. After a failure it keeps the entries that it had. */
export function loadedListAtom<Entry>(read: () => Promise<Entry[]>) {
  const load = oneAtATime(read)
  const stateAtom = atom<{list: Entry[]; status: ListStatus}>({list: [], status: 'pending'})
  return atom(
    get => get(stateAtom),
    async (_get, set) => {
      try {
        set(stateAtom, {list: await load(), status: 'success'})
      } catch (error) {
        reportError(error)
        set(stateAtom, ({list}) => ({list, status: 'error'}))
      }
    },
  )
}

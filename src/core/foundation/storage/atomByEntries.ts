import {atom} from 'jotai'
import {atomWithLazy} from 'jotai/utils'
import type {StoredEntries} from './StoredEntries'

type Dictionary<Value> = Record<string, Value>

/**
 * An atom over a dictionary that survives restarts, each entry apart. It is read when somebody first asks for it, and a
 * change writes only the entries that differ.
 */
export function atomByEntries<Value extends object>(open: () => StoredEntries<Value>) {
  const openedAtom = atomWithLazy(() => {
    const entries = open()
    return {entries, dictionary: Object.fromEntries(entries.values)}
  })
  return atom(
    get => get(openedAtom).dictionary,
    (get, set, change: Dictionary<Value> | ((known: Dictionary<Value>) => Dictionary<Value>)) => {
      const {entries, dictionary: known} = get(openedAtom)
      const next = typeof change === 'function' ? change(known) : change
      const changed = Object.entries(next).filter(([key, value]) => !isSame(value, known[key]))
      const gone = Object.keys(known).filter(key => !(key in next))
      if (!changed.length && !gone.length) return
      entries.setAll(changed)
      for (const key of gone) entries.delete(key)
      set(openedAtom, {entries, dictionary: next})
    },
  )
}

function isSame(one: object, other: object | undefined): boolean {
  return one === other || JSON.stringify(one) === JSON.stringify(other)
}

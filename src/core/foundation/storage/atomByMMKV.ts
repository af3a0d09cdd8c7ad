import {atomWithStorage} from 'jotai/utils'
import {appStorage} from './appStorage'
import {reportingFirstFailure} from './failingWrites'
import {isOfSameKind} from './mendedEntry'
import type {StorageAdapter} from './StorageAdapter'

export interface JsonStore {
  getItem<T>(key: string, initialValue: T): T
  setItem<T>(key: string, value: T): void
  removeItem(key: string): void
}

type Subscribe<T> = (key: string, callback: (value: T) => void, initialValue: T) => () => void

interface PersistedAtomOptions<T> {
  storage?: StorageAdapter
  /** Gives the atom's `subscribe`, through which it hears of changes made outside it. */
  setupSubscribe?: (context: {jsonStore: JsonStore}) => Subscribe<T>
}

/** Values as persisted atoms keep them: JSON text inside the storage's own JSON. Wallets in use hold them so. */
export function makeJsonStore({storage = appStorage}: {storage?: StorageAdapter} = {}): JsonStore {
  return {
    getItem(key, initialValue) {
      const text = storage.getItem(key)
      if (typeof text !== 'string') return initialValue
      try {
        const stored = JSON.parse(text)
        return isOfSameKind(initialValue, stored) ? stored : initialValue
      } catch {
        return initialValue
      }
    },
    setItem: (key, value) => storage.setItem(key, JSON.stringify(value)),
    removeItem: key => storage.removeItem(key),
  }
}

export const appJsonStore = makeJsonStore()

/** An atom that survives restarts. Its key begins with "@". */
export function atomByMMKV<T>(key: `@${string}`, initialValue: T, options: PersistedAtomOptions<T> = {}) {
  const {storage = appStorage, setupSubscribe} = options
  const jsonStore = options.storage ? makeJsonStore({storage}) : appJsonStore
  const attempt = reportingFirstFailure({atom: key})
  // An atom reads its entry again whenever a screen starts to use it. The same text must give the same object then, or
  // every such screen would be drawn twice.
  let last: {text: string | null; value: T} | undefined

  return atomWithStorage<T>(
    key,
    initialValue,
    {
      getItem() {
        const text = storage.getItem<string>(key)
        if (!last || last.text !== text) last = {text, value: jsonStore.getItem(key, initialValue)}
        return last.value
      },
      setItem(_, value) {
        // On a full disk the value lasts until the app ends, like that of a store.
        attempt(() => jsonStore.setItem(key, value))
        last = {text: storage.getItem(key), value}
      },
      removeItem: () => jsonStore.removeItem(key),
      ...(setupSubscribe && {subscribe: setupSubscribe({jsonStore})}),
    },
    {getOnInit: true},
  )
}

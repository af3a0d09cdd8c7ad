import type {KeyValueFile} from './KeyValueFile'

export type Entries = Map<string, string | number>

/** A file whose entries are all in memory. `changed` hears the key of each entry that was set or deleted. */
export function memoryFile(entries: Entries, changed: (key: string) => void = () => {}): KeyValueFile {
  const remove = (key: string) => {
    if (entries.delete(key)) changed(key)
  }
  return {
    getString(key) {
      const value = entries.get(key)
      return typeof value === 'string' ? value : undefined
    },
    getNumber(key) {
      const value = entries.get(key)
      return typeof value === 'number' ? value : undefined
    },
    set(key, value) {
      entries.set(key, value)
      changed(key)
    },
    delete: remove,
    getAllKeys: () => [...entries.keys()],
    clearAll: () => [...entries.keys()].forEach(remove),
    trim() {},
  }
}

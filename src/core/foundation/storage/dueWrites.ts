import type {StorageAdapter} from './StorageAdapter'

/**
 * Writes that wait for the end of the turn, so that a thousand changes of a store cost one.
 * Whoever uses the key earlier runs its write first: no reader in the same turn sees an old value.
 */
const dueWrites = new WeakMap<StorageAdapter, Map<string, () => void>>()

export function writeAtEndOfTurn(storage: StorageAdapter, key: string, write: () => void) {
  const due = dueWrites.get(storage) ?? new Map<string, () => void>()
  dueWrites.set(storage, due)
  if (due.has(key)) return
  due.set(key, write)
  queueMicrotask(() => writeNow(storage, key))
}

export function writeNow(storage: StorageAdapter, key: string) {
  const write = dueWrites.get(storage)?.get(key)
  if (!write) return
  dueWrites.get(storage)?.delete(key)
  write()
}

export function writeAllNow(storage: StorageAdapter) {
  for (const key of [...(dueWrites.get(storage)?.keys() ?? [])]) writeNow(storage, key)
}

import type {Shape} from '../api/shapes/Shape'
import {writeAtEndOfTurn} from './dueWrites'
import {reportingFirstFailure, setItemWhole} from './failingWrites'
import {mendedEntry} from './mendedEntry'
import {type ChangeListener, observe} from './observe'
import type {StorageAdapter} from './StorageAdapter'

export interface PersistStoreDefinition<T extends object> {
  name: string
  template: T
  /** What its owner relies on beyond the kinds of the template's values. It must mend what does not fit. */
  shape?: Shape
}

export interface PersistStoreOptions<T extends object> {
  storage: StorageAdapter
  /** Called with the whole value before each write. It cannot stop the write. */
  beforePersist?: (value: T) => void
  /** Called before a property of the store itself is assigned. */
  beforeSet?: ChangeListener
}

/** How each store is written at once. Unlike the write at the end of the turn, this throws. */
const savers = new WeakMap<object, () => void>()

/**
 * A plain object that is kept under its name: the stored entry laid over the template.
 * Every change, however deep, is in the file when the turn of the event loop ends.
 */
export function createPersistStore<T extends object>(
  {name, template, shape}: PersistStoreDefinition<T>,
  {storage, beforePersist, beforeSet}: PersistStoreOptions<T>,
): T {
  const value = mendedEntry(template, storage.getItem(name), shape)

  const attempt = reportingFirstFailure({store: name})
  const save = () => setItemWhole(storage, name, value)
  const write = () =>
    attempt(() => {
      beforePersist?.(value)
      return save()
    })
  const store = observe(value, {onChange: () => writeAtEndOfTurn(storage, name, write), beforeSet})
  savers.set(store, save)
  return store
}

/** For a change that a person sees confirmed. When the file cannot be written, the store keeps its old value. */
export function saveOrThrow<T extends object, Key extends keyof T>(store: T, key: Key, value: T[Key]) {
  const before = store[key]
  store[key] = value
  try {
    savers.get(store)?.()
  } catch (error) {
    store[key] = before
    throw error
  }
}

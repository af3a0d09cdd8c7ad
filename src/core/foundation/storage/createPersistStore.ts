import {reportError} from '@/platform/crashReports'
import type {Shape} from '../api/shapes/Shape'
import {writeAtEndOfTurn} from './dueWrites'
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

  let hasComplained = false
  const save = () => {
    const refusal = setItemWhole(storage, name, value)
    if (refusal && !hasComplained) reportError(refusal, {store: name})
    hasComplained ||= Boolean(refusal)
  }
  const write = () => {
    try {
      beforePersist?.(value)
      save()
    } catch (error) {
      reportError(error, {store: name})
    }
  }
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

/** One part that JSON refuses must not cost all others: the rest is written, and its error is given. */
export function setItemWhole(storage: StorageAdapter, name: string, value: object): unknown {
  try {
    storage.setItem(name, value)
    return undefined
  } catch (error) {
    // A file that cannot be written fails again here.
    storage.setItem(name, JSON.parse(JSON.stringify(value, tolerantReplacer())))
    return error
  }
}

/** Writes a bigint as its decimal text, and leaves out an object where it stands inside itself. */
function tolerantReplacer() {
  const ancestors: unknown[] = []
  return function (this: unknown, _key: string, value: unknown): unknown {
    if (typeof value === 'bigint') return String(value)
    ancestors.length = ancestors.indexOf(this) + 1
    if (ancestors.includes(value)) return undefined
    ancestors.push(value)
    return value
  }
}

import {reportError} from '@/platform/crashReports'
import {isUsable, type Shape} from '../api/shapes/Shape'
import {setItemWhole} from './createPersistStore'
import type {StorageAdapter} from './StorageAdapter'

interface StoredEntriesOptions {
  storage: StorageAdapter
  /** Begins the name of each entry. */
  prefix: string
  /** What is relied on in each value. One that does not fit is reported and left out. */
  shape: Shape
}

/**
 * Values by key, each in an entry of its own: a change writes what it changes, however much is kept beside it. They are
 * read when somebody first asks for one. A value changes by being replaced.
 */
export class StoredEntries<T extends object> {
  readonly #options: StoredEntriesOptions
  #values: Map<string, T> | undefined
  /** What could not be written, as on a full disk. The next change tries again. */
  readonly #unsaved = new Set<string>()

  constructor(options: StoredEntriesOptions) {
    this.#options = options
  }

  /** Known without reading the values. */
  keys(): string[] {
    return this.#values ? [...this.#values.keys()] : this.#storedKeys()
  }

  /** In no order that would outlast a restart. */
  get values(): ReadonlyMap<string, T> {
    return this.#loaded()
  }

  /** False if it could not be written. It then lasts until the app ends, or until a later change finds room. */
  set(key: string, value: T): boolean {
    return this.setAll([[key, value]])
  }

  delete(key: string) {
    if (!this.#loaded().delete(key)) return
    this.#unsaved.delete(key)
    this.#options.storage.removeItem(this.#options.prefix + key)
  }

  /**
   * Takes over what an older version has kept in another place. An app that ended half-way begins again, so what is here
   * already is the newer one. False if that other place is still needed.
   */
  adopt(older: Iterable<readonly [key: string, value: T]>): boolean {
    const missing = new Map<string, T>()
    for (const [key, value] of older) {
      const isKnown = this.#loaded().has(key) || missing.has(key)
      if (!isKnown && isUsable(this.#options.shape, value)) missing.set(key, value)
    }
    return this.setAll([...missing])
  }

  setAll(entries: readonly (readonly [string, T])[]): boolean {
    for (const [key, value] of entries) {
      this.#loaded().set(key, value)
      this.#unsaved.add(key)
    }
    return this.#save()
  }

  #loaded(): Map<string, T> {
    this.#values ??= new Map(this.#storedKeys().flatMap(key => this.#read(key)))
    return this.#values
  }

  #storedKeys(): string[] {
    const {storage, prefix} = this.#options
    return storage.getAllKeys().flatMap(name => (name.startsWith(prefix) ? name.slice(prefix.length) : []))
  }

  #read(key: string): [string, T][] {
    const {storage, prefix, shape} = this.#options
    const value = storage.getItem<T>(prefix + key)
    return value && isUsable(shape, value) ? [[key, value]] : []
  }

  #save(): boolean {
    const {storage, prefix} = this.#options
    try {
      for (const key of this.#unsaved) {
        const refusal = setItemWhole(storage, prefix + key, this.#loaded().get(key) ?? {})
        if (refusal) reportError(refusal, {entry: prefix})
        this.#unsaved.delete(key)
      }
      return true
    } catch (error) {
      reportError(error, {entry: prefix})
      return false
    }
  }
}

import {isUsable, type Shape} from '../api/shapes/Shape'
import {reportingFirstFailure, setItemWhole} from './failingWrites'
import type {StorageAdapter} from './StorageAdapter'

interface StoredEntriesOptions {
  storage: StorageAdapter
  /** Begins the name of each entry. */
  prefix: string
  /** What is relied on in each value. One that does not fit is reported and left out. */
  shape: Shape
}

/** By file, whoever has entries for which the disk had no room. With each change in that file all of them try again. */
const WAITING = new WeakMap<StorageAdapter, Set<StoredEntries<object>>>()

/**
 * Values by key, each in an entry of its own: a change writes what it changes, however much is kept beside it. They are
 * read when somebody first asks for one. A value changes by being replaced.
 */
export class StoredEntries<T extends object> {
  readonly #options: StoredEntriesOptions
  #values: Map<string, T> | undefined
  readonly #attempt: (write: () => unknown) => boolean
  /** What is not written or deleted yet, because the disk is full. */
  readonly #unsaved = new Set<string>()
  /** The place from which values were taken over, while it is still needed. */
  #leaveOlderPlace: (() => void) | undefined

  constructor(options: StoredEntriesOptions) {
    this.#options = options
    this.#attempt = reportingFirstFailure({entry: options.prefix})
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
    this.setAll([[key, value]])
    return !this.#unsaved.has(key)
  }

  setAll(entries: readonly (readonly [string, T])[]) {
    for (const [key, value] of entries) {
      this.#loaded().set(key, value)
      this.#unsaved.add(key)
    }
    this.#save()
  }

  delete(key: string) {
    if (!this.#loaded().delete(key)) return
    this.#unsaved.add(key)
    this.#save()
  }

  /**
   * Takes over what an older version has kept in another place, and leaves that once all is written here. An app that
   * ended half-way begins again, so what is here already is the newer one.
   */
  adopt(older: Iterable<readonly [key: string, value: T]>, leaveOlderPlace: () => void) {
    const missing = new Map<string, T>()
    for (const [key, value] of older) {
      const isKnown = this.#loaded().has(key) || missing.has(key)
      if (!isKnown && isUsable(this.#options.shape, value)) missing.set(key, value)
    }
    this.#leaveOlderPlace = leaveOlderPlace
    this.setAll([...missing])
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

  #save() {
    const {storage} = this.#options
    const waiting = WAITING.get(storage) ?? new Set()
    WAITING.set(storage, waiting.add(this))
    for (const entries of waiting) if (entries.#saveAll()) waiting.delete(entries)
  }

  /** Whether nothing is left to write. An entry that finds no room must not keep out those that do. */
  #saveAll(): boolean {
    return this.#attempt(() => {
      let failure: unknown
      let refusal: unknown
      for (const key of this.#unsaved) {
        try {
          refusal = this.#write(key) ?? refusal
          this.#unsaved.delete(key)
        } catch (error) {
          failure = error
        }
      }
      if (failure) throw failure
      this.#leaveOlderPlace?.()
      this.#leaveOlderPlace = undefined
      return refusal
    })
  }

  #write(key: string): unknown {
    const {storage, prefix} = this.#options
    const value = this.#loaded().get(key)
    return value ? setItemWhole(storage, prefix + key, value) : storage.removeItem(prefix + key)
  }
}

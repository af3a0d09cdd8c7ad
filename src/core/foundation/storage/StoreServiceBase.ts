import {createPersistStore, type PersistStoreDefinition} from './createPersistStore'
import type {ChangeListener} from './observe'
import type {StorageAdapter} from './StorageAdapter'

type SetListener<T> = <K extends keyof T & string>(key: K, value: T[K]) => void

/** Base of a service that owns one persisted store. */
export class StoreServiceBase<T extends object> {
  readonly store: T
  readonly #setListeners = new Set<ChangeListener>()

  constructor(
    name: string,
    template: T,
    {storageAdapter}: {storageAdapter: StorageAdapter},
    shape?: PersistStoreDefinition<T>['shape'],
  ) {
    this.store = createPersistStore(
      {name, template, shape},
      {
        storage: storageAdapter,
        beforeSet: (key, value) => {
          for (const listener of [...this.#setListeners]) listener(key, value)
        },
      },
    )
  }

  /** `callback` hears of each assignment to a property of the store, before it. The list receives what stops that. */
  setBeforeSetKV(callback: SetListener<T>, removers: (() => void)[]) {
    // A view of the store knows no types, but what is assigned through it was checked where it was assigned.
    const listener = callback as ChangeListener
    this.#setListeners.add(listener)
    removers.push(() => void this.#setListeners.delete(listener))
  }
}

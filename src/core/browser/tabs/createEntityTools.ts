/*
 * Wraps an adapter's pure operations so that callers need not pass the state around. Each change
 * reads the held state, runs the adapter on it, keeps the result and returns it. If no state is
 * given at the start, the adapter makes an empty one, which its listener hears of as 'init'.
 */
import type {EntityAdapter, EntityState, EntityUpdate} from './createEntityAdapter'

export type EntityTools<T extends object> = ReturnType<typeof createEntityTools<T>>

/** The operations of an adapter over one state that is held here. */
export function createEntityTools<T extends object>(
  adapter: EntityAdapter<T>,
  held: EntityState<T> = adapter.getInitialState(),
) {
  // Runs after the adapter has told its listener, so a listener that calls getState still sees the
  // state before the change.
  const hold = (state: EntityState<T>) => {
    held = state
    return state
  }
  // The function reads `held` at each call, so the selectors follow every later change.
  const {selectById, ...selectors} = adapter.getSelectors<void>(() => held)
  return {
    // A state taken here does not change later, since operations replace it.
    getState: () => held,
    /** Without a state: to an empty one. */
    reset: (state?: EntityState<T>) => void hold(state ?? adapter.getInitialState()),
    addOne: (record: T) => hold(adapter.addOne(held, record)),
    addMany: (records: readonly T[]) => hold(adapter.addMany(held, records)),
    setAll: (records: readonly T[]) => hold(adapter.setAll(held, records)),
    removeOne: (id: string) => hold(adapter.removeOne(held, id)),
    removeMany: (ids: readonly string[]) => hold(adapter.removeMany(held, ids)),
    updateOne: (update: EntityUpdate<T>) => hold(adapter.updateOne(held, update)),
    updateMany: (updates: readonly EntityUpdate<T>[]) => hold(adapter.updateMany(held, updates)),
    upsertOne: (record: T) => hold(adapter.upsertOne(held, record)),
    upsertMany: (records: readonly T[]) => hold(adapter.upsertMany(held, records)),
    selectors: {...selectors, selectById: (id: string) => selectById(undefined, id)},
  }
}

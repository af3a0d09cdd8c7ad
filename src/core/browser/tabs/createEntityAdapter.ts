/*
 * Builds pure operations on a keyed collection: a list of ids for the order and a map for the
 * records. Single operations make a new state, sort it if a comparer was given, and pass it to the
 * listener. The bulk forms of add, update and upsert fold the single ones over their input, so the
 * listener hears of each step and then of the whole.
 */
import {reportError} from '@/platform/crashReports'

/** Records in an order of their own. Every key of `ids` has its record in `entities`. */
export interface EntityState<T> {
  ids: string[]
  entities: Record<string, T>
}

export interface EntityUpdate<T> {
  id: string
  changes: Partial<T>
}

type EntityOperation =
  | 'init'
  | 'addOne'
  | 'addMany'
  | 'setAll'
  | 'removeOne'
  | 'removeMany'
  | 'updateOne'
  | 'updateMany'
  | 'upsertOne'
  | 'upsertMany'

interface EntityAdapterOptions<T> {
  /** Gives the key of a record. */
  selectId: (record: T) => string
  /** Without it, records keep the order in which they were added. */
  sortComparer?: (a: T, b: T) => number
  /** Hears of every new state. */
  onStateChange?: (state: EntityState<T>, operation: EntityOperation) => void
}

export type EntityAdapter<T extends object> = ReturnType<typeof createEntityAdapter<T>>

/** Operations on a state of records. Each gives the new state and leaves the old one as it was. */
export function createEntityAdapter<T extends object>({
  selectId,
  sortComparer,
  onStateChange,
}: EntityAdapterOptions<T>) {
  type State = EntityState<T>

  // Puts the ids in the comparer's order. An id without a record is dropped on the way, but only
  // when there is a comparer.
  const sorted = (ids: string[], entities: State['entities']): State => {
    if (!sortComparer) return {ids, entities}
    const records = ids.flatMap(id => {
      const record = entities[id]
      return record ? [{id, record}] : []
    })
    // The sort works on the fresh array made above, so the ids of the old state are not moved.
    return {ids: records.sort((a, b) => sortComparer(a.record, b.record)).map(({id}) => id), entities}
  }
  // A listener that throws is reported and the operation still gives its state.
  const told = (state: State, operation: EntityOperation) => {
    try {
      onStateChange?.(state, operation)
    } catch (error) {
      reportError(error, {operation})
    }
    return state
  }

  const addOne = (state: State, record: T): State => {
    const id = selectId(record)
    // The record already there wins and the listener hears nothing. Use an upsert to change it.
    if (state.ids.includes(id)) return state
    return told(sorted([...state.ids, id], {...state.entities, [id]: record}), 'addOne')
  }
  const updateOne = (state: State, {id, changes}: EntityUpdate<T>): State => {
    const record = state.entities[id]
    if (!record) return state
    // Sorted again, because the changes may touch a field that the comparer reads.
    return told(sorted(state.ids, {...state.entities, [id]: {...record, ...changes}}), 'updateOne')
  }
  const upsert = (state: State, record: T): State => {
    const id = selectId(record)
    // An existing record is merged, so fields missing from the new one keep their old values.
    return state.entities[id] ? updateOne(state, {id, changes: record}) : addOne(state, record)
  }
  // The listener hears twice for a new record: first 'addOne', then 'upsertOne'.
  const upsertOne = (state: State, record: T) => told(upsert(state, record), 'upsertOne')
  const without = ({ids, entities}: State, removed: readonly string[]): State => ({
    ids: ids.filter(id => !removed.includes(id)),
    entities: Object.fromEntries(Object.entries(entities).filter(([id]) => !removed.includes(id))),
  })

  return {
    getInitialState: (): State => told({ids: [], entities: {}}, 'init'),
    addOne,
    // Two new records give three calls of the listener: 'addOne' twice, then 'addMany'. Of records
    // with the same id, the first stays.
    addMany: (state: State, records: readonly T[]) => told(records.reduce(addOne, state), 'addMany'),
    setAll: (_state: State, records: readonly T[]) => {
      // Of records with the same id the last one wins, unlike in addMany.
      const entities = Object.fromEntries(records.map(record => [selectId(record), record]))
      return told(sorted(Object.keys(entities), entities), 'setAll')
    },
    // An unknown id gives back the very same state, without a call of the listener.
    removeOne: (state: State, id: string) => (state.ids.includes(id) ? told(without(state, [id]), 'removeOne') : state),
    // Makes a new state and tells the listener even if none of the ids was there.
    removeMany: (state: State, ids: readonly string[]) => told(without(state, ids), 'removeMany'),
    updateOne,
    updateMany: (state: State, updates: readonly EntityUpdate<T>[]) =>
      told(updates.reduce(updateOne, state), 'updateMany'),
    upsertOne,
    upsertMany: (state: State, records: readonly T[]) => told(records.reduce(upsertOne, state), 'upsertMany'),
    /** Reads a state that lies in some outer value. */
    getSelectors: <Outer = State>(stateOf: (outer: Outer) => State) => ({
      selectIds: (outer: Outer) => stateOf(outer).ids,
      selectEntities: (outer: Outer) => stateOf(outer).entities,
      selectAll: (outer: Outer) => {
        const {ids, entities} = stateOf(outer)
        // An id without a record is skipped, so the result can be shorter than selectTotal says.
        return ids.flatMap(id => entities[id] ?? [])
      },
      selectTotal: (outer: Outer) => stateOf(outer).ids.length,
      selectById: (outer: Outer, id: string): T | undefined => stateOf(outer).entities[id],
    }),
  }
}

/*
 * Tests stores that write themselves, on a file of their own. A change only queues a write, so a
 * test either waits for the end of the turn and looks into the file, or reads through the storage,
 * which runs the queued write first. Failures are counted from the length of the error list at the
 * test's start, because that list outlives a single test.
 */
import {beforeEach, expect, it, vi} from 'vitest'
import {reportedErrors} from '@/platform/crashReports'
import {list, record, text, usableEntries} from '../api/shapes/Shape'
import {createPersistStore} from './createPersistStore'
import {makeAppStorage} from './makeAppStorage'
import {StoreServiceBase} from './StoreServiceBase'

const {storage, mmkv} = makeAppStorage({id: 'stores of a test'})
/**
 * A timer fires after the queued microtasks, and the writes are among those.
 */
const endOfTurn = () => new Promise(resolve => setTimeout(resolve))
/**
 * Goes past `storage.getItem`, which would run a waiting write itself and so hide that none came
 * at the end of the turn.
 */
const stored = () => JSON.parse(mmkv.getString('dapps') ?? 'null')

interface Shape {
  map: Record<string, {tags: string[]}>
  list: number[]
  added?: string | undefined
}

const template: Shape = {map: {}, list: []}
const open = () => createPersistStore({name: 'dapps', template}, {storage})

beforeEach(() => mmkv.clearAll())

it('lays the stored entry over the template, one property at a time', () => {
  storage.setItem('dapps', {map: {a: {tags: []}}})
  expect(open()).toEqual({map: {a: {tags: []}}, list: []})
  // Text is no record, so nothing of it is laid over the template.
  storage.setItem('dapps', 'damaged')
  expect(open()).toEqual(template)
})

it('gives what is damaged its initial value, leaves an unusable entry out, and keeps all others', () => {
  const known = reportedErrors().length
  const shape = record({map: usableEntries(record({tags: list(text)}))})
  // `list` is of the wrong kind, which makes one report, and the shape refuses `c`, which makes
  // the other. The null of `b` is dropped silently, and `added`, unknown to the template, is kept.
  storage.setItem('dapps', {map: {a: {tags: ['x']}, b: null, c: {tags: 'x'}}, list: {}, added: 'y'})
  const store = createPersistStore({name: 'dapps', template, shape}, {storage})
  expect(store).toEqual({map: {a: {tags: ['x']}}, list: [], added: 'y'})
  expect(reportedErrors().slice(known)).toHaveLength(2)
})

it.each<{change: string; by: (store: Shape) => void; after: object}>([
  {change: 'a new property', by: store => (store.added = 'x'), after: {added: 'x'}},
  {change: 'an element of a list', by: store => store.list.push(3), after: {list: [1, 2, 3]}},
  {change: 'a removed key', by: store => delete store.map.a, after: {map: {}}},
  {change: 'a list in a map', by: store => store.map.a?.tags.unshift('new'), after: {map: {a: {tags: ['new', 'old']}}}},
])('writes $change within the turn', async ({by, after}) => {
  storage.setItem('dapps', {map: {a: {tags: ['old']}}, list: [1, 2]})
  const store = open()
  by(store)
  await endOfTurn()
  expect(stored()).toMatchObject(after)
  // `toMatchObject` tolerates additional properties, so only this comparison of the whole entry
  // shows that a removed key is really gone.
  expect(stored()).toEqual(JSON.parse(JSON.stringify(store)))
  // The store works on a copy. If a change reached the template, the later tests would start from
  // it.
  expect(template).toEqual({map: {}, list: []})
})

it('writes a thousand changes of one turn once, and shows them to readers before', async () => {
  const beforePersist = vi.fn()
  const store = createPersistStore({name: 'dapps', template}, {storage, beforePersist})
  for (let index = 0; index < 1000; index++) store.list.push(index)
  expect(beforePersist).not.toHaveBeenCalled()
  // This read runs the waiting write and takes it off the queue. The microtask then finds nothing
  // to do, which is why one call is counted in the end.
  expect(storage.getItem<Shape>('dapps')?.list).toHaveLength(1000)
  await endOfTurn()
  expect(beforePersist).toHaveBeenCalledOnce()
})

it('writes a copy that was made of parts of the store', async () => {
  const store = open()
  store.map = {a: {tags: []}}
  // The spread takes `a` out of the store and puts it back within a new object. A later change to
  // `a` must still reach the file.
  store.map = {...store.map, b: {tags: []}}
  await endOfTurn()
  store.map.a?.tags.push('later')
  await endOfTurn()
  expect(stored().map).toEqual({a: {tags: ['later']}, b: {tags: []}})
})

it('writes parts of the store without looking at them one by one', () => {
  const store = open()
  store.map = {a: {tags: ['x']}}
  store.map = {...store.map}
  // Set up after the changes, so that it counts only the reads of the write that `getItem` forces.
  const read = vi.spyOn(Reflect, 'get')
  const entry = storage.getItem('dapps')
  // Taken before `mockRestore`, which may clear the recorded calls.
  const reads = read.mock.calls.length
  read.mockRestore()
  expect([entry, reads]).toEqual([{map: {a: {tags: ['x']}}, list: []}, 0])
})

it('goes on saving when it holds what JSON cannot, and reports that once', async () => {
  const known = reportedErrors().length
  const store = open()
  const shared = {tags: []}
  // The same object twice side by side is no circle: only an object inside itself is left out, so
  // both entries are written.
  store.map = {a: shared, b: shared}
  Object.assign(store, {amount: 2n ** 70n, circle: {store}})
  await endOfTurn()
  // This second write meets the same bigint and fails at first too, but it follows a failure and
  // is not reported again.
  store.list.push(1)
  await endOfTurn()
  expect(stored()).toEqual({map: {a: shared, b: shared}, list: [1], amount: '1180591620717411303424', circle: {}})
  expect(reportedErrors().slice(known)).toMatchObject([{extra: {store: 'dapps'}}])
})

it('reports a full disk once, not with each change that it refuses', async () => {
  const known = reportedErrors().length
  const setItem = () => {
    throw new Error('The disk is full')
  }
  const store = createPersistStore({name: 'dapps', template}, {storage: {...storage, setItem}})
  // Each change gets its own turn; within one turn both would share a single write, and there
  // would be no second failure to keep quiet about.
  for (const added of ['x', 'y']) {
    store.added = added
    await endOfTurn()
  }
  expect(reportedErrors().slice(known)).toHaveLength(1)
})

it('tells about assignments to the store itself, until the listener is removed', () => {
  const service = new StoreServiceBase('dapps', template, {storageAdapter: storage})
  const listener = vi.fn()
  const removers: (() => void)[] = []
  service.setBeforeSetKV(listener, removers)
  service.store.map = {a: {tags: []}}
  // Not announced, since `b` is assigned to the map and not to the store itself.
  service.store.map.b = {tags: []}
  for (const remove of removers) remove()
  service.store.list = [1]
  expect(listener).toHaveBeenCalledOnce()
  expect(listener.mock.calls[0]?.[0]).toBe('map')
})

/*
 * Runs StoredEntries, alone and below an atom, over a test storage whose methods are wrapped to
 * limit the space or to record writes. What was really stored is read back through a second
 * StoredEntries over the same storage, as after a restart.
 */
import {createStore} from 'jotai'
import {expect, it} from 'vitest'
import {record, text} from '../api/shapes/Shape'
import {atomByEntries} from './atomByEntries'
import type {AppStorage} from './StorageAdapter'
import {StoredEntries} from './StoredEntries'
import {newStorage} from './testStorage'

interface Note {
  name: string
  size?: unknown
}

const open = (storage: AppStorage) =>
  new StoredEntries<Note>({storage, prefix: 'notes/', shape: record<Note>({name: text})})

it('keeps what a full disk refused until there is room, and leaves out what is damaged', () => {
  const storage = newStorage()
  let room = 0
  const ifRoom =
    <Rest extends unknown[]>(write: (key: string, ...rest: Rest) => void) =>
    (key: string, ...rest: Rest) => {
      // Room is compared with the JSON of what follows the key. A removal has "[]", 2 characters,
      // so at room 0 it is refused too.
      if (JSON.stringify(rest).length > room) throw new Error('The disk is full')
      write(key, ...rest)
    }
  const entries = open({...storage, setItem: ifRoom(storage.setItem), removeItem: ifRoom(storage.removeItem)})
  const stored = () => Object.fromEntries(open(storage).values)
  expect(entries.set('a', {name: 'one', size: 1n})).toBe(false)
  expect(entries.values.get('a')).toEqual({name: 'one', size: 1n})
  room = 20
  // The value of b takes 16 characters and fits in 20. The waiting a is tried first, does not fit,
  // and must not hold b back.
  expect(entries.set('b', {name: 'two'})).toBe(true)
  expect(stored()).toEqual({b: {name: 'two'}})
  room = 0
  entries.delete('b')
  room = 100
  // One change with enough room also writes a and removes b, which were both still waiting.
  entries.set('c', {name: 'three'})

  storage.setItem('notes/d', {size: 4})
  storage.setItem('other/e', {name: 'five'})
  expect(stored()).toEqual({a: {name: 'one', size: '1'}, c: {name: 'three'}})
})

it('an atom over them writes the entries that differ, and no others', () => {
  const storage = newStorage()
  const written: string[] = []
  const counted: AppStorage = {
    ...storage,
    setItem: (key, value) => {
      written.push(key)
      storage.setItem(key, value)
    },
  }
  const [store, notes] = [createStore(), atomByEntries(() => open(counted))]
  store.set(notes, {a: {name: 'one'}, b: {name: 'two'}})
  // Here a is a new object with the same content, so only c is written.
  store.set(notes, known => ({...known, a: {name: 'one'}, c: {name: 'three'}}))
  store.set(notes, ({b: _, ...others}) => others)
  expect(written).toEqual(['notes/a', 'notes/b', 'notes/c'])
  expect(createStore().get(atomByEntries(() => open(storage)))).toEqual({a: {name: 'one'}, c: {name: 'three'}})
})

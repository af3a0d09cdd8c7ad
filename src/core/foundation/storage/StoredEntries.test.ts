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
  let isFull = true
  const setItem: AppStorage['setItem'] = (key, value) => {
    if (isFull) throw new Error('The disk is full')
    storage.setItem(key, value)
  }
  const entries = open({...storage, setItem})
  expect(entries.set('a', {name: 'one', size: 1n})).toBe(false)
  expect(entries.values.get('a')).toEqual({name: 'one', size: 1n})
  isFull = false
  expect(entries.set('b', {name: 'two'})).toBe(true)

  storage.setItem('notes/c', {size: 3})
  storage.setItem('other/d', {name: 'four'})
  expect(Object.fromEntries(open(storage).values)).toEqual({a: {name: 'one', size: '1'}, b: {name: 'two'}})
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
  store.set(notes, known => ({...known, a: {name: 'one'}, c: {name: 'three'}}))
  store.set(notes, ({b: _, ...others}) => others)
  expect(written).toEqual(['notes/a', 'notes/b', 'notes/c'])
  expect(createStore().get(atomByEntries(() => open(storage)))).toEqual({a: {name: 'one'}, c: {name: 'three'}})
})

/*
 * Tests persisted atoms over the default file, where a new jotai store stands for a new run of the
 * app.
 */
import {createStore} from 'jotai'
import {beforeEach, expect, it} from 'vitest'
import {appStorage} from './appStorage'
import {appJsonStore, atomByMMKV} from './atomByMMKV'

beforeEach(() => appStorage.clearAll())

it('has its stored value at once and writes every change', () => {
  appJsonStore.setItem('@Theme', {mode: 'dark'})
  const theme = atomByMMKV('@Theme', {mode: 'light'})
  const store = createStore()
  expect(store.get(theme)).toEqual({mode: 'dark'})
  store.set(theme, {mode: 'system'})
  expect(appJsonStore.getItem('@Theme', null)).toEqual({mode: 'system'})
  expect(createStore().get(atomByMMKV('@Other', 1))).toBe(1)
})

// In turn: nothing, a list, a string, and text that does not parse, each where an object is
// expected.
it.each(['null', '[]', '"dark"', '{'])('has its initial value when %s is stored', text => {
  appStorage.setItem('@Theme', text)
  expect(createStore().get(atomByMMKV('@Theme', {mode: 'light'}))).toEqual({mode: 'light'})
})

it('stays the same object when another screen starts to use it', () => {
  appJsonStore.setItem('@List', [1])
  const list = atomByMMKV<number[]>('@List', [])
  const store = createStore()
  const before = store.get(list)
  // Subscribing makes the atom read its entry again. Parsing anew would give an equal but
  // different list, which `toBe` refuses.
  store.sub(list, () => {})()
  expect(store.get(list)).toBe(before)
  const next = [1, 2]
  store.set(list, next)
  store.sub(list, () => {})()
  expect(store.get(list)).toBe(next)
})

it('hears of changes made outside it', () => {
  let tell: (value: number) => void = () => {}
  const count = atomByMMKV('@Count', 0, {
    setupSubscribe: () => (_, callback) => {
      tell = callback
      return () => {}
    },
  })
  const store = createStore()
  // `tell` does nothing until this subscription mounts the atom and hands over its callback.
  store.sub(count, () => {})
  tell(5)
  expect(store.get(count)).toBe(5)
})

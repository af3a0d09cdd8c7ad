/*
 * Holds plain and encrypted files to the same behaviour through the public functions alone. Files
 * are opened again between steps, so entries must outlive the object that wrote them.
 */
import {beforeAll, expect, it} from 'vitest'
import {clearFile, loadFiles, openFile} from '@/platform/files'

beforeAll(loadFiles)

it.each([
  {kind: 'plain', encryptionKey: undefined},
  {kind: 'encrypted', encryptionKey: 'secret'},
])('keeps the entries of a $kind file apart and between two openings', ({kind, encryptionKey}) => {
  const open = (id: string) => openFile({id: `${kind}.${id}`, encryptionKey})
  open('a').set('text', 'Grüße 🦊')
  // Zero and the empty text must count as present, which a check for truthiness would get wrong.
  open('a').set('number', 0)
  open('a').set('empty', '')
  const file = open('a')
  expect([file.getString('text'), file.getNumber('number'), file.getString('empty')]).toEqual(['Grüße 🦊', 0, ''])
  // Asking for the other type gives undefined, not a converted value.
  expect([file.getNumber('text'), file.getString('number'), file.getString('missing')]).toEqual([
    undefined,
    undefined,
    undefined,
  ])
  expect(file.getAllKeys().sort()).toEqual(['empty', 'number', 'text'])
  expect(open('b').getAllKeys()).toEqual([])

  // Stored before the other file is cleared, so that a clearing that goes too far shows.
  open('b').set('kept', 1)
  file.delete('text')
  file.trim()
  expect(file.getString('text')).toBeUndefined()
  file.clearAll()
  expect(file.getAllKeys()).toEqual([])
  expect(open('b').getNumber('kept')).toBe(1)
})

it('names the file that does not open with the given key', () => {
  openFile({id: 'vault', encryptionKey: 'right'}).set('state', 'value')
  expect(() => openFile({id: 'vault', encryptionKey: 'wrong'})).toThrow('vault')
  // The refused opening must leave the value as it was.
  expect(openFile({id: 'vault', encryptionKey: 'right'}).getString('state')).toBe('value')
})

it('empties a file that does not open, and no other', () => {
  openFile({id: 'lost', encryptionKey: 'old'}).set('state', 'value')
  // This name begins with the other's, so clearing by a bare prefix would empty it too.
  openFile({id: 'lost_spare', encryptionKey: 'old'}).set('state', 'value')
  clearFile({id: 'lost', encryptionKey: 'new'})
  expect(openFile({id: 'lost', encryptionKey: 'new'}).getAllKeys()).toEqual([])
  expect(openFile({id: 'lost_spare', encryptionKey: 'old'}).getString('state')).toBe('value')
})

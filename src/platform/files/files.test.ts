/*
 * Checks that entries outlive the object that wrote them and stay within their file.
 */
import {expect, it} from 'vitest'
import {openFile} from './index'

it('keeps the entries of a file between two openings', () => {
  openFile({id: 'a'}).set('key', 'value')
  expect(openFile({id: 'a'}).getString('key')).toBe('value')
  expect(openFile({id: 'b'}).getString('key')).toBeUndefined()
})

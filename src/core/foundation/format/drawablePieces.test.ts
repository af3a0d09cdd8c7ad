import {expect, it} from 'vitest'
import {drawablePieces} from './drawablePieces'

const LINE = 'ä'.repeat(600)

it.each([
  {what: 'plain letters of any length as one', text: 'ab'.repeat(6000), pieces: ['ab'.repeat(6000)]},
  {what: 'long lines each by itself', text: `${LINE}\n`.repeat(20), pieces: Array(20).fill(LINE)},
  {
    what: 'a line without end in parts',
    text: '😀'.repeat(5500),
    pieces: [...Array(5).fill('😀'.repeat(1000)), '😀'.repeat(500)],
  },
])('draws $what', ({text, pieces}) => {
  expect(drawablePieces(text)).toEqual(pieces)
})

/*
 * Checks with capital-letter parts that URReader does not stay stuck on an unfinished message.
 */
import {UR, URDecoder, UREncoder} from '@ngraveio/bc-ur'
import {expect, it} from 'vitest'
import {URReader} from './URReader'

function partsOf(bytes: Buffer, count: number): string[] {
  const encoder = new UREncoder(new UR(bytes, 'crypto-hdkey'), 50)
  return Array.from({length: count}, () => encoder.nextPart().toUpperCase())
}

it('turns to another animated code when the first was left half read', () => {
  const reader = new URReader(URDecoder)
  const wanted = Buffer.alloc(200, 2)
  // The eighth stranger in a row brings a new decoder and is itself lost, so 40 parts leave plenty
  // to complete the second message.
  const codes = [...partsOf(Buffer.alloc(200, 1), 2), ...partsOf(wanted, 40)]
  expect(codes.map(code => reader.receive(code)).find(Boolean)).toMatchObject({type: 'crypto-hdkey', cbor: wanted})
})

/*
 * Compares avatars as texts, and has Node's zlib unpack what `encodePng` wrote, which also checks
 * the data's checksum.
 */
import {inflateSync} from 'node:zlib'
import {expect, it} from 'vitest'
import {encodePng} from './encodePng'
import {generateAddressAvatar} from './generateAddressAvatar'

it('gives an address its own picture, always the same', () => {
  // The first two differ only in case, which is dropped before hashing.
  const [one, again, other] = ['0xAb', '0xaB', '0xac'].map(generateAddressAvatar)
  expect(one).toBe(again)
  expect(one).not.toBe(other)
})

it('writes a picture that others can read', () => {
  const png = Buffer.from(encodePng(2, Uint8Array.from([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12])))
  // A chunk is length, name, data: the data begins four bytes after the name's start, and the
  // length eight before the data.
  const start = png.indexOf('IDAT') + 4
  const data = png.subarray(start, start + png.readUInt32BE(start - 8))
  expect([...inflateSync(data)]).toEqual([0, 1, 2, 3, 4, 5, 6, 0, 7, 8, 9, 10, 11, 12])
  // The checksum of the closing chunk is the same in every such file.
  expect(png.subarray(-8).toString('hex')).toBe('49454e44ae426082')
})

/*
 * Feeds SyncCodeReader with parts made by the real BC-UR encoder, in disorder, among foreign codes
 * and with useless content. A reader keeps its state between codes, so the tests pass one on
 * wherever the later behaviour depends on what it saw before.
 */
import {createHash} from 'node:crypto'
import {gzipSync} from 'node:zlib'
import {UR, URDecoder, UREncoder} from '@ngraveio/bc-ur'
import {expect, it} from 'vitest'
import {SyncCodeReader} from './SyncCodeReader'

const hash = (text: string) => createHash('sha256').update(text).digest('hex')
/**
 * Hashes hardly compress, so the gzip stream still fills many parts. The name and the Chinese
 * characters need a correct UTF-8 decoding.
 */
const TEXT = `Zoë's 钱包 ${Array.from({length: 100}, (_, index) => hash(`${index}`)).join()}`

/**
 * Past the first round, the encoder gives parts that mix several fragments, from which missed ones
 * can be recovered.
 */
function toParts(bytes: Buffer, rounds = 1): string[] {
  const encoder = new UREncoder(new UR(bytes, 'bytes'), 200)
  return Array.from({length: encoder.fragmentsLength * rounds}, () => encoder.nextPart())
}

const parts = toParts(gzipSync(TEXT))

/** The first text that the codes give. */
function read(codes: string[], reader = new SyncCodeReader(URDecoder)) {
  return codes.map(code => reader.receive(code)).find(text => text !== undefined)
}

it('reads parts that come shuffled, repeated and among other codes, with some never seen', () => {
  const seen = toParts(gzipSync(TEXT), 4).filter((_, index) => index !== 2 && index !== 7)
  // Sorting by hash shuffles the parts the same way on every run.
  const shuffled = [...seen].sort((a, b) => hash(a).localeCompare(hash(b)))
  const strangers = ['0x1234', 'ur:bytes/1-2/broken', ...toParts(gzipSync(hash(TEXT) + TEXT)).slice(0, 2)]
  expect(read(shuffled.flatMap(part => [part, part, ...strangers]))).toBe(TEXT)
})

// The text 'an address' is refused before progress is touched, so it does not count as a scan.
// Progress is taken at scans 1 and 4 and held in between.
it('renews its progress at every third part', () => {
  const reader = new SyncCodeReader(URDecoder)
  const counted = parts.slice(0, 5).map(part => {
    read([part, 'an address'], reader)
    return Math.round(reader.progress * parts.length)
  })
  expect(counted).toEqual([1, 1, 1, 4, 4])
})

it.each([
  {what: 'a gzip bomb', codes: toParts(gzipSync(Buffer.alloc(20_000_000, 'a')))},
  {what: 'bytes that are not gzip', codes: toParts(Buffer.from(TEXT))},
  {what: 'a gzip stream that is cut off', codes: toParts(gzipSync(TEXT).subarray(0, 1500))},
  {what: 'bytes that are not text', codes: toParts(gzipSync(Buffer.from([0xff, 0xfe])))},
  {what: 'parts in capital letters', codes: parts.map(part => part.toUpperCase())},
  {what: 'a broken code of another type', codes: ['ur:crypto-hdkey/broken']},
  {what: 'a part that claims too many others', codes: toParts(Buffer.alloc(200 * 10_001)).slice(0, 1)},
])('gives nothing for $what, and reads the right code afterwards', ({codes}) => {
  const reader = new SyncCodeReader(URDecoder)
  expect(read(codes, reader)).toBeUndefined()
  expect(reader.progress).toBe(0)
  expect(read(parts, reader)).toBe(TEXT)
})

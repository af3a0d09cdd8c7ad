import {concatBytes} from '@noble/hashes/utils.js'
import {Gunzip} from 'fflate'

/** A piece of this size unpacks to one megabyte at most. */
const PIECE_BYTES = 1024

/** Throws unless the bytes are a gzip stream of UTF-8 text. It stops unpacking soon after `maxBytes`. */
export function gunzipText(packed: Uint8Array, maxBytes: number): string {
  const chunks: Uint8Array[] = []
  let size = 0
  const gunzip = new Gunzip(chunk => {
    size += chunk.length
    if (size > maxBytes) throw new Error('The packed text is too large')
    chunks.push(chunk)
  })
  for (let start = 0; start < packed.length; start += PIECE_BYTES) {
    const end = start + PIECE_BYTES
    gunzip.push(packed.subarray(start, end), end >= packed.length)
  }
  return new TextDecoder('utf-8', {fatal: true}).decode(concatBytes(...chunks))
}

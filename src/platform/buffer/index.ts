/** Some libraries want the `Buffer` of Node.js to exist before they run. Phones and browsers have none. */
export async function provideBuffer(): Promise<void> {
  const polyfill = await import('buffer')
  globalThis.Buffer ??= polyfill.Buffer
  if (!Buffer.isBuffer(Buffer.alloc(1).subarray())) Buffer.prototype.subarray = subarrayAsBuffer
}

/** The engine of phones may give plain bytes for a part of a buffer. Their `toString('hex')` is no hex. */
function subarrayAsBuffer(this: Buffer, start?: number, end?: number): Buffer {
  return Object.setPrototypeOf(Uint8Array.prototype.subarray.call(this, start, end), Buffer.prototype)
}

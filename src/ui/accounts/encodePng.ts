/** A square picture of a few pixels as a PNG file. `pixels` holds red, green and blue of each, row by row. */
export function encodePng(size: number, pixels: Uint8Array): Uint8Array {
  const rows = new Uint8Array(size * (size * 3 + 1))
  for (let row = 0; row < size; row++) {
    // Each row begins with a zero: its bytes stand as they are.
    rows.set(pixels.subarray(row * size * 3, (row + 1) * size * 3), row * (size * 3 + 1) + 1)
  }
  const header = [...bigEndian(size), ...bigEndian(size), 8, 2, 0, 0, 0]
  return Uint8Array.from([
    ...[0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a],
    ...chunk('IHDR', header),
    ...chunk('IDAT', storedDeflate(rows)),
    ...chunk('IEND', []),
  ])
}

/** The picture is too small to be worth compressing: one block that is stored as it is. */
function storedDeflate(data: Uint8Array): number[] {
  const length = [data.length & 0xff, data.length >> 8]
  return [0x78, 0x01, 1, ...length, ...length.map(byte => byte ^ 0xff), ...data, ...bigEndian(adler32(data))]
}

function chunk(name: string, data: number[]): number[] {
  const body = [...[...name].map(letter => letter.charCodeAt(0)), ...data]
  return [...bigEndian(data.length), ...body, ...bigEndian(crc32(body))]
}

function bigEndian(value: number): number[] {
  return [value >>> 24, (value >>> 16) & 0xff, (value >>> 8) & 0xff, value & 0xff]
}

function adler32(data: Uint8Array): number {
  let a = 1
  let b = 0
  for (const byte of data) {
    a = (a + byte) % 65521
    b = (b + a) % 65521
  }
  return ((b << 16) | a) >>> 0
}

function crc32(data: number[]): number {
  let crc = 0xffffffff
  for (const byte of data) {
    crc ^= byte
    for (let bit = 0; bit < 8; bit++) crc = crc & 1 ? (crc >>> 1) ^ 0xedb88320 : crc >>> 1
  }
  return (crc ^ 0xffffffff) >>> 0
}

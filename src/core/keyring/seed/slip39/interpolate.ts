export interface Point {
  x: number
  y: Uint8Array
}

/** Powers of the generator 3 in the field of 256 elements with the polynomial of AES. */
const EXP: number[] = []
const LOG: number[] = []
for (let power = 0, value = 1; power < 255; power++) {
  EXP[power] = value
  LOG[value] = power
  value ^= (value << 1) ^ (value & 0x80 ? 0x11b : 0)
}

const log = (value: number) => LOG[value] ?? 0
const exp = (power: number) => EXP[((power % 255) + 255) % 255] ?? 0

/** Value at `x` of the polynomial through the points, for each byte by itself (Lagrange). */
export function interpolate(points: Point[], x: number): Uint8Array {
  const result = new Uint8Array(points[0]?.y.length ?? 0)
  for (const point of points) {
    const weight = points
      .filter(other => other !== point)
      .reduce((sum, other) => sum + log(other.x ^ x) - log(other.x ^ point.x), 0)
    point.y.forEach((byte, index) => {
      if (byte !== 0) result[index] = (result[index] ?? 0) ^ exp(log(byte) + weight)
    })
  }
  return result
}

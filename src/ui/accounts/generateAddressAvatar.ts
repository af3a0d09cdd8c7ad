import {base64} from '@scure/base'
import {encodePng} from './encodePng'

/** Small, because preferences keep it for every address: screens enlarge it, which blurs it as it should be. */
const SIZE = 12

type Rgb = [number, number, number]

/** A picture that belongs to an address: four colours that flow into each other. */
export function generateAddressAvatar(address: string): string {
  const seed = hashOf(address.toLowerCase())
  const hue = seed % 360
  const turn = 40 + ((seed >>> 9) % 120)
  const corners = [
    colorOf(hue, 0.82, 0.62),
    colorOf(hue + turn, 0.78, 0.58),
    colorOf(hue - turn / 2, 0.85, 0.66),
    colorOf(hue + turn / 2, 0.7, 0.48),
  ] as const
  // The colours meet at another place for each address.
  const [bendX, bendY] = [0.5 + ((seed >>> 16) % 16) / 10, 0.5 + ((seed >>> 20) % 16) / 10]

  const pixels = new Uint8Array(SIZE * SIZE * 3)
  for (let y = 0; y < SIZE; y++) {
    for (let x = 0; x < SIZE; x++) {
      const [right, down] = [(x / (SIZE - 1)) ** bendX, (y / (SIZE - 1)) ** bendY]
      const color = mix(mix(corners[0], corners[1], right), mix(corners[2], corners[3], right), down)
      pixels.set(color, (y * SIZE + x) * 3)
    }
  }
  return `data:image/png;base64,${base64.encode(encodePng(SIZE, pixels))}`
}

/** FNV-1a. */
function hashOf(text: string): number {
  let hash = 0x811c9dc5
  for (const letter of text) hash = Math.imul(hash ^ letter.charCodeAt(0), 0x01000193)
  return hash >>> 0
}

function mix([r, g, b]: Rgb, other: Rgb, share: number): Rgb {
  const at = (from: number, to: number) => Math.round(from + (to - from) * share)
  return [at(r, other[0]), at(g, other[1]), at(b, other[2])]
}

function colorOf(hue: number, saturation: number, lightness: number): Rgb {
  const reach = saturation * Math.min(lightness, 1 - lightness)
  const channel = (offset: number) => {
    const k = (((offset + hue / 30) % 12) + 12) % 12
    return Math.round(255 * (lightness - reach * Math.max(-1, Math.min(k - 3, 9 - k, 1))))
  }
  return [channel(0), channel(8), channel(4)]
}

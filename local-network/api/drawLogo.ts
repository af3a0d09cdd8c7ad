import {createHash} from 'node:crypto'
import type {World} from './World'

export const logoUrl = ({url}: Pick<World, 'url'>, name: string) => `${url}/static/logos/${encodeURIComponent(name)}`

/** A disc with the first letters of the name, in a colour that follows from the name. */
export function drawLogo(name: string): string {
  const hue = createHash('sha256').update(name).digest().readUInt16BE() % 360
  const letters = name.replace(/[^\p{L}\p{N}]/gu, '').slice(0, 3)
  return `<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64" viewBox="0 0 64 64">
<circle cx="32" cy="32" r="32" fill="hsl(${hue} 50% 45%)"/>
<text x="32" y="39" text-anchor="middle" font-family="sans-serif" font-size="20" fill="#fff">${letters}</text>
</svg>`
}

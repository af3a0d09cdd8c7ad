import {canoicalizeDappUrl} from '@/core/foundation/format/safeParse'

const COLORS = [
  '#f69373',
  '#91d672',
  '#c0e36c',
  '#a47cdf',
  '#6bd5d6',
  '#ed7dbc',
  '#7c93ef',
  '#65bbc0',
  '#6eb7fb',
  '#6091cd',
  '#f6b56f',
  '#dfa167',
]

/** The first letter of the site's name, on a colour that stays the same for the origin. */
export function letterAvatar(origin: string) {
  const letter = getOriginName(origin).charAt(0).toUpperCase()
  return {letter, color: COLORS[Math.abs(hashCode(origin) % COLORS.length)]}
}

/** Without its sub-domains. */
function getOriginName(origin: string): string {
  return canoicalizeDappUrl(origin).secondaryDomain || origin
}

function hashCode(text: string): number {
  return [...text].reduce((hash, character) => (hash * 31 + character.charCodeAt(0)) | 0, 0)
}

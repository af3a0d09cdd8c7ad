const SHOWN_LINES = 2
/** In characters: the dots and the link that follow the text. */
const ROOM_FOR_LINK = 15

/** What fits into two lines beside a link, given the lines of the whole text. Nothing when the whole text fits. */
export function foldedText(text: string, lines: readonly string[]): string | undefined {
  if (lines.length <= SHOWN_LINES) return undefined
  const length = Math.max(lines.slice(0, SHOWN_LINES).join('').length - ROOM_FOR_LINK, 0)
  // Half of an emoji would be drawn as a box.
  return `${text.slice(0, length).replace(/[\ud800-\udbff]$/, '')}...`
}

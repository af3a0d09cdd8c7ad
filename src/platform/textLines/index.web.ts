import type {ReportLines} from './ReportLines'

/** A browser does not name the lines of a text, but it tells where each character stands. */
export const reportLines: ReportLines = onLines => ({
  onLayout({nativeEvent}) {
    const text = 'target' in nativeEvent && nativeEvent.target instanceof Element && nativeEvent.target.firstChild
    // On a screen behind another one nothing has a size. It is laid out again when it comes to the front.
    if (text instanceof Text && nativeEvent.layout.width > 0) onLines(linesOf(text))
  },
})

function linesOf(text: Text): string[] {
  const range = document.createRange()
  const lines: string[] = []
  let lineBottom = Number.NEGATIVE_INFINITY
  let offset = 0
  for (const character of text.data) {
    range.setStart(text, offset)
    offset += character.length
    range.setEnd(text, offset)
    const {top, bottom} = range.getBoundingClientRect()
    if ((top + bottom) / 2 > lineBottom) {
      lines.push('')
      lineBottom = bottom
    }
    lines[lines.length - 1] += character
  }
  return lines
}

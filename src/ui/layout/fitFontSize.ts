/** Widths in the app's bold typeface, as shares of the font size. The first kind that fits a character counts. */
const CHARACTER_WIDTHS: [RegExp, number][] = [
  [/[ .,:'()fijlrtI]/, 0.33],
  // Chinese, Japanese and Korean signs are square.
  [/[%MW\u2e80-\uffef]/, 1],
  [/[mwA-ZА-Яжмфшщыю]/, 0.76],
]
/** Also of every digit. */
const USUAL_WIDTH = 0.6

interface FontRange {
  largest: number
  smallest: number
}

/**
 * The largest size at which a text fits into `room` points on one line. It is an estimate: only phones can shrink a
 * text by themselves, and no field can. An amount or address that is fitted has `allowFontScaling={false}`: the larger
 * letters of an iPhone's settings would cut it again.
 */
export function fitFontSize(text: string, room: number, {largest, smallest}: FontRange): number {
  const width = [...text].reduce((sum, character) => sum + widthOf(character), 0)
  return Math.max(smallest, Math.min(largest, Math.floor(room / width)))
}

/** For a text of several lines: the largest size at which none of its words has to be broken. */
export function fitLongestWord(text: string, room: number, range: FontRange): number {
  return Math.min(...text.split(' ').map(word => fitFontSize(word, room, range)))
}

function widthOf(character: string): number {
  return CHARACTER_WIDTHS.find(([kind]) => kind.test(character))?.[1] ?? USUAL_WIDTH
}

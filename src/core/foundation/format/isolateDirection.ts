/** Unseen marks that reorder the letters after them. */
const DIRECTION_MARKS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g
/** Hebrew, Arabic and their neighbours; the last part is the ancient scripts beyond 16 bits. */
const RIGHT_TO_LEFT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc\u{10800}-\u{10fff}\u{1e800}-\u{1efff}]/u

/** A name that a stranger chose, made unable to turn around the amount or the sentence that it stands in. */
export function isolateDirection(name: string): string {
  const plain = name.replace(DIRECTION_MARKS, '')
  // A browser takes a line's direction from its first letter, even an isolated one: an unseen left-to-right one leads.
  return RIGHT_TO_LEFT.test(plain) ? `\u200e\u2068${plain}\u2069` : plain
}

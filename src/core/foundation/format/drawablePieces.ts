const LONG = 10_000
/** Up to the last end of a line among the next 1000 letters, or else all of them. */
const PIECE = /.{0,999}\n|.{1,1000}/gsu
const PLAIN = /^[ -~\s]*$/

/**
 * A very long text in parts that are each drawn by themselves. As one it could take a minute where scripts alternate or
 * accents pile up. Plain letters never do, and stay together: on phones a person copies one part at a time.
 */
export function drawablePieces(text: string): string[] {
  if (text.length < LONG || PLAIN.test(text)) return [text]
  return (text.match(PIECE) ?? []).map(piece => piece.replace(/\n$/, ''))
}

/** True while the pages of the home tabs move: rows ignore taps then. Not an atom, since nothing is redrawn for it. */
export const isTabsSwiping = {value: false}

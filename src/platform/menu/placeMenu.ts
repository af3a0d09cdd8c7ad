const GAP = 8

/** The view that a menu belongs to, measured from the screen's top left corner. */
export interface Anchor {
  x: number
  y: number
  height: number
}

interface Size {
  width: number
  height: number
}

/** Below its view where there is room, else above it, and always on the screen. */
export function placeMenu(anchor: Anchor, menu: Size, screen: Size) {
  const below = anchor.y + anchor.height + GAP
  const fitsBelow = below + menu.height + GAP <= screen.height
  return {
    left: Math.max(GAP, Math.min(anchor.x, screen.width - menu.width - GAP)),
    top: Math.max(GAP, fitsBelow ? below : anchor.y - GAP - menu.height),
  }
}

/**
 * Properties of a view that can be out of sight while it stays mounted: neither a screen reader nor the keyboard's focus
 * reaches it then. Phones know the first property, browsers both.
 */
export function outOfReach(isHidden: boolean) {
  return {'aria-hidden': isHidden, inert: isHidden}
}

/** In points. */
export function screenHeight(): number {
  return 844
}

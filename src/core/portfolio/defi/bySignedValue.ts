/** Holdings first, then debts, each the largest first: 3, 0, -10, -5. */
export function bySignedValue(a: number, b: number): number {
  return a < 0 && b < 0 ? a - b : b - a
}

/** The value as a number, or the fallback when it cannot be read as one. */
export function coerceNumber(value: unknown, fallback = 0): number {
  if (value === null || value === undefined || value === '' || typeof value === 'boolean') return fallback
  const number = Number(value)
  return Number.isNaN(number) ? fallback : number
}

export function coerceInteger(value: unknown): number {
  return Math.trunc(coerceNumber(value))
}

/**
 * Whether something was noted at most so many milliseconds ago. A time to come was noted while the phone's clock was
 * ahead, and says nothing.
 */
export function isFresh(notedAt: number, maxAge: number): boolean {
  const age = Date.now() - notedAt
  return age >= 0 && age <= maxAge
}

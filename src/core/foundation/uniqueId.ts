let issued = 0

/** The prefix and a number that never comes twice while the app runs, whatever the prefix. */
export function uniqueId(prefix: string): string {
  issued += 1
  return `${prefix}${issued}`
}

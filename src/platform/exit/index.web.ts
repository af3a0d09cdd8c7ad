/** A page may not close its own window: it leaves an empty one. */
export function exitApp(): void {
  location.replace('about:blank')
}

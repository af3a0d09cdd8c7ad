/** Ends the app's process at once. */
export function exitApp(): void {
  process.exit(0)
}

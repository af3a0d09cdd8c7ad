/** The page itself draws the start picture, before any code has arrived. */
export function keepSplash(): void {}

export function hideSplash(): void {
  document.getElementById('splash')?.remove()
}

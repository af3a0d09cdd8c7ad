/**
 * Answers with a 20-millisecond vibration, or nothing where the browser lacks vibrate.
 */
export function lightHaptic(): void {
  vibrate(20)
}

export function vibrate(milliseconds: number): void {
  navigator.vibrate?.(milliseconds)
}

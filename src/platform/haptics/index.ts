/** The light tap that answers a press. A device that cannot give it stays still. */
export function lightHaptic(): void {}

export function vibrate(_milliseconds: number): void {}

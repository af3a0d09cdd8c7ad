/** Keeps the start picture until `hideSplash`. Call it before the first screen is drawn. */
export function keepSplash(): void {}

export function hideSplash(): void {}

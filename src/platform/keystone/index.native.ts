/** A real device reads the screen with its own camera. */
export async function showToSimulatedKeystone(_code: string): Promise<void> {}

/** A phone's camera sees all there is. */
export async function watchSimulatedKeystone(_onCode: (code: string) => void, _signal: AbortSignal): Promise<void> {}

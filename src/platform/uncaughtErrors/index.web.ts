/** Browsers go on and log the error by themselves, and the crash-report client listens there for it. */
export function keepRunningAfterErrors(_report: (error: unknown) => void): void {}

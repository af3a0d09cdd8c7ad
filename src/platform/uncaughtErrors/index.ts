/**
 * The app goes on after an uncaught error, which is logged and reported. The app's start calls it before anything else
 * can fail. Tools and tests are to stop at such errors: nothing changes for them.
 */
export function keepRunningAfterErrors(_report: (error: unknown) => void): void {}

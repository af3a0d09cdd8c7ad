/** Phones close the app at an uncaught error unless somebody handles it. */
export function keepRunningAfterErrors(report: (error: unknown) => void): void {
  ErrorUtils.setGlobalHandler(error => {
    console.error(error)
    report(error)
  })
}

/** For reads only: a failure may hide that the first attempt took effect. Gives the second failure. */
export function retryOnce<Result>(attempt: () => Promise<Result>): Promise<Result> {
  return attempt().catch(() => attempt())
}

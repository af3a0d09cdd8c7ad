/** Asks one endpoint after the other until one answers. When none does, the first one's error counts. */
export async function callWithFallbackRpcs<Result>(
  urls: readonly string[],
  call: (url: string) => Promise<Result>,
): Promise<Result> {
  const errors: unknown[] = []
  for (const url of urls) {
    try {
      return await call(url)
    } catch (error) {
      errors.push(error)
    }
  }
  throw errors[0] ?? new Error('No available rpc')
}

/**
 * Asks all endpoints at once. The first outcome decides: an answer is given with the address it came from; a failure
 * fails the whole once all have ended, with the error that stands first in the list.
 */
export async function submitTxWithFallbackRpcs<Result>(
  urls: readonly string[],
  call: (url: string) => Promise<Result>,
): Promise<[Result, string]> {
  const calls = urls.map(async (url): Promise<[Result, string]> => [await call(url), url])
  try {
    return await Promise.race(calls)
  } catch (firstFailure) {
    const outcomes = await Promise.allSettled(calls)
    const failed = outcomes.find(outcome => outcome.status === 'rejected')
    throw failed?.reason ?? firstFailure
  }
}

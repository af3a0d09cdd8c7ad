import {likeliestSent} from './pushFailure'

/**
 * Asks one endpoint after the other until one answers. When none does, the first one's error counts. Null only says that
 * this endpoint has nothing: one that lags behind does not know a payment that another has mined. All others are then
 * asked at once, because whatever is pending is looked for every few seconds, and one of them may be silent.
 */
export async function callWithFallbackRpcs<Result>(
  urls: readonly string[],
  call: (url: string) => Promise<Result>,
  {doubtsNull = true} = {},
): Promise<Result> {
  const errors: unknown[] = []
  for (const [index, url] of urls.entries()) {
    try {
      const answer = await call(url)
      if (answer !== null || !doubtsNull) return answer
      return await findAnswer(urls.slice(index + 1), call).catch(() => answer)
    } catch (error) {
      errors.push(error)
    }
  }
  throw errors[0] ?? new Error('No available rpc')
}

/** Asks all endpoints at once, so that a silent one keeps nobody waiting. When none answers, the first one's error counts. */
export function callFastestRpc<Result>(
  urls: readonly string[],
  call: (url: string) => Promise<Result>,
): Promise<Result> {
  return firstAnswer(urls.map(call)).catch(([error]: unknown[]) => Promise.reject(error))
}

/** Fails if none of them has anything. */
function findAnswer<Result>(urls: readonly string[], call: (url: string) => Promise<Result>): Promise<Result> {
  return firstAnswer(urls.map(async url => (await call(url)) ?? Promise.reject(new Error('Nothing is known here'))))
}

/**
 * Rejects with the errors, in the order of the calls, once all have failed. `Promise.any` does the same, but the newest
 * engine of phones that we could run has none.
 */
function firstAnswer<Answer>(calls: readonly Promise<Answer>[]): Promise<Answer> {
  return new Promise((resolve, reject) => {
    // Changes nothing once a call has been answered.
    void Promise.all(calls.map(call => call.then(resolve, error => error))).then(reject)
  })
}

/** Asks all endpoints at once, and gives the first answer with the address that it came from. */
export function submitTxWithFallbackRpcs<Result>(
  urls: readonly string[],
  call: (url: string) => Promise<Result>,
): Promise<[Result, string]> {
  const calls = urls.map(async (url): Promise<[Result, string]> => [await call(url), url])
  return firstAnswer(calls).catch((errors: unknown[]) => {
    throw likeliestSent(errors) ?? new Error('No available rpc')
  })
}

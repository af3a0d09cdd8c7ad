import {isAnswerLost, mayActLate} from '@/core/foundation/api/fetchBody'

/**
 * Asks one endpoint after the other until one answers. When none does, the first one's error counts. Null only says that
 * this endpoint has nothing: one that lags behind does not know a payment that another has mined.
 */
export async function callWithFallbackRpcs<Result>(
  urls: readonly string[],
  call: (url: string) => Promise<Result>,
): Promise<Result> {
  let none: Result | undefined
  const errors: unknown[] = []
  for (const url of urls) {
    try {
      const answer = await call(url)
      if (answer !== null) return answer
      none = answer
    } catch (error) {
      errors.push(error)
    }
  }
  if (none !== undefined) return none
  throw errors[0] ?? new Error('No available rpc')
}

/**
 * Asks all endpoints at once, and gives the first answer with the address that it came from. When all have failed, a
 * lost answer counts before a refusal, because that endpoint may have taken the transaction.
 */
export function submitTxWithFallbackRpcs<Result>(
  urls: readonly string[],
  call: (url: string) => Promise<Result>,
): Promise<[Result, string]> {
  const calls = urls.map(async (url): Promise<[Result, string]> => [await call(url), url])
  return Promise.any(calls).catch(({errors}: AggregateError) => {
    throw errors.find(mayActLate) ?? errors.find(isAnswerLost) ?? errors[0] ?? new Error('No available rpc')
  })
}

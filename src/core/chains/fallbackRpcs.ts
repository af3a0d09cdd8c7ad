import {isAnswerLost, mayActLate} from '@/core/foundation/api/fetchBody'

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

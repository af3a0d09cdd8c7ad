import {resourceNotFoundError} from '@/core/foundation/ProviderError'

/** Lets each origin have one question open. A second one is refused rather than queued: pages keep asking. */
export function makeAskOnce(message: string) {
  const pending = new Set<string>()

  return async <Answer>(origin: string, ask: () => Promise<Answer>): Promise<Answer> => {
    if (pending.has(origin)) throw resourceNotFoundError(message)
    pending.add(origin)
    try {
      return await ask()
    } finally {
      pending.delete(origin)
    }
  }
}

import {EVENT_ROUTE_CHANGE, eventBus} from '../events/eventBus'

/** The person has left the screen for which something was fetched or built. */
export class ScreenLeftError extends Error {
  override name = 'ScreenLeftError'
}

/** Runs work that can ask whether the person has left the screen since it began. A lock takes them away too. */
export async function watchScreen<Result>(work: (hasLeft: () => boolean) => Promise<Result>): Promise<Result> {
  let hasLeft = false
  const noteLeaving = () => {
    hasLeft = true
  }
  eventBus.on(EVENT_ROUTE_CHANGE, noteLeaving)
  return work(() => hasLeft).finally(() => eventBus.off(EVENT_ROUTE_CHANGE, noteLeaving))
}

/** Gives what the work gives, or fails if the person leaves the screen meanwhile: nothing may open over another one. */
export function whileHere<Result>(work: () => Promise<Result>): Promise<Result> {
  return watchScreen(async hasLeft => {
    const [outcome] = await Promise.allSettled([work()])
    if (hasLeft()) throw new ScreenLeftError()
    if (outcome.status === 'rejected') throw outcome.reason
    return outcome.value
  })
}

import {EVENT_ROUTE_CHANGE, eventBus} from '../events/eventBus'

/** The person has left the screen for which something was fetched or built. */
export class ScreenLeftError extends Error {
  override name = 'ScreenLeftError'
}

/** Gives what the work gives, or fails if the person leaves the screen meanwhile: nothing may open over another one. */
export async function whileHere<Result>(work: () => Promise<Result>): Promise<Result> {
  let hasLeft = false
  const noteLeaving = () => {
    hasLeft = true
  }
  eventBus.on(EVENT_ROUTE_CHANGE, noteLeaving)
  const [outcome] = await Promise.allSettled([work()])
  eventBus.off(EVENT_ROUTE_CHANGE, noteLeaving)
  if (hasLeft) throw new ScreenLeftError()
  if (outcome.status === 'rejected') throw outcome.reason
  return outcome.value
}

import {messageOf} from '@/core/foundation/errors'
import {EVENTS} from '@/core/foundation/events/eventBus'

/** The device, its person or the keyring refused. `method` is the event by which the waiting screen hears of it. */
export class SigningError extends Error {
  override name = 'SigningError'
  readonly method = EVENTS.COMMON_HARDWARE.REJECTED

  constructor(cause: unknown) {
    super(messageOf(cause), {cause})
  }
}

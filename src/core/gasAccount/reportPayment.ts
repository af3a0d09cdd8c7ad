import {HttpError, isAnswerLost} from '@/core/foundation/api/fetchBody'
import {messageOf} from '@/core/foundation/errors'

/** With the app in front, these take about twenty minutes. */
const MOST_REPEATS = 40
/** Of each payment since the start. */
const refusals = new Map<string, number>()

/** The service has refused a payment so often that it will not take it by itself. */
export class PaymentRefused extends HttpError {
  constructor(cause: unknown) {
    super('status', messageOf(cause), {status: 400, cause})
  }
}

/**
 * Tells the service of a payment, which it takes once however often it is told. A refusal may only mean that it has not
 * seen the payment yet: as a plain error that is no final answer to `recovery`, which has the payment reported again, but
 * not without end.
 */
export async function reportPayment(id: string, report: () => Promise<unknown>): Promise<void> {
  try {
    await report()
  } catch (refusal) {
    if (isAnswerLost(refusal)) throw refusal
    const repeats = refusals.get(id) ?? 0
    refusals.set(id, repeats + 1)
    throw repeats < MOST_REPEATS ? new Error(messageOf(refusal), {cause: refusal}) : new PaymentRefused(refusal)
  }
}

/** For a payment that the service could not know before. */
export function forgetRefusals(id: string) {
  refusals.delete(id)
}

import {t} from '@/i18n'
import {messageOf} from '../errors'
import {isRecord} from '../isRecord'
import {HttpError, isAnswerLost, wordsOf} from './fetchBody'

/** An answer may be empty. Other texts come from a gateway, which tells nothing of the server behind it. */
const PLAIN_SUCCESS = /^\s*(ok|success)?\s*$/i

/**
 * For a write on which money depends and whose reply says nothing else. The service words some refusals as
 * `{success: false, msg}` or `{error}` in a successful reply.
 */
export function requireTaken(reply: unknown) {
  if (typeof reply === 'string' && !PLAIN_SUCCESS.test(reply))
    throw new HttpError('damaged', t('background.error.serverUnreadable'))
  if (!isRecord(reply)) return
  const {success, error} = reply
  if (success ?? !error) return
  // All its words: a reason may stand beside the code that tells of a repeated report.
  throw new Error(wordsOf({reply}) || t('background.error.serverDeclined'))
}

/** Only words that leave no doubt: a report that is dropped too early is money that nobody credits. */
const HAS_IT =
  /already[ _-]?(been[ _-]?)?(claimed|completed|confirmed|consumed|credited|exists?|finished|fulfilled|processed|recharged|recorded|redeemed|reported)|duplicate[ _-]?(order|purchase|transaction)/i

/** With the app in front, these take about twenty minutes. */
const MOST_REPEATS = 40
/** Of each payment since the start. */
const refusals = new Map<string, number>()

/**
 * For a payment that is reported until the service has it: an answer can be lost, and the next one then be a refusal. Any
 * other refusal may only mean that the service has not seen the payment yet. As a plain error it is no final answer to
 * `recovery`, which has it reported again, but not without end.
 */
export const passIfRepeated = (paymentId: string) => (refusal: unknown) => {
  if (HAS_IT.test(wordsOf(refusal))) return
  if (isAnswerLost(refusal)) throw refusal
  const repeats = refusals.get(paymentId) ?? 0
  refusals.set(paymentId, repeats + 1)
  const message = messageOf(refusal)
  if (repeats < MOST_REPEATS) throw new Error(message, {cause: refusal})
  throw refusal instanceof HttpError ? refusal : new HttpError('status', message, {status: 400, cause: refusal})
}

/** For a payment that the service could not know before. */
export function forgetRefusals(paymentId: string) {
  refusals.delete(paymentId)
}

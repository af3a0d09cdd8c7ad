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

/**
 * For what is reported until the service has it: an answer can be lost, and the next one then be a refusal. Any other
 * refusal may only mean that the service has not seen the payment yet. As a plain error it is no final answer to
 * `recovery`, which has it reported again.
 */
export function passIfRepeated(refusal: unknown) {
  if (HAS_IT.test(wordsOf(refusal))) return
  throw isAnswerLost(refusal) ? refusal : new Error(messageOf(refusal), {cause: refusal})
}

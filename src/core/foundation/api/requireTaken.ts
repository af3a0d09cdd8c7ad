import {t} from '@/i18n'
import {isRecord} from '../isRecord'
import {HttpError, isPage, wordsOf} from './fetchBody'

/**
 * For a write on which money depends and whose reply says nothing else. The service words some refusals as
 * `{success: false, msg}` in a successful reply.
 */
export function requireTaken(reply: unknown) {
  if (isPage(reply)) throw new HttpError('damaged', t('background.error.serverUnreadable'))
  if (!isRecord(reply) || reply.success !== false) return
  throw new Error(typeof reply.msg === 'string' && reply.msg ? reply.msg : t('background.error.serverDeclined'))
}

/** Only words that leave no doubt: a report that is dropped too early is money that nobody credits. */
const HAS_IT =
  /already[ _](been[ _])?(confirmed|consumed|credited|exists?|processed|recharged|recorded|reported)|duplicate[ _](order|purchase|transaction)/i

/** For what is reported until the service has it: an answer can be lost, and the next one then be a refusal. */
export function passIfRepeated(refusal: unknown) {
  if (!HAS_IT.test(wordsOf(refusal))) throw refusal
}

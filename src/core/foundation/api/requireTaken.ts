import {t} from '@/i18n'
import {isRecord} from '../isRecord'
import {HttpError, wordsOf} from './fetchBody'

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
  // The reason may stand anywhere in it.
  throw new Error(wordsOf({reply}) || t('background.error.serverDeclined'))
}

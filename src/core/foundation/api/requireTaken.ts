import {t} from '@/i18n'
import {isRecord} from '../isRecord'
import {HttpError} from './fetchBody'

/**
 * For a write on which money depends and whose reply says nothing else. The service words some refusals as
 * `{success: false, msg}` in a successful reply, and a gateway may answer with a page of its own.
 */
export function requireTaken(reply: unknown) {
  if (typeof reply === 'string' && reply.trimStart().startsWith('<')) {
    throw new HttpError('damaged', t('background.error.serverUnreadable'))
  }
  if (!isRecord(reply) || reply.success !== false) return
  throw new Error(typeof reply.msg === 'string' && reply.msg ? reply.msg : 'The service has refused the request')
}

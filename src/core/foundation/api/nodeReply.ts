import {t} from '@/i18n'
import {HttpError} from './fetchBody'

/** What a node answers: a result, or an error record of its own. */
export interface NodeReply<Result = unknown> {
  result?: Result
  error?: unknown
}

/**
 * "There is none" is a result too: null. A reply with neither a result nor an error tells nothing, not even that the
 * node has refused.
 */
export function resultOf<Result>(reply: NodeReply<Result> | null): Result {
  const {result, error} = reply ?? {}
  if (error) throw error
  if (result === undefined) throw new HttpError('damaged', t('background.error.serverUnreadable'))
  return result
}

/*
 * Asks the remote API what signing a queued Safe message would bring about, and turns its answer
 * into the action that a screen can show. Plain text and typed data go to different endpoints, and
 * each answer passes through the shared action parser.
 */
import {useQuery} from '@tanstack/react-query'
import {textActionOf} from '@/core/actions/actionTitles'
import {parseAction} from '@/core/actions/parse/parseAction'
import {openapi} from '@/core/foundation/api/openapi'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import type {SafeMessageContent} from '../client/safeRecords'
import {KEPT} from './safeQueries'

/** What a queued message would do. Null when the remote API sees nothing in it. */
export function useQueuedMessageAction(safe: string, message: SafeMessageContent) {
  // The message itself is part of the key, so another content under the same Safe gets its own
  // answer.
  return useQuery({
    queryKey: ['gnosis-parse-message', safe, message],
    queryFn: () => parseMessage(safe, message),
    ...KEPT,
    staleTime: 30_000,
  })
}

async function parseMessage(sender: string, message: SafeMessageContent) {
  const asker = {origin: INTERNAL_REQUEST_ORIGIN, address: sender}
  if (typeof message === 'string') {
    const {action} = await openapi.parseText({...asker, text: message})
    return textActionOf(parseAction({type: 'text', data: action, sender}))
  }
  const {action} = await openapi.parseTypedData({...asker, typedData: message})
  // An empty answer is handed on as it is, without reaching the parser.
  return action && parseAction({type: 'typed_data', data: action, sender, typedData: message})
}

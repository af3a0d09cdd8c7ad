import {t} from '@/i18n'
import {InsecureAddressError, secureFetch} from '@/platform/secureFetch'
import {messageOf} from '../errors'
import {isRecord} from '../isRecord'

/** Sends one request. */
export type Transport = (url: string, init: RequestInit) => Promise<Response>

type HttpFailure = 'status' | 'timeout' | 'network' | 'damaged' | 'cancelled'

export class HttpError extends Error {
  override name = 'HttpError'

  constructor(
    readonly kind: HttpFailure,
    message: string,
    readonly details: {status?: number; body?: unknown; cause?: unknown} = {},
  ) {
    super(message, {cause: details.cause})
  }
}

/**
 * What a refusal says. With a refusing status, the message names only that: the server's own words are in the body, as a
 * text or anywhere in a record. A message may be such a record too. Names of members are no words: `already_credited` may
 * be false.
 */
export function wordsOf(error: unknown): string {
  const message = messageOf(error)
  const record = parsed(message)
  const words = isRecord(record) ? [] : [message]
  const {body} = error instanceof HttpError ? error.details : {}
  JSON.stringify([record, body], (_, value) => {
    if (typeof value === 'string' && !isPage(value)) words.push(value)
    return value
  })
  return words.join('\n')
}

/** A gateway may answer with a page of its own, which tells nothing of the server behind it. */
function isPage(body: unknown): boolean {
  return typeof body === 'string' && body.trimStart().startsWith('<')
}

/** Words of a server that has no answer itself, or none from the server behind it. */
export const NO_ANSWER =
  /too many requests|rate limit|\bbusy\b|overloaded|(service|temporarily) unavailable|time[d-]? ?out|deadline exceeded|internal (server )?error|bad gateway|connection (aborted|reset)|econnreset|hang up|\beof\b/i

/** Whoever asks too slowly or too often gets a refusing status, but no decision. */
const UNDECIDED = [408, 429]

/**
 * The server may have done what it was asked to, or would do it later. Only a status from 400 to 499 says that it does
 * not, or a refusal in the server's own words.
 */
export function isAnswerLost(error: unknown): boolean {
  if (!(error instanceof HttpError)) return NO_ANSWER.test(messageOf(error))
  const {status = 0} = error.details
  return status < 400 || status >= 500 || UNDECIDED.includes(status)
}

/** One of the app's own requests got no answer. The message is fit to be shown. */
export function isUnanswered(error: unknown): error is HttpError {
  return error instanceof HttpError && isAnswerLost(error)
}

const GATEWAY_TIMEOUTS = [504, 524]

/** The server, or what stands behind its gateway, was silent for too long. It may do what it was asked to even now. */
export function mayActLate(error: unknown): error is HttpError {
  return (
    error instanceof HttpError && (error.kind === 'timeout' || GATEWAY_TIMEOUTS.includes(error.details.status ?? 0))
  )
}

export const DEFAULT_TIMEOUT = 30_000

interface Limits {
  /** Milliseconds for the whole exchange; 30 seconds when absent. */
  timeout?: number | undefined
  signal?: AbortSignal | undefined
}

/** Gives the body of a successful reply: a JSON value, or the text of what is no JSON. */
export function fetchBody(
  url: string,
  init: RequestInit,
  {transport = secureFetch, ...limits}: Limits & {transport?: Transport | undefined} = {},
): Promise<unknown> {
  return withinTime(limits, async signal => readBody(await transport(url, {...init, signal})))
}

async function readBody(response: Response): Promise<unknown> {
  const text = await response.text()
  const body = parsed(text)
  if (!response.ok) {
    const {status} = response
    throw new HttpError('status', t('background.error.serverRefused', {status}), {status, body: body ?? text})
  }
  if (body !== undefined) return body
  // Android gives what has arrived when a connection breaks, as if it were all, and that may be nothing. An answer to a
  // write may be empty, too, but then it says so.
  const isEmpty = response.headers.get('content-length') === '0'
  if (!isEmpty && response.headers.get('content-type')?.includes('json'))
    throw new HttpError('damaged', t('background.error.serverUnreadable'))
  return text
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** Runs an exchange that ends when its time is up or its caller gives up, whichever comes first. */
export async function withinTime<Result>(
  {timeout = DEFAULT_TIMEOUT, signal}: Limits,
  run: (signal: AbortSignal) => Promise<Result>,
): Promise<Result> {
  const late = () => new HttpError('timeout', t('background.error.serverLate'))
  const cancelled = () => new HttpError('cancelled', 'The request was cancelled.')
  if (signal?.aborted) throw cancelled()
  if (timeout <= 0) throw late()
  const controller = new AbortController()
  const giveUp = () => controller.abort()
  signal?.addEventListener('abort', giveUp)
  let isLate = false
  const timer = setTimeout(() => {
    isLate = true
    giveUp()
  }, timeout)
  // The wait ends here even if the transport takes no notice of the signal.
  const givenUp = new Promise<never>((_, reject) => controller.signal.addEventListener('abort', reject))
  try {
    return await Promise.race([run(controller.signal), givenUp])
  } catch (error) {
    if (isLate) throw late()
    if (signal?.aborted) throw cancelled()
    if (error instanceof HttpError || error instanceof InsecureAddressError) throw error
    throw new HttpError('network', t('background.error.serverUnreachable'), {
      cause: error,
    })
  } finally {
    clearTimeout(timer)
    signal?.removeEventListener('abort', giveUp)
  }
}

import {isRecord} from './isRecord'

/** What an error says. Nodes and the remote API throw records, some of them with a longer text. */
export function messageOf(error: unknown): string {
  const {details, message} = isRecord(error) ? error : {}
  if (typeof details === 'string' && details) return details
  if (error instanceof Error) return error.message
  if (typeof message === 'string' && message) return message
  return typeof error === 'string' ? error : (JSON.stringify(error) ?? '')
}

/** Anything can be thrown. */
export function toError(thrown: unknown): Error {
  return thrown instanceof Error ? thrown : new Error(String(thrown))
}

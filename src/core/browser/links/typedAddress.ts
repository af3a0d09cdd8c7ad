import {safeParseURL} from '@/core/foundation/format/safeParse'
import {protocolAllowList} from './dappLinks'

/**
 * Parts of up to 63 characters, each followed by a dot, and then at least two more characters. A part may hold dots
 * itself, so only the first one needs a look. A pattern that repeats the parts takes exponential time.
 */
export function isPossibleDomain(text: string): boolean {
  const dot = text.indexOf('.', 1)
  return dot >= 1 && dot <= 63 && text.length - dot > 2 && !/\s/.test(text)
}

/** The page that a text in the address bar names. Nothing for a text that is to be searched for. */
export function parsePossibleURL(typed: string): string | undefined {
  const text = typed.trim()
  const protocol = safeParseURL(text)?.protocol
  if (protocol && !protocolAllowList.includes(protocol)) return undefined
  if (!isPossibleDomain(text)) return undefined
  // The letter case counts only behind the host.
  return withHttp(text).replace(/^\w+:\/\/[^/?#]*/, origin => origin.toLowerCase())
}

export function withHttp(text: string, scheme = 'https'): string {
  return /^(https?|ftp):\/\//i.test(text) ? text : `${scheme}://${text}`
}

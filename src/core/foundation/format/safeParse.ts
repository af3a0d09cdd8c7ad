// The bare name of the package would mean the outdated module of Node.js.
import punycode from 'punycode/punycode.js'

/** Undefined when the text is not valid JSON. */
export function safeParseJSON<T = unknown>(text: string | null | undefined): T | undefined {
  try {
    return JSON.parse(text ?? '')
  } catch {
    return undefined
  }
}

interface ParsedURL {
  /** The scheme with its colon. */
  protocol: string
  /** Scheme, host and port. */
  origin: string
  host: string
  hostname: string
  port: string
  pathname: string
  search: string
  hash: string
  href: string
}

/** Null when the text is not an absolute URL. */
export function safeParseURL(text: string | null | undefined): ParsedURL | null {
  try {
    const {protocol, host, hostname, port, pathname, search, hash, href} = withAsciiHost(new URL(text ?? ''))
    // The platform gives the same origin, "null", to every page of a scheme that it does not know.
    const origin = host ? `${protocol}//${host}` : href
    return {protocol, origin, host, hostname, port, pathname, search, hash, href}
  } catch {
    return null
  }
}

/**
 * A phone's `URL` leaves the letters of other alphabets in a host, where they can pass for Latin ones. Browsers write
 * such a host in punycode, and refuse one with a letter that stands for a sign such as "/".
 */
function withAsciiHost(url: URL): URL {
  if (/^[ -~]*$/.test(url.hostname)) return url
  const hostname = punycode.toASCII(url.hostname.normalize('NFKC').toLowerCase())
  url.hostname = hostname
  // The setter ignores a host that is not valid, and cuts one at a "/".
  if (url.hostname !== hostname) throw new TypeError('The host is not valid')
  return url
}

/** Dapp records are keyed by it. A text that is no URL is its own origin, equal to no other. */
export function safeGetOrigin(url: string | null | undefined): string {
  return safeParseURL(url)?.origin ?? url ?? ''
}

interface CanonicalDappUrl {
  /** Key of dapps and their tabs; empty for what is not a web page. */
  httpOrigin: string
  origin: string
  hostname: string
  /** The site without its sub-domains. */
  secondaryDomain: string
  urlInfo: ParsedURL | null
}

export function canoicalizeDappUrl(url: string | null | undefined): CanonicalDappUrl {
  const urlInfo = safeParseURL(url)
  const {origin = '', hostname = '', protocol = ''} = urlInfo ?? {}
  return {
    httpOrigin: /^https?:$/.test(protocol) ? origin : '',
    origin,
    hostname,
    secondaryDomain: secondaryDomain(hostname),
    urlInfo,
  }
}

function secondaryDomain(hostname: string): string {
  const labels = hostname.split('.')
  const isAddress = /^[\d.]+$|:/.test(hostname)
  if (isAddress) return hostname
  // "example.co.uk": a short label before a country belongs to the country.
  const [second = '', country = ''] = labels.slice(-2)
  return labels.slice(country.length === 2 && second.length <= 3 ? -3 : -2).join('.')
}

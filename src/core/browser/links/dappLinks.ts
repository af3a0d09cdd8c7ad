import {safeParseURL} from '@/core/foundation/format/safeParse'
import {type TextKey, t} from '@/i18n'
import {openUrl} from '@/platform/links'

/** Only these load inside the web view of a dapp. */
export const protocolAllowList: readonly string[] = ['about:', 'http:', 'https:']

/** Links that belong to another app on the phone. */
export const trustedProtocolToDeeplink: readonly string[] = ['wc:', 'metamask:', 'ethereum:', 'dapp:']

const IOS_APP_STORE_URL_PREFIXES = [
  'itms-apps://',
  'itms-appss://',
  'https://apps.apple.com/',
  'https://itunes.apple.com/',
]
const ANDROID_APP_STORE_URL_PREFIXES = ['market://', 'https://play.google.com/store']
const APP_STORE_URL_PREFIXES = [...IOS_APP_STORE_URL_PREFIXES, ...ANDROID_APP_STORE_URL_PREFIXES]

export function isValidAppStoreUrl(url: string): boolean {
  return APP_STORE_URL_PREFIXES.some(prefix => url.startsWith(prefix))
}

/** Takes a bare scheme with its colon, or a whole URL. */
export function isOrHasWithAllowedProtocol(text = ''): boolean {
  return protocolAllowList.includes(text) || protocolAllowList.includes(safeParseURL(text)?.protocol ?? '')
}

const MESSAGES: Readonly<Record<string, TextKey | '' | undefined>> = {
  'tel:': 'page.browser.links.phone',
  'mailto:': 'page.browser.links.email',
  'blob:': '',
}

/** What to tell about a link that a web view does not follow. */
export function getAlertMessage(protocol: string) {
  const message = MESSAGES[protocol] ?? 'page.browser.links.application'
  return {needAlert: message !== '', allowOpenLink: false, message: message && t(message)}
}

/** Hands the address to the system. A phone without an app for it does nothing. */
export async function allowLinkOpen(url: string): Promise<void> {
  try {
    await openUrl(url)
  } catch (error) {
    console.warn(`no app opened ${url}`, error)
  }
}

export function formatDappOriginToShow(origin: string): string {
  return origin.replace(/^https:\/\//, '')
}

export function isWebPage(url = ''): boolean {
  return /^https?:\/\//.test(url)
}

/** Servers take no longer address. A page can give itself addresses of megabytes, which every start would have to read. */
const LONGEST_ADDRESS = 8192

/** Tabs and the history store only such addresses. */
export function isStorablePage(url = ''): boolean {
  return isWebPage(url) && url.length <= LONGEST_ADDRESS
}

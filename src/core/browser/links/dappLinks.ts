import {canOpenUrl, openUrl} from '@/platform/links'

/** Only these load inside the web view of a dapp. */
export const protocolAllowList: readonly string[] = ['about:', 'http:', 'https:']

/** Links that belong to another app on the phone. */
export const trustedProtocolToDeeplink: readonly string[] = ['wc:', 'metamask:', 'ethereum:', 'dapp:']

const BLOCKED = 'This website has been blocked from automatically'
const MESSAGES: Readonly<Record<string, string | undefined>> = {
  'tel:': `${BLOCKED} making a phone call`,
  'mailto:': `${BLOCKED} composing an email.`,
  'blob:': '',
}

/** What to tell about a link that a web view does not follow. */
export function getAlertMessage(protocol: string) {
  const message = MESSAGES[protocol] ?? `${BLOCKED} opening an external application`
  return {needAlert: message !== '', allowOpenLink: false, message}
}

/** Hands the address to the system. A phone without an app for it does nothing. */
export async function allowLinkOpen(url: string): Promise<void> {
  try {
    if (await canOpenUrl(url)) await openUrl(url)
  } catch (error) {
    console.warn(`no app opened ${url}`, error)
  }
}

export function formatDappOriginToShow(origin: string): string {
  return origin.replace(/^https:\/\//, '')
}

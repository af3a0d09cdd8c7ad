import {t} from '@/i18n'

const ON_THIS_MACHINE = /^http:\/\/(localhost|127\.0\.0\.1)(:\d+)?([/?#]|$)/i

/** Nothing was sent. */
export class InsecureAddressError extends Error {
  override name = 'InsecureAddressError'
  override message = t('background.error.insecureAddress')
}

/**
 * `fetch` for whatever the wallet asks on its own account. The web pages that a person visits may use http, and Android
 * cannot allow it to them alone.
 */
export async function secureFetch(url: string, init?: RequestInit): Promise<Response> {
  if (!/^https:/i.test(url) && !ON_THIS_MACHINE.test(url)) throw new InsecureAddressError()
  return ownFetch(url, init)
}

/**
 * Follows no redirect: it could lead from https to http, and take the request along. Nor does it send cookies: Android
 * would add those of the web pages that the person has visited, and tell their sites whose addresses these are.
 */
export function ownFetch(url: string, init?: RequestInit): Promise<Response> {
  return fetch(url, {...init, redirect: 'error', credentials: 'omit'})
}

/**
 * The address to load a picture or film from, which a site or a collection has named. Without TLS it is asked for with
 * it, as browsers do, and fails to load where there is none.
 */
export function overTls(url: string): string {
  return ON_THIS_MACHINE.test(url) ? url : url.replace(/^http:/i, 'https:')
}

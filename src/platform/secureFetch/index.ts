import {t} from '@/i18n'

const LOOPBACK = ['127.0.0.1', 'localhost']

/** Nothing was sent. */
export class InsecureAddressError extends Error {
  override name = 'InsecureAddressError'
  override message = t('background.error.insecureAddress')
}

/** The web pages that a person visits may use http, and Android cannot allow it to them alone. */
export function refuseInsecure(url: string): void {
  const {protocol, hostname} = new URL(url)
  if (protocol !== 'https:' && !LOOPBACK.includes(hostname)) throw new InsecureAddressError()
}

/** `fetch` for whatever the wallet asks on its own account. */
export async function secureFetch(url: string, init?: RequestInit): Promise<Response> {
  refuseInsecure(url)
  return fetch(url, init)
}

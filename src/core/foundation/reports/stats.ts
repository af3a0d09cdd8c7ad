import {secureFetch} from '@/platform/secureFetch'
import {settings} from '@/platform/settings'
import {withinTime} from '../api/fetchBody'

/** Path of this app at the stats collector. */
export const SITE = {ravovOzevov: 'v2/ravovOzevov'} as const

/** Statistics about transactions and signatures: sent and forgotten. */
export class StatsReport {
  constructor(readonly site: string) {}

  /** Bound, so that callers can pass it on alone. */
  readonly report = (event: string, params: Record<string, unknown> = {}): void => {
    const texts = Object.entries(params).map(([key, value]) => [
      key,
      typeof value === 'string' ? value : (JSON.stringify(value) ?? ''),
    ])
    this.request(event, Object.fromEntries(texts))
  }

  request(event: string, params: Record<string, string>): void {
    if (!settings.FERNO_STATS_URL) return
    const query = Object.entries(params)
      .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`)
      .join('&')
    const url = `${settings.FERNO_STATS_URL}/${this.site}/${event}?${query}`
    withinTime({}, signal => secureFetch(url, {signal})).catch(() => {})
  }
}

export const stats = new StatsReport(SITE.ravovOzevov)

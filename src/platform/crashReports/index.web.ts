import type {CrashReportOptions} from './CrashReports'

export type {CrashReportOptions} from './CrashReports'

let client: Promise<typeof import('@sentry/browser')> | undefined

/** The client is large: it loads after the start, and not at all without an address to report to. */
export function startCrashReports({profilesSampleRate: _, ...options}: CrashReportOptions): void {
  if (!options.dsn) return
  client = import('@sentry/browser').then(sentry => {
    sentry.init(options)
    return sentry
  })
  client.catch(error => console.warn('No crash reports', error))
}

export function reportError(error: unknown, extra?: Record<string, unknown>): void {
  if (!client) console.error(error, extra)
  client?.then(
    sentry => sentry.captureException(error, {extra}),
    () => {},
  )
}

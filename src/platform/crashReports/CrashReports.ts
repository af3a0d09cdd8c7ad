export interface CrashReportOptions {
  /** Address of the project at the crash-report service. Empty: nothing is sent. */
  dsn: string
  release: string
  environment: string
  debug: boolean
  tracesSampleRate: number
  profilesSampleRate: number
  ignoreErrors: (string | RegExp)[]
}

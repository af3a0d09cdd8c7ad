import {captureException, init} from '@sentry/react-native'
import type {CrashReportOptions} from './CrashReports'

export type {CrashReportOptions} from './CrashReports'

export function startCrashReports(options: CrashReportOptions): void {
  init({...options, enabled: options.dsn !== ''})
}

export function reportError(error: unknown, extra?: Record<string, unknown>): void {
  captureException(error, {extra})
}

import type {CrashReportOptions} from './CrashReports'

export type {CrashReportOptions} from './CrashReports'

export interface CrashReport {
  error: unknown
  extra?: Record<string, unknown>
}

const reports: CrashReport[] = []

/** Starts the client once. Never throws: a report that cannot be sent is lost. */
export function startCrashReports(_options: CrashReportOptions): void {}

/** Reports a handled failure. `extra` must not hold secrets. */
export function reportError(error: unknown, extra?: Record<string, unknown>): void {
  reports.push({error, extra})
}

/** For tests: what was reported, oldest first. */
export function reportedErrors(): readonly CrashReport[] {
  return reports
}

import {reportError} from '@/platform/crashReports'

/** When a release changed the shape of stored data, such as "2025-04-29T00:00:00Z". Never changed afterwards. */
export type DateKey = string

export interface MigrationCounts {
  successMigrationCount: number
  failedMigrationCount: number
}

interface Migration {
  isWanted(): boolean
  migrate(): void
  afterMigrate?(): void
  migrateFailed?(): void
}

interface Run {
  table: Record<DateKey, Migration>
  latest: DateKey | null
  setLatest(key: DateKey): void
}

/** Earliest first. */
export function sortMigrationByUTC0DateVer(a: DateKey, b: DateKey): number {
  return Date.parse(a) - Date.parse(b)
}

export function isUsedDateVer(key: DateKey, last: DateKey): boolean {
  return Date.parse(key) <= Date.parse(last)
}

/** Applies what is newer than the last one applied. A migration that fails is reported and the next one follows. */
export function runMigrations({table, latest, setLatest}: Run): MigrationCounts {
  const counts = {successMigrationCount: 0, failedMigrationCount: 0}
  const entries = Object.entries(table).sort(([a], [b]) => sortMigrationByUTC0DateVer(a, b))
  for (const [key, migration] of entries) {
    if (latest && isUsedDateVer(key, latest)) continue
    try {
      if (!migration.isWanted()) continue
      migration.migrate()
      counts.successMigrationCount += 1
      setLatest(key)
      migration.afterMigrate?.()
    } catch (error) {
      reportError(error, {migration: key})
      counts.failedMigrationCount += 1
      migration.migrateFailed?.()
    }
  }
  return counts
}

/*
 * Brings the data behind the services up to date, one table for each service. Every table entry is
 * wrapped into the uniform shape that runMigrations expects, with the context already bound, and
 * that function then sorts, filters and runs them. The marker is read once before the run and
 * written after each success, so a run that is cut short resumes behind the last finished entry.
 */
import {contactBookServiceMigration} from './contactBookServiceMigration'
import {dappServiceMigration} from './dappServiceMigration'
import {migrationConditions} from './migrationConditions'
import {getLatestServiceMigration, setLatestServiceMigration} from './migrationMarkers'
import {preferenceServiceMigration} from './preferenceServiceMigration'
import {type MigrationCounts, runMigrations} from './runMigrations'
import type {MigratedServices, ServiceMigrationContext, ServiceMigrationTable} from './ServiceMigrationTable'

export const serviceMigrations = {
  preference: preferenceServiceMigration,
  contactBook: contactBookServiceMigration,
  dapps: dappServiceMigration,
}

/** The service container calls it when it has built every service. */
export function migrateServices(services: MigratedServices) {
  // Each context carries its own service and all the others, since a migration may need both: the
  // one for dapps asks the preference service for an account.
  const contextOf = <N extends keyof MigratedServices>(name: N) => ({
    service: services[name],
    services,
    loggerPrefix: `[MigrateService::${name}]`,
  })
  // Written out one by one, the calls let the compiler check each table against the type of its
  // own service.
  processMigrateService('preference', serviceMigrations.preference, contextOf('preference'))
  processMigrateService('contactBook', serviceMigrations.contactBook, contextOf('contactBook'))
  processMigrateService('dapps', serviceMigrations.dapps, contextOf('dapps'))
}

export function processMigrateService<S>(
  name: string,
  table: ServiceMigrationTable<S>,
  given: Omit<ServiceMigrationContext<S>, '_trimLegacyData'>,
): MigrationCounts {
  // Runs the removal at once and returns its result. As given is spread last, an implementation
  // passed in there would replace this one.
  const context = {_trimLegacyData: <T>(remove: () => T) => remove(), ...given}
  const migrations = Object.entries(table).map(([key, entry]) => {
    const {shouldMigration, migrate, afterMigrate, migrateFailed} =
      typeof entry === 'function' ? {shouldMigration: true, migrate: entry} : entry
    // A function, so that the condition is evaluated just before its entry would run: it sees what
    // earlier entries changed, and entries behind the marker are not asked.
    const isWanted = () =>
      typeof shouldMigration === 'function'
        ? shouldMigration({...migrationConditions, service: given.service})
        : Boolean(shouldMigration)
    const migration = {
      isWanted,
      migrate: () => migrate(context),
      afterMigrate: () => afterMigrate?.(context),
      migrateFailed: () => migrateFailed?.(context),
    }
    return [key, migration] as const
  })
  return runMigrations({
    table: Object.fromEntries(migrations),
    latest: getLatestServiceMigration(name),
    // Stored under the table's name, so renaming a table makes all its migrations run again.
    setLatest: key => setLatestServiceMigration(name, key),
  })
}

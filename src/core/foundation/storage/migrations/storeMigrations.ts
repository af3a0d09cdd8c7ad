/*
 * Brings stored entries up to date by working on the storage directly, one table after another.
 * Entries are wrapped for runMigrations, which applies those newer than the table's marker and
 * reports failures, so a broken table does not keep the next from running. The migrations work on
 * the storage that is passed in, while the markers go through migrationMarkers and its own
 * appStorage.
 */
import {APP_STORE_NAMES} from '../appStoreNames'
import type {AppStorage} from '../StorageAdapter'
import {type MigrationConditions, migrationConditions} from './migrationConditions'
import {getLatestStoreMigration, setLatestStoreMigration} from './migrationMarkers'
import {moveBalances} from './moveBalances'
import {type DateKey, type MigrationCounts, runMigrations} from './runMigrations'

interface StoreMigrationContext {
  appStorage: AppStorage
  loggerPrefix: string
}

type Migrator = (context: StoreMigrationContext) => void

/** Works on the stored entries themselves, before any service exists. A bare function has no condition. */
export type StoreMigrationTable = Record<
  DateKey,
  Migrator | {shouldMigration?: boolean | ((conditions: MigrationConditions) => boolean); migrator: Migrator}
>

/**
 * Returns the table unchanged; it exists for the type check, which also gives the migrators'
 * parameters their types.
 */
export function makeStoreMigration(table: StoreMigrationTable): StoreMigrationTable {
  return table
}

const preferenceStoreMigration = makeStoreMigration({
  '2025-01-01T00:00:00Z': {
    shouldMigration: false,
    // Does not run, as its condition is false. Once the later entry has been applied, the marker
    // lies beyond this one too.
    migrator: ({appStorage}) => void appStorage.getItem(APP_STORE_NAMES.preference),
  },
  '2026-12-27T00:00:00Z': ({appStorage}) => moveBalances(appStorage),
})

const OLD_TAB_SHOT = '@browserTabShot:'

/** Pictures of browser tabs lay in the file that every start reads. Each is taken anew when its page loads. */
const browserStoreMigration = makeStoreMigration({
  '2026-12-27T00:00:00Z': ({appStorage}) => {
    // Removes only keys with this prefix; the other entries in the same storage stay.
    for (const key of appStorage.getAllKeys()) if (key.startsWith(OLD_TAB_SHOT)) appStorage.removeItem(key)
    appStorage.flushToDisk()
  },
})

/**
 * The names are also the keys of the markers, so a renamed table starts from the beginning.
 */
export const storeMigrations: Record<string, StoreMigrationTable> = {
  preference: preferenceStoreMigration,
  browser: browserStoreMigration,
}

export function migrateAppStorage(appStorage: AppStorage) {
  for (const [name, table] of Object.entries(storeMigrations)) {
    processMigration(name, table, {appStorage, loggerPrefix: `[MigrateAppStorage::${name}]`})
  }
}

export function processMigration(
  name: string,
  table: StoreMigrationTable,
  context: StoreMigrationContext,
): MigrationCounts {
  const migrations = Object.entries(table).map(([key, entry]) => {
    // A bare function counts as wanted. An object that leaves shouldMigration out does not:
    // undefined becomes false below, so such an entry is passed over.
    const {migrator, shouldMigration} = typeof entry === 'function' ? {migrator: entry, shouldMigration: true} : entry
    const isWanted = () =>
      typeof shouldMigration === 'function' ? shouldMigration(migrationConditions) : Boolean(shouldMigration)
    // A migrator must finish its work before it returns, because runMigrations sets the marker
    // straight after the call and does not wait for a promise.
    return [key, {isWanted, migrate: () => migrator(context)}] as const
  })
  return runMigrations({
    table: Object.fromEntries(migrations),
    latest: getLatestStoreMigration(name),
    setLatest: key => setLatestStoreMigration(name, key),
  })
}

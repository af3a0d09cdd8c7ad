/*
 * Remembers how far each migration table has run, in two storage entries that map a table's name
 * to a date key. Both kinds of table use the name 'preference', so with one shared entry the
 * marker of one would hide the work of the other.
 */
import {appStorage} from '../appStorage'

const STORE_MIGRATIONS = '@StoreMigrations'
const SERVICE_MIGRATIONS = '@ServiceMigrations'

/** Date key of the last migration that was applied, by the name of its table. */
type Markers = Record<string, string>

export function getLatestStoreMigration(name: string): string | null {
  return latest(STORE_MIGRATIONS, name)
}

export function setLatestStoreMigration(name: string, key: string) {
  setLatest(STORE_MIGRATIONS, name, key)
}

export function getLatestServiceMigration(name: string): string | null {
  return latest(SERVICE_MIGRATIONS, name)
}

export function setLatestServiceMigration(name: string, key: string) {
  setLatest(SERVICE_MIGRATIONS, name, key)
}

function latest(entry: string, name: string): string | null {
  return appStorage.getItem<Markers>(entry)?.[name] ?? null
}

/**
 * The spread keeps the markers of the other tables. Spreading null gives an empty object, so the
 * first marker needs no case of its own.
 */
function setLatest(entry: string, name: string, key: string) {
  appStorage.setItem(entry, {...appStorage.getItem<Markers>(entry), [name]: key})
}

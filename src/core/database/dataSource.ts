import PQueue from 'p-queue'
import type {DataSource, DataSourceOptions} from 'typeorm'
import {reportError} from '@/platform/crashReports'
import {exitApp} from '@/platform/exit'
import {databaseFolder, deleteDatabaseAsync} from '@/platform/sqlite'
import type {EntityDefinition} from './entities/defineEntity'
import {lowerCaseOwners} from './lowerCaseOwners'
import {OWN_RECORDS} from './tableNames'

export interface AppDataSourceOptions extends Omit<Extract<DataSourceOptions, {type: 'expo'}>, 'entities'> {
  entities: readonly EntityDefinition[]
}

/** The one open database, or the one that is being opened. Everything waits for it. */
let held: Promise<DataSource> | undefined
let planned: (() => AppDataSourceOptions) | undefined
let reopening: Promise<DataSource> | undefined

/** There is one connection: a write beside somebody else's failing transaction would be lost with it. */
const writes = new PQueue({concurrency: 1})

export function getFernoAppDbName(): string {
  return 'ferno-app.db'
}

export function getFernoAppDbPath(): string | null {
  try {
    return `${databaseFolder()}/${getFernoAppDbName()}`
  } catch {
    return null
  }
}

/** Whoever first asks for the database opens it, so that a start does not pay for it. */
export function planAppDataSource(options: () => AppDataSourceOptions) {
  planned = options
}

/** With options, starts to open the database; without, waits for the one that was started or planned. */
export async function initializeAppDataSource(options = held ? undefined : planned?.()): Promise<DataSource> {
  if (options) hold(openAppDatabase(options))
  if (!held) throw new Error('initializeAppDataSource: app data source has not start initialization')
  return held
}

/** One that fails to open is not held: the next use tries again. */
function hold(opening: Promise<DataSource>) {
  held = opening
  opening.catch(() => {
    if (held === opening) held = undefined
  })
}

/** The open database. Whoever exports the file closes it; the next use opens it again. */
export async function prepareAppDataSource(): Promise<DataSource> {
  const source = await initializeAppDataSource()
  if (!source.isInitialized) {
    reopening ??= source.initialize().finally(() => {
      reopening = undefined
    })
  }
  return reopening ?? source
}

/** Reads. When the file turns out to be damaged, a new one takes its place and the work is done on that. */
export async function withAppDataSource<T>(work: (source: DataSource) => Promise<T>): Promise<T> {
  const source = await prepareAppDataSource()
  const opened = held
  try {
    return await work(source)
  } catch (error) {
    if (!isDamage(error)) throw error
    if (held === opened) hold(replaceDamagedFile(source, error))
    return work(await prepareAppDataSource())
  }
}

/** Every write and every transaction, one after the other. Never waits for another write from inside one. */
export function writeToCache<T>(work: (source: DataSource) => Promise<T>): Promise<T> {
  return writes.add(() => withAppDataSource(work))
}

/** Empties every table of what can be fetched again. Goes on when one cannot be emptied, and rejects in the end. */
export function clearAppDataSource(): Promise<void> {
  const kept: string[] = Object.values(OWN_RECORDS)
  return writeToCache(async source => {
    const failures: unknown[] = []
    for (const {tablePath} of source.entityMetadatas.filter(it => !kept.includes(it.tableNameWithoutPrefix))) {
      await source.query(`DELETE FROM "${tablePath}"`).catch(error => {
        if (isDamage(error)) throw error
        failures.push(error)
      })
    }
    // Also after a failure: it finds damage to the file, and a new file then takes its place.
    await source.query('VACUUM')
    if (failures.length) throw failures[0]
  })
}

export function dropAppDataSourceAndQuitApp(): Promise<void> {
  return writeToCache(async source => {
    await dropTables(source)
    exitApp()
  })
}

/** Replaces the database by an empty one. Whoever asks for it meanwhile gets the new one. */
export async function exp_dropAndResyncDataSource(options: AppDataSourceOptions): Promise<void> {
  await writes.add(async () => {
    const source = await initializeAppDataSource()
    if (!source.isInitialized) return
    const dropped = dropTables(source)
      .then(() => source.destroy())
      .catch(reportError)
    hold(dropped.then(() => openAppDatabase(options)))
    await held
  })
}

async function dropTables(source: DataSource) {
  await source.dropDatabase()
  await source.query('VACUUM')
}

async function openAppDatabase(options: AppDataSourceOptions): Promise<DataSource> {
  // The library is large: it loads with the first use of the cache.
  const {DataSource, EntitySchema} = await import('typeorm')
  const source = new DataSource({...options, entities: options.entities.map(entity => new EntitySchema(entity))})
  try {
    return await open(source)
  } catch (error) {
    if (isDamage(error)) return replaceDamagedFile(source, error)
    if (source.isInitialized) await source.destroy()
    throw error
  }
}

async function open(source: DataSource): Promise<DataSource> {
  await source.initialize()
  // What a failed migration leaves undone, the next start tries again; the columns come from the entities anyway.
  await source.runMigrations({transaction: 'each'}).catch(reportError)
  await source.synchronize()
  await lowerCaseOwners(source)
  return source
}

/** What was in it can be fetched again. Without a new file nothing could be kept any more. */
async function replaceDamagedFile(source: DataSource, damage: unknown): Promise<DataSource> {
  reportError(damage)
  if (source.isInitialized) await source.destroy()
  await deleteDatabaseAsync(String(source.options.database))
  return open(source)
}

/** Not when the file is merely busy. */
function isDamage(error: unknown): boolean {
  return /file is not a database|database disk image is malformed/.test(String(error))
}

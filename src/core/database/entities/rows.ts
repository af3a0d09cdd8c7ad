import type {DataSource, EntityMetadata} from 'typeorm'
import {unixNow} from '@/core/foundation/unixNow'
import {withAppDataSource} from '../dataSource'
import type {EntityAddressAssetBase, EntityClass, RowOf} from './EntityAddressAssetBase'

type SqlValue = string | number | null

/** The condition that a row belongs to one of the owners in the parameter that `ownerList` makes. */
export const OF_OWNERS = 'owner_addr IN (SELECT value FROM json_each(?))'

export function ownerList(owners: readonly string[]): string {
  return JSON.stringify(owners.map(owner => owner.toLowerCase()))
}

/** At most this many rows; 0 or nothing means 10000. */
export function limitTo(limit: number | undefined): string {
  return `LIMIT ${Math.trunc(limit || 10_000)}`
}

export function readRows<Row>(sql: string, parameters: SqlValue[] = []): Promise<Row[]> {
  return withAppDataSource(source => source.query<Row[]>(sql, parameters))
}

/** The column "value" of the only row. */
export async function readValue<Value extends SqlValue>(sql: string, parameters?: SqlValue[]): Promise<Value | null> {
  const [row] = await readRows<{value: Value | null}>(sql, parameters)
  return row?.value ?? null
}

/**
 * Newest time of an owner's rows, or of all rows. Seconds since the epoch, 0 for nothing. A time to come is wrong, and
 * whatever happens until then would pass for old.
 */
export async function readLatest({table}: {table: string}, column: string, owner?: string): Promise<number> {
  const ofOwner = owner ? 'AND owner_addr = ?' : ''
  const sql = `SELECT max(${column}) AS value FROM ${table} WHERE ${column} <= ? ${ofOwner}`
  return (await readValue<number>(sql, [unixNow(), ...(owner ? [owner.toLowerCase()] : [])])) ?? 0
}

/**
 * Rows of an entity, converted like TypeORM does it, but in place: lists hold thousands. What the condition joins comes
 * along.
 */
export function selectRows<E extends EntityAddressAssetBase, Joined = unknown>(
  entity: EntityClass<E>,
  condition: string,
  parameters: SqlValue[] = [],
): Promise<(RowOf<E> & Joined)[]> {
  return withAppDataSource(async source => {
    const rows = await source.query(`SELECT * FROM ${entity.table} ${condition}`, parameters)
    for (const column of source.getMetadata(entity).columns.filter(isConverted)) {
      const name = column.databaseName
      for (const row of rows) row[name] = source.driver.prepareHydratedValue(row[name], column)
    }
    return rows
  })
}

/** Writes rows in one statement. A row replaces the one with its key and goes to the end of the table. */
export async function saveRows<E extends EntityAddressAssetBase>(
  source: DataSource,
  entity: EntityClass<E>,
  rows: readonly E[],
): Promise<void> {
  const {columns} = source.getMetadata(entity)
  const names = columns.map(column => `"${column.databaseName}"`)
  const places = `(${names.map(() => '?').join()})`
  const values = rows.flatMap(row =>
    columns.map(column => {
      const value = column.getEntityValue(row)
      return value === undefined ? (column.default ?? null) : source.driver.preparePersistentValue(value, column)
    }),
  )
  const sql = `INSERT OR REPLACE INTO ${entity.table} (${names.join()}) VALUES ${rows.map(() => places).join()}`
  await source.query(sql, values)
}

/** Gives the number of rows that were changed. */
export async function changeRows(source: DataSource, sql: string, parameters: SqlValue[] = []): Promise<number> {
  const {affected} = await source.createQueryRunner().query(sql, parameters, true)
  return affected ?? 0
}

/** Deletes what an owner's list of this time, in milliseconds, no longer had. Gives the number of rows. */
export function deleteStaleRows(
  source: DataSource,
  {table}: {table: string},
  owner: string,
  syncTime: number,
): Promise<number> {
  const sql = `DELETE FROM ${table} WHERE owner_addr = ? AND coalesce(_local_updated_at, 0) < ?`
  return changeRows(source, sql, [owner.toLowerCase(), syncTime])
}

function isConverted({type, transformer}: EntityMetadata['columns'][number]): boolean {
  return type === 'boolean' || Boolean(transformer)
}

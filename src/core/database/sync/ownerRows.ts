import type {DataSource} from 'typeorm'
import {batchSaveWithPQueueAndTransaction} from '../batchSave'
import type {EntityAddressAssetBase, EntityClass} from '../entities/EntityAddressAssetBase'
import {changeRows} from '../entities/rows'

type Options<E extends EntityAddressAssetBase> = Parameters<typeof batchSaveWithPQueueAndTransaction<E>>[2] & {
  owner_addr: string
  /** When the rows were asked for, in milliseconds. What was asked for later stands against them. */
  askedAt?: number
}

/**
 * Writes a new list of an owner over the old one. Until the last row is written the owner's rows are no fresher than
 * before, and the old ones stay: half a list must not pass for all that there is. `knownSince` gives the time from
 * which the list's age counts, if that is not when it was asked for.
 */
export async function replaceOwnerRows<E extends EntityAddressAssetBase>(
  entity: EntityClass<E>,
  rows: readonly E[],
  {askedAt = Date.now(), ...options}: Options<E>,
  knownSince = () => askedAt,
): Promise<void> {
  await addOwnerRows(entity, rows, {
    ...options,
    askedAt,
    async afterAll(source) {
      const {table} = entity
      const current = [options.owner_addr.toLowerCase(), ...sinceThen(askedAt)]
      const isCurrent = '_local_created_at BETWEEN ? AND ?'
      await changeRows(source, `DELETE FROM ${table} WHERE owner_addr = ? AND NOT ${isCurrent}`, current)
      const setAge = `UPDATE ${table} SET _local_updated_at = ? WHERE owner_addr = ? AND ${isCurrent}`
      await changeRows(source, setAge, [knownSince(), ...current])
    },
  })
}

/** Writes rows that are not all that the owner has: they are as old as the rows beside them. */
export async function addOwnerRows<E extends EntityAddressAssetBase>(
  entity: EntityClass<E>,
  rows: readonly E[],
  {askedAt = Date.now(), ...options}: Options<E>,
): Promise<void> {
  await batchSaveWithPQueueAndTransaction(entity, rows, {
    ...options,
    async beforeBatch(source, batch) {
      const age = await readOldest(source, entity, options.owner_addr)
      const newer = await readNewerKeys(source, entity, options.owner_addr, askedAt)
      const wanted = batch.filter(row => !newer.has(row._db_id))
      for (const row of wanted) Object.assign(row, {_local_created_at: askedAt, _local_updated_at: age})
      return wanted
    },
  })
}

async function readOldest(source: DataSource, {table}: {table: string}, owner: string): Promise<number> {
  const sql = `SELECT coalesce(min(_local_updated_at), 0) AS oldest FROM ${table} WHERE owner_addr = ?`
  const [row] = await source.query<[{oldest: number}]>(sql, [owner.toLowerCase()])
  return row.oldest
}

async function readNewerKeys(source: DataSource, {table}: {table: string}, owner: string, askedAt: number) {
  const sql = `SELECT _db_id FROM ${table} WHERE owner_addr = ? AND _local_created_at BETWEEN ? AND ?`
  const rows = await source.query<{_db_id: string}[]>(sql, [owner.toLowerCase(), ...sinceThen(askedAt + 1)])
  return new Set(rows.map(row => row._db_id))
}

/** From a time until now. A row from the future was written while the phone's clock was ahead: it is an old one. */
function sinceThen(time: number): [number, number] {
  return [time, Math.max(time, Date.now())]
}

import type {DataSource} from 'typeorm'
import {batchSaveWithPQueueAndTransaction} from '../batchSave'
import type {EntityAddressAssetBase, EntityClass} from '../entities/EntityAddressAssetBase'
import {changeRows} from '../entities/rows'

type Options<E extends EntityAddressAssetBase> = Parameters<typeof batchSaveWithPQueueAndTransaction<E>>[2] & {
  owner_addr: string
}

/**
 * Writes a new list of an owner, asked for at this time, over the old one. Until the last row is written the owner's
 * rows are no fresher than before, and the old ones stay: half a list must not pass for all that there is. `knownSince`
 * gives the time from which the list's age counts, if that is not when it was asked for.
 */
export async function replaceOwnerRows<E extends EntityAddressAssetBase>(
  entity: EntityClass<E>,
  rows: readonly E[],
  {askedAt = Date.now(), ...options}: Options<E> & {askedAt?: number},
  knownSince = () => askedAt,
): Promise<void> {
  const listed = JSON.stringify(rows.map(row => row._db_id))
  await addOwnerRows(entity, rows, {
    ...options,
    async afterAll(source) {
      const owner = options.owner_addr.toLowerCase()
      const isGone = '_local_created_at NOT BETWEEN ? AND ? AND _db_id NOT IN (SELECT value FROM json_each(?))'
      const gone = [owner, ...sinceThen(askedAt), listed]
      await changeRows(source, `DELETE FROM ${entity.table} WHERE owner_addr = ? AND ${isGone}`, gone)
      const setAge = `UPDATE ${entity.table} SET _local_updated_at = ? WHERE owner_addr = ?`
      await changeRows(source, setAge, [knownSince(), owner])
    },
  })
}

/**
 * Writes rows that are not all that the owner has: they expire with the rows beside them. A row that was asked for later
 * stands against the one that would replace it.
 */
export async function addOwnerRows<E extends EntityAddressAssetBase>(
  entity: EntityClass<E>,
  rows: readonly E[],
  options: Options<E>,
): Promise<void> {
  await batchSaveWithPQueueAndTransaction(entity, rows, {
    ...options,
    async beforeBatch(source, batch) {
      const age = await readOldest(source, entity, options.owner_addr)
      const oldest = Math.min(...batch.map(row => row._local_created_at))
      const newer = await readTimesAfter(source, entity, options.owner_addr, oldest)
      const wanted = batch.filter(row => (newer.get(row._db_id) ?? 0) <= row._local_created_at)
      for (const row of wanted) row._local_updated_at = age
      return wanted
    },
  })
}

async function readOldest(source: DataSource, {table}: {table: string}, owner: string): Promise<number> {
  const sql = `SELECT coalesce(min(_local_updated_at), 0) AS oldest FROM ${table} WHERE owner_addr = ?`
  const [row] = await source.query<[{oldest: number}]>(sql, [owner.toLowerCase()])
  return row.oldest
}

/** The owner's rows that were asked for after this time: when, by key. */
async function readTimesAfter(source: DataSource, {table}: {table: string}, owner: string, time: number) {
  const columns = '_db_id, _local_created_at'
  const sql = `SELECT ${columns} FROM ${table} WHERE owner_addr = ? AND _local_created_at BETWEEN ? AND ?`
  const parameters = [owner.toLowerCase(), ...sinceThen(time + 1)]
  const rows = await source.query<{_db_id: string; _local_created_at: number}[]>(sql, parameters)
  return new Map(rows.map(row => [row._db_id, row._local_created_at]))
}

/** From a time until now. A row from the future was written while the phone's clock was ahead: it is an old one. */
function sinceThen(time: number): [number, number] {
  return [time, Math.max(time, Date.now())]
}

import type {DataSource} from 'typeorm'
import {batchSaveWithPQueueAndTransaction} from '../batchSave'
import type {EntityAddressAssetBase, EntityClass} from '../entities/EntityAddressAssetBase'
import {changeRows, deleteStaleRows} from '../entities/rows'

type Options<E extends EntityAddressAssetBase> = Parameters<typeof batchSaveWithPQueueAndTransaction<E>>[2] & {
  owner_addr: string
}

/**
 * Writes a new list of an owner over the old one. Until the last row is written the owner's rows are no fresher than
 * before, and the old ones stay: half a list must not pass for all that there is.
 */
export async function replaceOwnerRows<E extends EntityAddressAssetBase>(
  entity: EntityClass<E>,
  rows: readonly E[],
  options: Options<E>,
  isFresh = true,
): Promise<void> {
  const [first] = rows
  if (!first) return
  const syncTime = first._local_created_at
  await addOwnerRows(entity, rows, {
    ...options,
    async afterAll(source) {
      const sql = `UPDATE ${entity.table} SET _local_updated_at = ? WHERE owner_addr = ? AND _local_created_at >= ?`
      await changeRows(source, sql, [syncTime, options.owner_addr.toLowerCase(), syncTime])
      await deleteStaleRows(source, entity, options.owner_addr, syncTime)
      if (!isFresh) await changeRows(source, sql, [0, options.owner_addr.toLowerCase(), syncTime])
    },
  })
}

/** Writes rows that are not all that the owner has: they are as old as the rows beside them. */
export async function addOwnerRows<E extends EntityAddressAssetBase>(
  entity: EntityClass<E>,
  rows: readonly E[],
  options: Options<E>,
): Promise<void> {
  await batchSaveWithPQueueAndTransaction(entity, rows, {
    ...options,
    async beforeBatch(source, batch) {
      const age = await readOldest(source, entity, options.owner_addr)
      for (const row of batch) row._local_updated_at = age
    },
  })
}

async function readOldest(source: DataSource, {table}: {table: string}, owner: string): Promise<number> {
  const sql = `SELECT coalesce(min(_local_updated_at), 0) AS oldest FROM ${table} WHERE owner_addr = ?`
  const [row] = await source.query<[{oldest: number}]>(sql, [owner.toLowerCase()])
  return row.oldest
}

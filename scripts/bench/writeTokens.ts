/*
 * Compares the app's batched token writer with plain SQLite statements that store the same rows in
 * batches of the same size. The app's writer runs once first, and what it stored becomes the input
 * of the bare one.
 */
import {batchSaveWithPQueueAndTransaction} from '@/core/database/batchSave'
import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
import {ratioOfMedians} from './support/ratioOfMedians'
import {BATCH_SIZE, openTokenCache, tokenRows} from './support/tokenCache'

export const name = 'writing 10,000 token rows to the cache / the same batches through the bare SQLite driver'
export const limit = 1.5

export async function run(): Promise<number> {
  const {source, bare, close} = await openTokenCache()
  const rows = tokenRows('0xcafe', 10_000)
  const write = () =>
    batchSaveWithPQueueAndTransaction(TokenItemEntity, rows, {
      owner_addr: '0xcafe',
      taskFor: 'token',
      batchSize: BATCH_SIZE,
      delayBetweenTasks: 0,
      waitTaskDoneReturn: true,
    })
  // Later rounds then replace existing rows on both sides.
  await write()

  const stored = (await source.query<object[]>(`SELECT * FROM ${TokenItemEntity.table}`)).map(row => Object.values(row))
  if (stored.length !== rows.length) throw new Error('Rows are missing')
  // The statement names no columns, so values must keep the table's order, as `SELECT *` gave
  // them. Two rows of three columns become `(?,?,?),(?,?,?)`.
  const writeBare = () => {
    for (let start = 0; start < stored.length; start += BATCH_SIZE) {
      const batch = stored.slice(start, start + BATCH_SIZE)
      const places = batch.map(row => `(${row.map(() => '?').join()})`).join()
      bare.prepare(`INSERT OR REPLACE INTO ${TokenItemEntity.table} VALUES ${places}`).run(...batch.flat())
    }
  }
  const ratio = await ratioOfMedians({measured: write, against: writeBare, rounds: 7})
  await close()
  return ratio
}

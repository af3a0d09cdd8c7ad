/*
 * Fills a new cache with 1,000 token rows for each of 100 owners, then reads ten of those owners
 * in two ways: through the entity and through the same SELECT on a bare connection to the same
 * file. The result is the entity's median time as a multiple of the driver's.
 */
import {writeToCache} from '@/core/database/dataSource'
import {saveRows} from '@/core/database/entities/rows'
import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
import {ratioOfMedians} from './support/ratioOfMedians'
import {BATCH_SIZE, openTokenCache, tokenRows} from './support/tokenCache'

export const name = 'the 1,000 tokens of each of ten owners among 100 / the same query through the bare SQLite driver'
export const limit = 1.5

export async function run(): Promise<number> {
  const {bare, close} = await openTokenCache()
  const owners = Array.from({length: 100}, (_, index) => `0x${index.toString(16).padStart(40, '0')}`)
  for (const owner of owners) {
    const rows = tokenRows(owner, 1000)
    // 1,000 rows go in as four writes: three of 300 and a last one of 100.
    for (let start = 0; start < rows.length; start += BATCH_SIZE) {
      await writeToCache(source => saveRows(source, TokenItemEntity, rows.slice(start, start + BATCH_SIZE)))
    }
  }

  const asked = owners.slice(40, 50)
  const places = asked.map(() => '?').join()
  const sql = `SELECT * FROM ${TokenItemEntity.table} WHERE owner_addr IN (${places})`
  const readBare = () => bare.prepare(sql).all(...asked)
  // Unless both sides find as many rows, the ratio would compare different amounts of work.
  if (readBare().length !== (await TokenItemEntity.batchMultAddressTokens(asked)).length) throw new Error('Rows differ')
  const ratio = await ratioOfMedians({
    measured: () => TokenItemEntity.batchMultAddressTokens(asked),
    against: readBare,
    rounds: 15,
  })
  await close()
  return ratio
}

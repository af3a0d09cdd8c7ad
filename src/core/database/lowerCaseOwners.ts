import type {DataSource} from 'typeorm'

const OWNERS_ARE_LOWER_CASE = 1

/** Older versions kept an address as it was written, so that one owner could be two. Done once for a file. */
export async function lowerCaseOwners(source: DataSource): Promise<void> {
  const [{user_version}] = await source.query<[{user_version: number}]>('PRAGMA user_version')
  if (user_version >= OWNERS_ARE_LOWER_CASE) return
  for (const {tablePath} of source.entityMetadatas) {
    await source.query(
      `UPDATE OR REPLACE "${tablePath}"
       SET _db_id = lower(owner_addr) || substr(_db_id, length(owner_addr) + 1), owner_addr = lower(owner_addr)
       WHERE owner_addr <> lower(owner_addr)`,
    )
  }
  await source.query(`PRAGMA user_version = ${OWNERS_ARE_LOWER_CASE}`)
}

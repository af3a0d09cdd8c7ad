import {readValue} from './rows'

/** When the owner's oldest row was renewed, which decides for all. 0 without rows, and for what was never complete. */
export async function oldestRenewal(table: string, owner: string): Promise<number> {
  const sql = `SELECT min(_local_updated_at) AS value FROM ${table} WHERE owner_addr = ?`
  return (await readValue<number>(sql, [owner.toLowerCase()])) ?? 0
}

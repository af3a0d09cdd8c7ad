/*
 * Looks a table up by its exact name in SQLite's own schema table.
 */
import type {QueryRunner} from 'typeorm'

export async function checkIfTableExists(runner: QueryRunner, table: string): Promise<boolean> {
  const found = await runner.query("SELECT 1 FROM sqlite_master WHERE type='table' AND name=?;", [table])
  return found.length > 0
}

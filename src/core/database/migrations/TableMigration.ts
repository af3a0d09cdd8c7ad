import type {MigrationInterface, QueryRunner} from 'typeorm'
import {APP_DB_PREFIX} from '../tableNames'
import {checkIfTableExists} from './checkIfTableExists'

/**
 * Adds a column to one table, empties it, or both, so that its rows are fetched again. A new file has no table yet, and
 * a table that has the column was seen to before: there is nothing to do, and above all nothing to delete.
 */
export abstract class TableMigration implements MigrationInterface {
  /** Release builds shorten class names, and the runner knows a migration by its name. */
  abstract name: string
  abstract table: string
  /** Name, type and default. */
  column?: string
  isEmptied = false
  transaction = false

  async up(runner: QueryRunner): Promise<void> {
    const table = APP_DB_PREFIX + this.table
    if (!(await checkIfTableExists(runner, table)) || (await this.#hasColumn(runner, table))) return
    if (this.isEmptied) await runner.query(`DELETE FROM '${table}'`)
    if (this.column) await runner.query(`ALTER TABLE '${table}' ADD COLUMN ${this.column}`)
  }

  async down(runner: QueryRunner): Promise<void> {
    const table = APP_DB_PREFIX + this.table
    if (!(await checkIfTableExists(runner, table))) return
    await runner.query(
      this.column ? `ALTER TABLE '${table}' DROP COLUMN ${this.#columnName}` : `DELETE FROM '${table}'`,
    )
  }

  get #columnName(): string {
    return this.column?.split(' ')[0] ?? ''
  }

  async #hasColumn(runner: QueryRunner, table: string): Promise<boolean> {
    const found = await runner.query('SELECT 1 FROM pragma_table_info(?) WHERE name = ?', [table, this.#columnName])
    return found.length > 0
  }
}

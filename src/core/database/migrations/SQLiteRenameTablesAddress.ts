/*
 * Renames the owner column of four tables from address to owner_addr, and back again on the way
 * down. Both directions share one helper and differ only in the SQL fragment they hand it.
 */
import type {MigrationInterface, QueryRunner} from 'typeorm'
import {devLog} from '@/core/foundation/reports/devLog'
import {APP_DB_PREFIX} from '../tableNames'
import {checkIfTableExists} from './checkIfTableExists'

const TABLES = ['tokenitem', 'nftitem', 'historyitem', 'swapitem']

export class SQLiteRenameTablesAddress1737013742818 implements MigrationInterface {
  name = 'SQLiteRenameTablesAddress1737013742818'
  transaction = false

  up(runner: QueryRunner): Promise<void> {
    return renameColumn(runner, "'address' TO 'owner_addr'")
  }

  down(runner: QueryRunner): Promise<void> {
    return renameColumn(runner, "'owner_addr' TO 'address'")
  }
}

/** A table without the column stays as it is. */
async function renameColumn(runner: QueryRunner, names: string) {
  for (const name of TABLES) {
    const table = APP_DB_PREFIX + name
    if (await checkIfTableExists(runner, table)) {
      // Without the old column the statement is rejected; devLog takes the error and the loop goes
      // on with the next table.
      await runner.query(`ALTER TABLE '${table}' RENAME COLUMN ${names}`).catch(devLog)
    }
  }
}

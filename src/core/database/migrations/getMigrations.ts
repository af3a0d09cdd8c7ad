/*
 * Lists the schema changes for the migration runner. Those that extend TableMigration only state a
 * table, a column and whether to empty it, and inherit the SQL for both directions; the table
 * prefix is added there too.
 */
import type {MigrationInterface, QueryRunner} from 'typeorm'
import {APP_DB_PREFIX} from '../tableNames'
import {SQLiteRenameTablesAddress1737013742818} from './SQLiteRenameTablesAddress'
import {TableMigration} from './TableMigration'

class UpdateBuyTableAddPayCurrency1740378323012 extends TableMigration {
  name = 'UpdateBuyTableAddPayCurrency1740378323012'
  table = 'cache_buyitem'
  override column = 'pay_currency_code TEXT'
  override isEmptied = true
}

/**
 * With no column to look for, the check for an existing one finds nothing, so the rows are deleted
 * whenever this runs on a file that has the table.
 */
class UpdateHistoryTableRestart1742289471888 extends TableMigration {
  name = 'UpdateHistoryTableRestart1742289471888'
  table = 'cache_historyitem'
  override isEmptied = true
}

class UpdateTokenItemAddCreditScore1741862198677 extends TableMigration {
  name = 'UpdateTokenItemAddCreditScore1741862198677'
  table = 'cache_tokenitem'
  override column = 'credit_score REAL DEFAULT 0'
  override isEmptied = true
}

class UpdateTokenItemAddCexIds1743518329613 extends TableMigration {
  name = 'UpdateTokenItemAddCexIds1743518329613'
  table = 'cache_tokenitem'
  override column = "cex_ids TEXT DEFAULT '[]'"
  override isEmptied = true
}

class UpdateHistoryTableAddSourceType1744873800025 extends TableMigration {
  name = 'UpdateHistoryTableAddSourceType1744873800025'
  table = 'cache_localhistoryitem'
  /**
   * The rows stay here, as isEmptied keeps its false, and those already stored take the column's
   * default.
   */
  override column = "source_type TEXT DEFAULT ''"
}

/** Total balances lie in a key-value file. */
class DropBalances1798329600000 implements MigrationInterface {
  name = 'DropBalances1798329600000'
  transaction = false

  async up(runner: QueryRunner): Promise<void> {
    await runner.query(`DROP TABLE IF EXISTS '${APP_DB_PREFIX}cache_balance'`)
  }

  /**
   * Dropped rows cannot be brought back, so going down changes nothing.
   */
  async down(): Promise<void> {}
}

/** The runner goes by the date at the end of each name, in milliseconds since the epoch. */
export function getMigrations() {
  // The order in this list does not count: 1741862198677 runs before 1742289471888 although it
  // stands after it.
  return [
    SQLiteRenameTablesAddress1737013742818,
    UpdateBuyTableAddPayCurrency1740378323012,
    UpdateHistoryTableRestart1742289471888,
    UpdateTokenItemAddCreditScore1741862198677,
    UpdateTokenItemAddCexIds1743518329613,
    UpdateHistoryTableAddSourceType1744873800025,
    DropBalances1798329600000,
  ]
}

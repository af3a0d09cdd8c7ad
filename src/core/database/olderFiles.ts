/*
 * Holds small databases in older layouts, each with a query and the rows it should give once the
 * current data source has opened the file. openOlderFile plays one of them through and returns the
 * rows that it read; comparing them with the expected result is left to the caller.
 */
import {deleteDatabaseAsync, openDatabaseAsync} from '@/platform/sqlite'
import {appDataSourceOptions} from './appDataSourceOptions'
import {initializeAppDataSource} from './dataSource'

interface OlderFile {
  name: string
  /** Makes the file as an older version left it. */
  statements: string[]
  /** What the file says after this version has opened it. */
  query: string
  /**
   * Rows are keyed by the query's column names or aliases, as in {rows: 0}.
   */
  result: object[]
}

/**
 * The order matters: inserts without a column list fill these four first and then the table's own
 * columns. In (1, 1, '0xa-eth-0x1', '0xa', '0x1') the two times come first, then key and owner,
 * and the last value is the txHash.
 */
const BASE = `_local_created_at integer NOT NULL, _local_updated_at integer NOT NULL, _db_id text PRIMARY KEY NOT NULL,
  owner_addr text NOT NULL`
/**
 * The bracket is left open so that an entry can close it at once or add further columns before it
 * does.
 */
const TOKENS = `CREATE TABLE ferno_cache_tokenitem (${BASE}, id text NOT NULL DEFAULT '', amount integer NOT NULL DEFAULT 0`
/**
 * Naming the columns lets one insert fit the table with and without the later columns; amount and
 * whatever else is left out take their defaults.
 */
const TOKEN = 'INSERT INTO ferno_cache_tokenitem (_local_created_at, _local_updated_at, _db_id, owner_addr, id)'

/** Files of each older schema. Tests open them in Node.js and in the browser. */
export const olderFiles: OlderFile[] = [
  {
    name: 'the owner was called address',
    statements: ['CREATE TABLE ferno_tokenitem (address TEXT)', "INSERT INTO ferno_tokenitem VALUES ('0xa')"],
    query: 'SELECT * FROM ferno_tokenitem',
    result: [{owner_addr: '0xa'}],
  },
  {
    name: 'orders without a currency are fetched again',
    statements: ['CREATE TABLE ferno_cache_buyitem (id TEXT)', "INSERT INTO ferno_cache_buyitem VALUES ('order')"],
    query: `SELECT (SELECT count(*) FROM ferno_cache_buyitem) AS rows,
      (SELECT group_concat(name) FROM pragma_table_info('ferno_cache_buyitem')) AS columns`,
    result: [{rows: 0, columns: 'id,pay_currency_code'}],
  },
  {
    name: 'the remote history is fetched again',
    statements: [
      `CREATE TABLE ferno_cache_historyitem (${BASE}, txHash text NOT NULL DEFAULT '')`,
      "INSERT INTO ferno_cache_historyitem VALUES (1, 1, '0xa-eth-0x1', '0xa', '0x1')",
    ],
    query: 'SELECT count(*) AS rows FROM ferno_cache_historyitem',
    result: [{rows: 0}],
  },
  {
    name: 'tokens without a credit score and exchanges are fetched again',
    statements: [`${TOKENS})`, `${TOKEN} VALUES (1, 1, '0xa-eth', '0xa', 'eth')`],
    query: `SELECT count(*) AS rows, (SELECT group_concat(name) FROM pragma_table_info('ferno_cache_tokenitem')
      WHERE name IN ('credit_score', 'cex_ids')) AS columns FROM ferno_cache_tokenitem`,
    result: [{rows: 0, columns: 'credit_score,cex_ids'}],
  },
  {
    name: 'a start that failed half way had added the columns: the tokens stay',
    statements: [
      `${TOKENS}, credit_score REAL DEFAULT 0, cex_ids TEXT DEFAULT '[]')`,
      `${TOKEN} VALUES (1, 1, '0xa-eth', '0xa', 'eth')`,
    ],
    query: 'SELECT id, credit_score, cex_ids FROM ferno_cache_tokenitem',
    result: [{id: 'eth', credit_score: 0, cex_ids: '[]'}],
  },
  {
    name: 'own sends stay, under the one form of their owner',
    statements: [
      `CREATE TABLE ferno_cache_localhistoryitem (${BASE}, txHash text NOT NULL DEFAULT '')`,
      "INSERT INTO ferno_cache_localhistoryitem VALUES (1, 1, '0xAb-eth-0xC', '0xAb', '0xC')",
    ],
    query: 'SELECT _db_id, owner_addr, txHash, source_type FROM ferno_cache_localhistoryitem',
    result: [{_db_id: '0xab-eth-0xC', owner_addr: '0xab', txHash: '0xC', source_type: ''}],
  },
  {
    name: 'balances are no longer kept here',
    statements: [
      `CREATE TABLE ferno_cache_balance (${BASE}, balance real NOT NULL, isCore boolean NOT NULL DEFAULT 0)`,
      "INSERT INTO ferno_cache_balance VALUES (1, 1, '0xa-core', '0xa', 12.5, 1)",
    ],
    query: "SELECT count(*) AS tables FROM sqlite_master WHERE name = 'ferno_cache_balance'",
    result: [{tables: 0}],
  },
]

/** Makes the file, opens it twice as the app does, gives what is in it then, and deletes it. */
export async function openOlderFile(database: string, {statements, query}: OlderFile): Promise<object[]> {
  // The file is filled over a plain connection, so that the old tables and rows are there before
  // the data source first sees them. It is closed before the data source opens the same file.
  const file = await openDatabaseAsync(database)
  for (const statement of statements) await file.runAsync(statement)
  await file.closeAsync()

  // Only the file name differs from the app's own options.
  const first = await initializeAppDataSource({...appDataSourceOptions, database})
  await first.destroy()
  // The second opening starts from what the first one left, so a step that does harm when repeated
  // shows in the rows read below.
  const second = await initializeAppDataSource({...appDataSourceOptions, database})
  const rows = await second.query<object[]>(query)
  // The rows are already in memory, so the connection can go, and it has to be closed before its
  // file is deleted.
  await second.destroy()
  await deleteDatabaseAsync(database)
  return rows
}

type Open = typeof import('./index').openDatabaseAsync
type Database = Awaited<ReturnType<Open>>

/** What the app relies on, run against the SQLite of Node.js and the one of the browser. */
export const contractCases: {name: string; run(open: Open): Promise<unknown>; result: unknown}[] = [
  {
    name: 'parameters, changes and rows',
    async run(open) {
      const database = await open('rows.db')
      await database.runAsync('DROP TABLE IF EXISTS token')
      await database.runAsync('CREATE TABLE token (id TEXT PRIMARY KEY, amount REAL, raw INTEGER)')
      const upsert = 'INSERT INTO token VALUES (?, ?, ?) ON CONFLICT (id) DO UPDATE SET amount = excluded.amount'
      const first = await query(database, upsert, ["it's", 0.1, 9007199254740991])
      await query(database, upsert, ['none', null, 0])
      await query(database, upsert, ["it's", 0.2, 1])
      const changed = await query(database, 'UPDATE token SET raw = raw')
      const rows = await query(database, 'SELECT * FROM token ORDER BY id')
      await database.closeAsync()
      return {inserted: first.lastInsertRowId, changes: changed.changes, rows: rows.rows}
    },
    result: {
      inserted: 1,
      changes: 2,
      rows: [
        {id: "it's", amount: 0.2, raw: 9007199254740991},
        {id: 'none', amount: null, raw: 0},
      ],
    },
  },
  {
    name: 'JSON functions and a transaction that is taken back',
    async run(open) {
      const database = await open('json.db')
      await database.runAsync('DROP TABLE IF EXISTS item')
      await database.runAsync('CREATE TABLE item (value TEXT)')
      await database.runAsync('BEGIN')
      await query(database, 'INSERT INTO item VALUES (?)', ['lost'])
      await database.runAsync('ROLLBACK')
      await query(database, 'INSERT INTO item VALUES (?)', ['{"chain":{"id":"eth"}}'])
      const {rows} = await query(database, "SELECT value ->> '$.chain.id' AS chain FROM item")
      await database.closeAsync()
      return rows
    },
    result: [{chain: 'eth'}],
  },
  {
    name: 'two openings at once, and a statement that fails',
    async run(open) {
      const databases = await Promise.all([open('one.db'), open('two.db')])
      const errors = await Promise.all(
        databases.map(database => database.runAsync('SELECT * FROM missing').then(() => 'none', String)),
      )
      for (const database of databases) await database.closeAsync()
      return errors.map(error => error.includes('no such table'))
    },
    result: [true, true],
  },
]

async function query(database: Database, sql: string, parameters: (string | number | null)[] = []) {
  const statement = await database.prepareAsync(sql)
  try {
    const result = await statement.executeAsync(parameters)
    return {changes: result.changes, lastInsertRowId: result.lastInsertRowId, rows: await result.getAllAsync()}
  } finally {
    await statement.finalizeAsync()
  }
}

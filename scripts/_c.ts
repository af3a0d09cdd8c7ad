/*
 * Compares ways of writing the same token rows to SQLite, and prints the milliseconds of three
 * runs for each. The app's own batch save runs first and fills the table, and the other ways write
 * its rows back in chunks.
 */
import {batchSaveWithPQueueAndTransaction} from '@/core/database/batchSave'
import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
import {BATCH_SIZE, openTokenCache, tokenRows} from './tokenCache'
const {bare, close} = await openTokenCache()
const rows = tokenRows('0xcafe', 3000)
const T = async (n: string, f: () => unknown) => { for (let i=0;i<3;i++){const t = performance.now(); await f(); console.log(n, (performance.now() - t).toFixed(1))} }
await T('own', () => batchSaveWithPQueueAndTransaction(TokenItemEntity, rows, {owner_addr: '0xcafe', taskFor: 'token', batchSize: 300, delayBetweenTasks: 0, waitTaskDoneReturn: true}))
const stored: any[][] = bare.prepare(`SELECT * FROM ${TokenItemEntity.table}`).raw().all()
const chunks: any[][][] = []
for (let s = 0; s < stored.length; s += 300) chunks.push(stored.slice(s, s + 300))
const one = `(${stored[0]!.map(() => '?').join()})`
/**
 * Has placeholders for as many rows as the first chunk holds, so all chunks must be equally long:
 * 3000 rows make ten of 300.
 */
const sql = `INSERT OR REPLACE INTO ${TokenItemEntity.table} VALUES ${chunks[0]!.map(() => one).join()}`
await T('prepare only', () => { for (const c of chunks) bare.prepare(sql) })
await T('multi-row', () => { for (const c of chunks) bare.prepare(sql).run(...c.flat()) })
const st = bare.prepare(sql)
await T('multi-row prepared', () => { for (const c of chunks) st.run(...c.flat()) })
await T('multi-row prepared array', () => { for (const c of chunks) st.run(c.flat()) })
const s1 = bare.prepare(`INSERT OR REPLACE INTO ${TokenItemEntity.table} VALUES ${one}`)
await T('single prepared in tx', () => { for (const c of chunks) { bare.exec('BEGIN'); for (const r of c) s1.run(...r); bare.exec('COMMIT') } })
/**
 * Passes a whole chunk as one JSON parameter. Column i is read from each inner array with ->> i,
 * so the statement doesn't depend on the number of rows.
 */
const js = `INSERT OR REPLACE INTO ${TokenItemEntity.table} SELECT ${stored[0]!.map((_, i) => `value ->> ${i}`).join()} FROM json_each(?)`
await T('json', () => { for (const c of chunks) bare.prepare(js).run(JSON.stringify(c)) })
// Stays in force for the connection, so it comes after the measurements that need normal syncing.
bare.exec('PRAGMA synchronous=OFF')
await T('json nosync', () => { for (const c of chunks) bare.prepare(js).run(JSON.stringify(c)) })
await close()

/*
 * Takes the cache database through its life on files in a temporary folder: first start,
 * reopening, clearing, dropping, damage and a lock held by another connection. The tests share
 * what dataSource.ts keeps in its module, the held and the planned database, so their order
 * counts: the first needs both unset, and later ones pass their own options to replace what an
 * earlier one left held. Each scenario has its own file name, so that no rows carry over.
 */
import {mkdtempSync, rmSync, writeFileSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import {afterAll, describe, expect, it, vi} from 'vitest'
import {openDatabaseAsync} from '@/platform/sqlite'
import {appDataSourceOptions} from './appDataSourceOptions'
import {
  clearAppDataSource,
  dropAppDataSourceAndQuitApp,
  exp_dropAndResyncDataSource,
  getFernoAppDbPath,
  initializeAppDataSource,
  planAppDataSource,
  prepareAppDataSource,
} from './dataSource'
import {CopyTradingBuyItemEntity} from './entities/CopyTradingBuyItemEntity'
import {TokenItemEntity} from './entities/TokenItemEntity'
import {olderFiles, openOlderFile} from './olderFiles'
import {fillTokens} from './testCache'

/**
 * vi.mock is moved above the imports, so its factory can only use a function that is created as
 * early.
 */
const exitApp = vi.hoisted(() => vi.fn())
vi.mock('@/platform/exit', () => ({exitApp}))

const folder = mkdtempSync(join(tmpdir(), 'ferno-cache-'))
afterAll(() => rmSync(folder, {recursive: true}))

const optionsOf = (name: string) => ({...appDataSourceOptions, logging: false as const, database: join(folder, name)})

it('says so when nobody started it', async () => {
  await expect(TokenItemEntity.count()).rejects.toThrow('app data source has not start initialization')
})

it('lies where the phone keeps databases', () => {
  expect(getFernoAppDbPath()).toBe('/data/data/app.ferno.test/databases/ferno-app.db')
})

describe('a file of an older version', () => {
  it.each(olderFiles)('$name', async file => {
    expect(await openOlderFile(join(folder, file.name), file)).toEqual(file.result)
  })
})

describe('the file of this version', () => {
  it('is opened once for all, changes nothing at the next start, and opens again after an export', async () => {
    // Not awaited on purpose: the promise is held before the first await, so both calls below find
    // the same opening.
    void initializeAppDataSource(optionsOf('kept.db'))
    const [source, same] = await Promise.all([prepareAppDataSource(), prepareAppDataSource()])
    expect(same).toBe(source)
    await fillTokens('0xa', ['eth'])
    // SQLite raises this number with every change of the schema. Equal values mean that neither
    // the migrations nor synchronize altered a table at the second start.
    const schema = 'SELECT schema_version FROM pragma_schema_version'
    const before = await source.query(schema)
    await source.destroy()

    const next = await initializeAppDataSource(optionsOf('kept.db'))
    expect(await next.query(schema)).toEqual(before)
    await next.destroy()
    // The held source is closed here. Two reads at once must share one reopening, and the row from
    // before is still in the file.
    const counts = await Promise.all([TokenItemEntity.count(), TokenItemEntity.count()])
    expect(counts).toEqual([1, 1])
  })

  it('can be emptied of what was fetched, begun anew and dropped', async () => {
    const source = await initializeAppDataSource(optionsOf('emptied.db'))
    await fillTokens('0xa', ['eth'])
    const paid = {from_token_id: 'eth', from_token_amount: 1, from_token_price: 1}
    await CopyTradingBuyItemEntity.insertBuyItem('0xa', {
      hash: '0x1',
      id: 'a',
      chain: 'eth',
      amount: 1,
      price: 1,
      ...paid,
    })
    await clearAppDataSource()
    expect([await TokenItemEntity.count(), await CopyTradingBuyItemEntity.count()]).toEqual([0, 1])
    // Clearing goes through the entities, and `migrations` is no entity's table. Without its rows
    // the next start would run every migration again.
    expect(await source.query('SELECT count(*) AS migrations FROM migrations')).toEqual([{migrations: 7}])

    await fillTokens('0xa', ['eth'])
    const anew = exp_dropAndResyncDataSource(optionsOf('emptied.db'))
    // Asked for while the database is being replaced. `eth` goes with the old tables, `usdc` and
    // `dai` land in the new ones, which makes 2; a write that got in before the drop would leave
    // 0.
    const written = fillTokens('0xa', ['usdc', 'dai'])
    await Promise.all([anew, written])
    expect(await TokenItemEntity.count()).toBe(2)

    await dropAppDataSourceAndQuitApp()
    expect(exitApp).toHaveBeenCalledOnce()
    // The mocked exit returns, so the connection is still open on a file without tables. Closing
    // it lets the next start create them again.
    await (await prepareAppDataSource()).destroy()
    await initializeAppDataSource(optionsOf('emptied.db'))
    expect(await TokenItemEntity.count()).toBe(0)
  })

  it('says so when a table could not be emptied', async () => {
    const source = await initializeAppDataSource(optionsOf('stubborn.db'))
    // The trigger below runs once for each deleted row, so an empty table would be cleared without
    // an error.
    await fillTokens('0xa', ['eth'])
    await source.query(
      "CREATE TRIGGER stubborn BEFORE DELETE ON ferno_cache_tokenitem BEGIN SELECT RAISE(FAIL, 'not deleted'); END",
    )
    await expect(clearAppDataSource()).rejects.toThrow('not deleted')
  })
})

describe('a damaged file', () => {
  it('gives way to a new one when the app starts', async () => {
    writeFileSync(join(folder, 'damaged.db'), 'this was a database once '.repeat(1000))
    await initializeAppDataSource(optionsOf('damaged.db'))
    await fillTokens('0xa', ['eth'])
    expect(await TokenItemEntity.count()).toBe(1)
  })

  it('gives way when the damage shows later, and clearing the cache works', async () => {
    const source = await initializeAppDataSource(optionsOf('later.db'))
    await fillTokens('0xa', ['eth'])
    await source.query('PRAGMA writable_schema = ON')
    // Points the table at a page far beyond the end of this small file. The connection is closed
    // next, so that a new one has to read the altered schema.
    await source.query("UPDATE sqlite_master SET rootpage = 9999 WHERE name = 'ferno_cache_tokenitem'")
    await source.destroy()
    await clearAppDataSource()
    await fillTokens('0xa', ['eth'])
    expect(await TokenItemEntity.count()).toBe(1)
  })

  it('is kept when it is only busy, and opens once it is free', async () => {
    const source = await initializeAppDataSource(optionsOf('busy.db'))
    await fillTokens('0xa', ['eth'])
    await source.destroy()
    const other = await openDatabaseAsync(join(folder, 'busy.db'))
    await other.runAsync('BEGIN EXCLUSIVE')
    // An opening that fails is no longer held. Without a plan, the count below would complain of a
    // missing initialization instead of the lock, and nothing would open the file after the
    // commit.
    planAppDataSource(() => optionsOf('busy.db'))
    await expect(initializeAppDataSource(optionsOf('busy.db'))).rejects.toThrow('locked')
    await expect(TokenItemEntity.count()).rejects.toThrow('locked')
    await other.runAsync('COMMIT')
    await other.closeAsync()
    // One row shows that the file was kept; a replaced one would count 0.
    expect(await TokenItemEntity.count()).toBe(1)
  })
})

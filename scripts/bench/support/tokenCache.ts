/*
 * Opens a temporary database twice, through the app's data source and through the bare driver, and
 * makes the token rows to fill it with.
 */
import {mkdtempSync, rmSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import Sqlite from 'libsql'
import {appDataSourceOptions} from '@/core/database/appDataSourceOptions'
import {initializeAppDataSource} from '@/core/database/dataSource'
import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
import {makeRow} from '@/core/database/sync/makeRow'
import {tokenOf} from './tokenOf'

export const BATCH_SIZE = 300

/** A cache in a file of its own, and the same file through the bare driver. */
export async function openTokenCache() {
  const folder = mkdtempSync(join(tmpdir(), 'ferno-bench-'))
  const database = join(folder, 'cache.db')
  const source = await initializeAppDataSource({...appDataSourceOptions, database})
  const bare = new Sqlite(database)
  return {
    source,
    bare,
    // Both connections close before the folder is removed, because some systems refuse to delete
    // an open file.
    async close() {
      bare.close()
      await source.destroy()
      rmSync(folder, {recursive: true})
    },
  }
}

/**
 * The tokens depend on the index alone, so owners with equal counts hold the same ones.
 */
export function tokenRows(owner: string, count: number): TokenItemEntity[] {
  return Array.from({length: count}, (_, index) => makeRow(TokenItemEntity, owner, tokenOf(index)))
}

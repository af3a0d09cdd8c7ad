import {mkdtempSync, rmSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import Sqlite from 'libsql'
import {appDataSourceOptions} from '@/core/database/appDataSourceOptions'
import {initializeAppDataSource} from '@/core/database/dataSource'
import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
import {makeRow} from '@/core/database/sync/makeRow'
import type {TokenItem} from '@/core/foundation/api/TokenItem'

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
    async close() {
      bare.close()
      await source.destroy()
      rmSync(folder, {recursive: true})
    },
  }
}

export function tokenRows(owner: string, count: number): TokenItemEntity[] {
  return Array.from({length: count}, (_, index) => makeRow(TokenItemEntity, owner, tokenOf(index)))
}

function tokenOf(index: number): TokenItem {
  const id = `0x${index.toString(16).padStart(40, '0')}`
  return {
    id,
    chain: 'eth',
    symbol: 'PLAY',
    display_symbol: null,
    optimized_symbol: 'PLAY',
    name: `Play Token ${index}`,
    decimals: 18,
    logo_url: `https://static.example/image/token/logo_url/${id}.png`,
    price: 1.0002,
    price_24h_change: 0.01,
    amount: 1234.567 + index,
    raw_amount: '1234567000000000000000',
    raw_amount_hex_str: '0x42ed1234567890abcd',
    usd_value: 1234.8,
    time_at: 1573672677,
    is_core: true,
    is_verified: true,
    is_wallet: true,
    credit_score: 100,
    cex_ids: ['exchange'],
  }
}

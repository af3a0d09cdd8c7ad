import type {TxHistoryItem} from '@/core/foundation/api/records/history'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {appDataSourceOptions} from './appDataSourceOptions'
import {initializeAppDataSource, writeToCache} from './dataSource'
import {saveRows} from './entities/rows'
import {TokenItemEntity} from './entities/TokenItemEntity'
import {makeRow} from './sync/makeRow'

/** For tests: an empty cache that lives in memory. */
export function startTestCache() {
  return initializeAppDataSource({...appDataSourceOptions, database: ':memory:', logging: false})
}

/** For tests: a send that the remote history reports. */
export function sendOf(id: string, from_addr: string, changes: Partial<TxHistoryItem> = {}): TxHistoryItem {
  return {
    id,
    chain: 'eth',
    time_at: 0,
    cate_id: 'send',
    project_id: null,
    is_scam: false,
    other_addr: '',
    tx: {name: '', status: 1, from_addr, to_addr: ''},
    sends: [],
    receives: [],
    token_approve: null,
    ...changes,
  }
}

/** For tests: writes tokens at once, as a list that was just fetched. */
export function fillTokens(owner: string, tokens: readonly (string | TokenItem)[]): Promise<void> {
  const rows = tokens.map(token => makeRow(TokenItemEntity, owner, typeof token === 'string' ? tokenOf(token) : token))
  return writeToCache(source => saveRows(source, TokenItemEntity, rows))
}

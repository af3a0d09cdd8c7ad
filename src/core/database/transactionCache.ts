import type {TransactionCache} from '@/core/history/sent/TransactionCache'
import {writeToCache} from './dataSource'
import {CopyTradingBuyItemEntity} from './entities/CopyTradingBuyItemEntity'
import {LocalHistoryItemEntity} from './entities/LocalHistoryItemEntity'
import {saveRows} from './entities/rows'
import {patchSingleToken} from './sync/patchSingleToken'
import {updateExpiredTime} from './updateExpiredTime'

/** What the transaction history writes into the cache. Nothing is touched before: every start of the app passes here. */
export const transactionCache: TransactionCache = {
  updateExpiredTime: (...args) => updateExpiredTime(...args),
  patchSingleToken: (...args) => patchSingleToken(...args),
  insertBuyItem: (...args) => CopyTradingBuyItemEntity.insertBuyItem(...args),
  async saveLocalSend(record) {
    const row = new LocalHistoryItemEntity()
    if (!LocalHistoryItemEntity.fillEntityFromLocalSend(row, record)) return
    await writeToCache(source => saveRows(source, LocalHistoryItemEntity, [row]))
  },
}

/*
 * Settles how TypeORM opens the local cache database: its Expo driver type runs over the app's own
 * SQLite module, and one prefix goes in front of the table names. The database name and the list
 * of migrations are computed once, when the module is first imported.
 */
import * as driver from '@/platform/sqlite'
import {type AppDataSourceOptions, getFernoAppDbName} from './dataSource'
import {buyItemSchema} from './entities/BuyItemEntity'
import {cexSchema} from './entities/CexEntity'
import {copyTradingBuyItemSchema} from './entities/CopyTradingBuyItemEntity'
import {historyItemSchema} from './entities/HistoryItemEntity'
import {localHistoryItemSchema} from './entities/LocalHistoryItemEntity'
import {nftItemSchema} from './entities/NFTItemEntity'
import {portocolItemSchema} from './entities/PortocolItemEntity'
import {swapItemSchema} from './entities/SwapItemEntity'
import {tokenItemSchema} from './entities/TokenItemEntity'
import {getMigrations} from './migrations/getMigrations'
import {APP_DB_PREFIX} from './tableNames'

/**
 * TypeORM knows just the schemas listed here, so a new entity must join them before it can be
 * queried. A query above 10,000 milliseconds is logged as slow.
 */
export const appDataSourceOptions: AppDataSourceOptions = {
  type: 'expo',
  driver,
  database: getFernoAppDbName(),
  entityPrefix: APP_DB_PREFIX,
  entities: [
    tokenItemSchema,
    nftItemSchema,
    historyItemSchema,
    localHistoryItemSchema,
    swapItemSchema,
    portocolItemSchema,
    buyItemSchema,
    cexSchema,
    copyTradingBuyItemSchema,
  ],
  migrations: getMigrations(),
  // Follows the migrations, as a step of its own.
  synchronize: false,
  logging: ['error', 'migration'],
  logger: 'simple-console',
  maxQueryExecutionTime: 10_000,
}

/** Begins the name of every table of an entity. */
export const APP_DB_PREFIX = 'ferno_'

/** What only this wallet knows. It could not be fetched again, so emptying the cache leaves it. */
export const OWN_RECORDS = {
  sends: 'cache_localhistoryitem',
  copiedBuys: 'copy_trading_buyitem',
} as const

/** Name of every persisted service store. It is also the key of the store's entry in its file. */
export const APP_STORE_NAMES = {
  bridge: 'bridge',
  browserHistory: 'browserHistory',
  rpc: 'rpc',
  customTestnet: 'customTestnet',
  dapps: 'dapps',
  gasAccount: 'gasAccount',
  HDKeyRingLastAddAddrTime: 'HDKeyRingLastAddAddrTime',
  preference: 'preference',
  FernoPoints: 'FernoPoints',
  securityEngine: 'securityEngine',
  swap: 'swap',
  transactionBroadcastWatcher: 'transactionBroadcastWatcher',
  txHistory: 'txHistory',
  transactions: 'transactions',
  whitelist: 'whitelist',
  contactBook: 'contactBook',
  offlineChain: 'offlineChain',
  browser: 'browser',
  syncChain: 'syncChain',
  openapi: 'openapi',
  metamaskMode: 'metamaskMode',
} as const

export type AppStoreName = keyof typeof APP_STORE_NAMES

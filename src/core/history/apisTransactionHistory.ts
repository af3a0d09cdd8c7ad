import {
  requestChain,
  transactionBroadcastWatcherService,
  transactionHistoryService,
  transactionWatcherService,
} from '@/core/container'
import {ApisTransactionHistory} from './sent/ApisTransactionHistory'

export const apisTransactionHistory = new ApisTransactionHistory({
  transactionHistoryService,
  transactionWatcherService,
  transactionBroadcastWatcherService,
  requestChain,
})

/*
 * Hands the container's services to one history object. Importing it runs the container first,
 * which builds every service.
 */
import {
  requestChain,
  transactionBroadcastWatcherService,
  transactionHistoryService,
  transactionWatcherService,
} from './container'
import {ApisTransactionHistory} from './history/ApisTransactionHistory'

export const apisTransactionHistory = new ApisTransactionHistory({
  transactionHistoryService,
  transactionWatcherService,
  transactionBroadcastWatcherService,
  requestChain,
})

import {findChainByID} from '@/core/foundation/chains/findChain'
import type {TransactionHistoryService} from '../sent/TransactionHistoryService'
import type {TransactionWatcherService} from './TransactionWatcherService'
import {makeWatchKey} from './watchKey'

/** After a restart: whatever was pending then is watched again. */
export function syncPendingTxs(
  history: Pick<TransactionHistoryService, 'getUndecidedGroups'>,
  watcher: Pick<TransactionWatcherService, 'hasTx' | 'addTx'>,
) {
  for (const {isPending, address, nonce, chainId, maxGasTx} of history.getUndecidedGroups()) {
    const chain = findChainByID(chainId)
    if (!isPending || !chain || !maxGasTx.hash) continue
    const key = makeWatchKey(address, nonce, chain.enum)
    if (!watcher.hasTx(key)) watcher.addTx(key, {nonce: String(nonce), hash: maxGasTx.hash, chain: chain.enum})
  }
}

import type {RequestChain} from '@/core/chains/requestChain'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {findChainByID} from '@/core/foundation/chains/findChain'
import {isSameAddress} from '@/core/foundation/format/address'
import type {TransactionBroadcastWatcherService} from '../watchers/TransactionBroadcastWatcherService'
import type {TransactionWatcherService} from '../watchers/TransactionWatcherService'
import type {TransactionGroup} from './TransactionGroup'
import type {TransactionHistoryService} from './TransactionHistoryService'
import type {TxGroupKey, TxHistoryRecord} from './txRecords'

interface Services {
  transactionHistoryService: Pick<
    TransactionHistoryService,
    'getList' | 'removeLocalPendingTx' | 'clearPendingTransactions'
  >
  transactionWatcherService: Pick<TransactionWatcherService, 'removeLocalPendingTx' | 'clearPendingTx'>
  transactionBroadcastWatcherService: Pick<
    TransactionBroadcastWatcherService,
    'removeLocalPendingTx' | 'clearPendingTx'
  >
  requestChain: RequestChain
}

/** A mistyped nonce can skip billions. The lowest are those that the chain waits for. */
const MOST_SKIPPED = 10

/** How screens reach the transactions that this wallet sent. */
export class ApisTransactionHistory {
  readonly #services: Services

  constructor(services: Services) {
    this.#services = services
  }

  removeLocalPendingTx(filter: {address: string; chainId?: ChainId; nonce?: number}) {
    this.#services.transactionHistoryService.removeLocalPendingTx(filter)
    this.#services.transactionWatcherService.removeLocalPendingTx(filter)
    this.#services.transactionBroadcastWatcherService.removeLocalPendingTx(filter)
  }

  clearPendingTxs(address: string) {
    this.#services.transactionHistoryService.clearPendingTransactions(address)
    this.#services.transactionWatcherService.clearPendingTx(address)
    this.#services.transactionBroadcastWatcherService.clearPendingTx(address)
  }

  /** What will most likely be mined before a transaction with this nonce: a rehearsal needs it. */
  getPendingTxs({recommendNonce, address}: {recommendNonce: string; address: string}): ApiTx[] {
    return this.#getPendings(address)
      .filter(group => group.nonce < Number(recommendNonce))
      .flatMap(group => group.txs.map(toRehearsalTx))
  }

  /** The first nonces that nothing was sent with: every later transaction waits for them. By chain id. */
  async getSkipedTxs(address: string): Promise<Record<ChainId, TxGroupKey[]>> {
    const pendings = this.#getPendings(address)
    const skipped: Record<ChainId, TxGroupKey[]> = {}
    for (const chainId of [...new Set(pendings.map(group => group.chainId))].sort((a, b) => a - b)) {
      const chain = findChainByID(chainId)
      if (!chain) continue
      const count = await this.#services.requestChain(chain, {
        method: 'eth_getTransactionCount',
        params: [address, 'latest'],
      })
      const sent = pendings.filter(group => group.chainId === chainId).map(group => group.nonce)
      skipped[chainId] = missingNonces(Number(count), sent).map(nonce => ({nonce, chainId, address}))
    }
    return skipped
  }

  /** Sends of the send screen that are still pending. */
  getFernoSendPendingTxs({address}: {address: string}): TransactionGroup[] {
    return this.#getPendings(address).filter(
      group =>
        isSameAddress(group.address, address) &&
        group.action?.actionData.send &&
        group.$ctx?.ga?.source === 'sendToken',
    )
  }

  #getPendings(address: string): TransactionGroup[] {
    return this.#services.transactionHistoryService.getList(address).pendings
  }
}

function missingNonces(from: number, sent: readonly number[]): number[] {
  const highest = Math.max(...sent)
  const missing: number[] = []
  for (let nonce = from; nonce < highest && missing.length < MOST_SKIPPED; nonce++) {
    if (!sent.includes(nonce)) missing.push(nonce)
  }
  return missing
}

function toRehearsalTx({rawTx}: TxHistoryRecord): ApiTx {
  return {
    from: rawTx.from,
    to: rawTx.to,
    chainId: rawTx.chainId,
    data: rawTx.data || '0x',
    nonce: rawTx.nonce,
    value: rawTx.value,
    gasPrice: `0x${BigInt(rawTx.gasPrice || rawTx.maxFeePerGas || 0).toString(16)}`,
    gas: rawTx.gas || rawTx.gasLimit || '0x0',
  }
}

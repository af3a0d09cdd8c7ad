import type {RequestChain} from '@/core/chains/requestChain'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {Chain, ChainId} from '@/core/foundation/chains/Chain'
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
    'getList' | 'removeLocalPendingTx' | 'clearPendingTransactions' | 'forget'
  >
  transactionWatcherService: Pick<TransactionWatcherService, 'removeLocalPendingTx' | 'clearPendingTx' | 'forgetChain'>
  transactionBroadcastWatcherService: Pick<
    TransactionBroadcastWatcherService,
    'removeLocalPendingTx' | 'clearPendingTx' | 'forgetChain'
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

  /** It has left the wallet. Its transfers between chains are not followed either. */
  forgetAddress(address: string) {
    this.#services.transactionHistoryService.forget({address})
    this.#services.transactionWatcherService.clearPendingTx(address)
    this.#services.transactionBroadcastWatcherService.clearPendingTx(address)
  }

  forgetChain(chain: Chain) {
    this.#services.transactionHistoryService.forget({chainId: chain.id})
    this.#services.transactionWatcherService.forgetChain(chain.enum)
    this.#services.transactionBroadcastWatcherService.forgetChain(chain.id)
  }

  /** The chain has begun anew since: what the address had sent to it says nothing about the next nonce. */
  forgetSentBefore(restart: {address: string; chainId: ChainId}) {
    this.#services.transactionHistoryService.forget(restart)
    this.#services.transactionWatcherService.removeLocalPendingTx(restart)
    this.#services.transactionBroadcastWatcherService.removeLocalPendingTx(restart)
  }

  /** What will most likely be mined before a transaction with this nonce: a rehearsal needs it. */
  getPendingTxs({recommendNonce, address}: {recommendNonce: string; address: string}): ApiTx[] {
    return this.#getPendings(address)
      .filter(group => group.nonce < Number(recommendNonce))
      .flatMap(group => group.txs.map(toRehearsalTx))
  }

  /** The chain's first nonces that nothing was sent with: every later transaction waits for them. */
  async getSkipedTxs(address: string, chainId: ChainId): Promise<TxGroupKey[]> {
    const chain = findChainByID(chainId)
    if (!chain) return []
    const count = await this.#services.requestChain(chain, {
      method: 'eth_getTransactionCount',
      params: [address, 'latest'],
    })
    const pendings = this.#getPendings(address).filter(group => group.chainId === chainId)
    const sent = pendings.map(group => group.nonce)
    return missingNonces(Number(count), sent).map(nonce => ({nonce, chainId, address}))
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

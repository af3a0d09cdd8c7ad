/** How screens reach the transactions that this wallet sent. */

import {
  requestChain,
  transactionBroadcastWatcherService,
  transactionHistoryService,
  transactionWatcherService,
} from '@/core/container'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {findChainByID} from '@/core/foundation/chains/findChain'
import type {TransactionGroup} from './sent/TransactionGroup'
import type {TxGroupKey, TxHistoryRecord} from './sent/txRecords'

/** A mistyped nonce can skip billions. The lowest are those that the chain waits for. */
const MOST_SKIPPED = 10

/** False if nothing with this nonce is pending. */
export function removeLocalPendingTx(key: TxGroupKey): boolean {
  if (!transactionHistoryService.removeLocalPendingTx(key)) return false
  transactionWatcherService.removeLocalPendingTx(key)
  transactionBroadcastWatcherService.removeLocalPendingTx(key)
  return true
}

/** What will most likely be mined before a transaction with this nonce: a rehearsal needs it. */
export function getPendingTxs({recommendNonce, address}: {recommendNonce: string; address: string}): ApiTx[] {
  return getPendings(address)
    .filter(group => group.nonce < Number(recommendNonce))
    .flatMap(group => group.txs.map(toRehearsalTx))
}

/** The chain's first nonces that nothing was sent with: every later transaction waits for them. */
export async function getSkipedTxs(address: string, chainId: ChainId): Promise<TxGroupKey[]> {
  const chain = findChainByID(chainId)
  if (!chain) return []
  const count = await requestChain(chain, {method: 'eth_getTransactionCount', params: [address, 'latest']})
  const pendings = getPendings(address).filter(group => group.chainId === chainId)
  const sent = pendings.map(group => group.nonce)
  return missingNonces(Number(count), sent).map(nonce => ({nonce, chainId, address}))
}

/** Sends of the send screen that are still pending. */
export function getFernoSendPendingTxs({address}: {address: string}): TransactionGroup[] {
  return getPendings(address).filter(group => group.action?.actionData.send && group.$ctx?.ga?.source === 'sendToken')
}

function getPendings(address: string): TransactionGroup[] {
  return transactionHistoryService.getList(address).pendings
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

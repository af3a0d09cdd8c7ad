/*
 * Builds a record of a send whose hash and nonce follow from the given number, so that different
 * nonces give different records.
 */
import type {TxHistoryRecord} from '@/core/history/sent/txRecords'
import {tokenOf} from './tokenOf'

/** A send as the history records it with its push: with all that the person reviewed. */
export function sentRecord(address: string, nonce: number, changes: Partial<TxHistoryRecord> = {}): TxHistoryRecord {
  // This one object stands in six places of the record. JSON has no references, so it is written
  // out in full each time.
  const token = tokenOf(nonce)
  const balance_change = {
    success: true,
    usd_value_change: -5,
    send_token_list: [token, token],
    receive_token_list: [token],
    send_nft_list: [],
    receive_nft_list: [],
  }
  // The caller's changes are spread last and win over the defaults, such as isPending. Nonce 550
  // becomes 0x226, and the hash is the same digits padded to 64.
  return {
    address,
    nonce,
    chainId: 1,
    rawTx: {
      chainId: 1,
      from: address,
      to: token.id,
      data: `0x${'a9059cbb'.repeat(17)}`,
      nonce: `0x${nonce.toString(16)}`,
    },
    createdAt: Date.now(),
    hash: `0x${nonce.toString(16).padStart(64, '0')}`,
    explain: {native_token: token, balance_change, calcSuccess: true},
    action: {actionData: {send: {to: address, token}}, requiredData: {token, name: 'Play'}},
    site: {origin: 'https://play.example', name: 'Play'},
    isPending: true,
    keyringType: 'HD Key Tree',
    ...changes,
  }
}

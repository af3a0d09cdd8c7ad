/*
 * Rebuilds a queued Safe transaction as an ordinary call from the Safe and lets the remote API
 * parse it, keeping the answer for each Safe, chain and content.
 */
import {useQuery} from '@tanstack/react-query'
import {numberToHex} from 'viem/utils'
import {openapi} from '@/core/foundation/api/openapi'
import type {Chain} from '@/core/foundation/chains/Chain'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import type {SafeTransactionRecord} from '../client/safeRecords'
import {KEPT} from './safeQueries'

/** What the remote API makes of a queued transaction. It reads every one as a plain call. */
export function useQueuedTxParse(safe: string, chain: Chain, {to, value, data, nonce}: SafeTransactionRecord) {
  return useQuery({
    queryKey: ['gnosis-parse-tx', safe, chain.id, to, value, nonce, data],
    queryFn() {
      // The record's quantities become hex, so a value of '1000' is sent as '0x3e8'. BigInt throws
      // at a malformed one, and inside the query function that becomes the query's error instead
      // of breaking the render.
      const call = {to, data: data || '0x', value: numberToHex(BigInt(value)), nonce: numberToHex(BigInt(nonce))}
      const tx = {chainId: chain.id, from: safe, ...call, gasPrice: '0x0', gas: '0x0'}
      return openapi.parseTx({chainId: chain.serverId, tx, origin: INTERNAL_REQUEST_ORIGIN, addr: safe})
    },
    ...KEPT,
    staleTime: 10_000,
  })
}

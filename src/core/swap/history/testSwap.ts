/*
 * Builds a remote swap record whose times come from the current clock in whole seconds, so a test
 * with fake timers decides when it ended.
 */
import type {SwapTrade} from '@/core/foundation/api/records/swap'
import {dollarToken} from '../quotes/testQuotes'

/** For tests: a swap of the remote list. */
export function swapOf(tx_id: string, status = 'Finished'): SwapTrade {
  const now = Math.floor(Date.now() / 1000)
  const actual = {pay_token_amount: 1, receive_token_amount: 1}
  const tokens = {pay_token: dollarToken(), receive_token: dollarToken()}
  return {...tokens, chain: 'eth', tx_id, status, create_at: now, finished_at: now, actual}
}

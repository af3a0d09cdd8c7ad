/*
 * Builds the question and the offers that the quote tests share. The defaults form a complete
 * route for a valid transfer, so a test states only what differs, and its changes are spread last
 * to win over them.
 */
import {numberToHex, parseUnits} from 'viem/utils'
import type {RemoteBridgeQuote} from '@/core/foundation/api/records/bridge'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {alice} from '@/core/provider/testRequests'
import type {BridgeQuestion} from './BridgeQuote'

/**
 * Shared by all default offers, so a test can answer the allowance read for this spender and
 * refuse others.
 */
export const SPENDER = '0x3000000000000000000000000000000000000003'

/** For tests: a token of six decimals, of which the account holds 100. */
export function dollarOn(chain: string, changes: Partial<TokenItem> = {}): TokenItem {
  // 100 tokens at six decimals are 100000000 units, written in hex.
  const raw_amount_hex_str = numberToHex(parseUnits('100', 6))
  return tokenOf('0x2000000000000000000000000000000000000002', {chain, decimals: 6, raw_amount_hex_str, ...changes})
}

/**
 * The amount has seven decimals, one more than the token, so that tests cover the cutting of the
 * excess digit.
 */
export const QUESTION: BridgeQuestion = {
  account: alice,
  fromChain: CHAINS.ETH,
  fromToken: dollarOn('eth'),
  toToken: dollarOn('bsc'),
  amount: '1.5000009',
  slippage: '0.5',
}

/** For tests: what an aggregator offers. */
export function offerOf(id: string, to_token_amount: number, changes?: Partial<RemoteBridgeQuote>): RemoteBridgeQuote {
  // A change to undefined removes a default figure, which is how tests make incomplete routes.
  return {
    aggregator: {id, name: id, logo_url: 'logo'},
    bridge_id: 'ferry',
    bridge: {id: 'ferry', name: 'Ferry', logo_url: 'logo'},
    to_token_amount,
    gas_fee: {usd_value: 0},
    ferno_fee: {usd_value: 0.25},
    duration: 60,
    approve_contract_id: SPENDER,
    ...changes,
  }
}

import {parseUnits} from 'viem/utils'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {NO_APPROVAL} from '@/core/trade/allowance'
import type {DexId} from '@/core/trade/dexes'
import {getChainDefaultToken} from '@/core/trade/tradeTokens'
import type {SwapQuoteEntry} from './SwapQuoteEntry'

/** For tests: a token of Ethereum with six decimals, worth a dollar. */
export function dollarToken(changes?: Partial<TokenItem>): TokenItem {
  return {...getChainDefaultToken('ETH'), id: '0xd011a4', symbol: 'USD', decimals: 6, price: 1, ...changes}
}

/** For tests: an offer of so many of those tokens. */
export function entryOf(name: DexId, amount: number, {gas = 0, isSdkPass = true} = {}): SwapQuoteEntry {
  const tx = {from: '0xpayer', to: '0xrouter', data: '0x', value: '0'}
  const pair = {fromToken: 'eth', fromTokenAmount: '1', toToken: '0xd011a4', spender: '0xnamed'}
  return {
    name,
    isDex: true,
    data: {...pair, tx, toTokenAmount: String(parseUnits(String(amount), 6))},
    preExecResult: {...NO_APPROVAL, gasPrice: 1, gasUsed: 1, gasUsdValue: String(gas), gasUsd: `$${gas}`, isSdkPass},
  }
}

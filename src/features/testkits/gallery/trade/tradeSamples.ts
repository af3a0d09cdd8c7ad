/*
 * Supplies the sample tokens and gas levels that the trade sections share.
 */
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {makeTokenFromChain} from '@/core/foundation/chains/formatChain'
import {textLogo} from '@/core/foundation/chains/textLogo'
import {ETH_USDT_CONTRACT} from '@/core/trade/tradeTokens'

export const coin: TokenItem = {...makeTokenFromChain(CHAINS.ETH), price: 2500}
/**
 * Fields not overridden here are the coin's, so both tokens sit on the same chain.
 */
export const dollar: TokenItem = {
  ...coin,
  id: ETH_USDT_CONTRACT,
  optimized_symbol: 'USDT',
  logo_url: textLogo('$'),
  price: 1,
}

const level = (name: string, price: number): GasLevel => ({
  level: name,
  price,
  estimated_seconds: 30,
  front_tx_count: 0,
  priority_price: 1e9,
})
export const normalGas = level('normal', 12_345_678_901)
/**
 * Reuses the `normalGas` object, so a selection starting from it is also an entry of this list.
 */
export const gasLevels = [level('slow', 9e9), normalGas, level('fast', 18.5e9), level('custom', 0)]

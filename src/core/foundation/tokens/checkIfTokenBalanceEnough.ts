import {BigNumber} from 'bignumber.js'
import type {TokenItem} from '../api/TokenItem'
import {MINIMUM_GAS_LIMIT} from '../config/gasConstants'

interface GasPrice {
  level: string
  /** Wei for each unit of gas. */
  price: number
}

interface Options<L extends GasPrice> {
  gasLimit?: number
  gasList?: readonly L[]
}

/** Whether the chain's own coin pays for a transfer. A level that is missing counts as enough: check both. */
export function checkIfTokenBalanceEnough<L extends GasPrice>(
  token: Pick<TokenItem, 'raw_amount_hex_str'>,
  {gasLimit = MINIMUM_GAS_LIMIT, gasList = []}: Options<L> = {},
) {
  const balance = new BigNumber(token.raw_amount_hex_str || 0, 16)
  const find = (level: string) => gasList.find(gas => gas.level === level)
  const isEnough = (gas?: L) => balance.gte(new BigNumber(gas?.price ?? 0).times(gasLimit))
  const normalLevel = find('normal')
  const slowLevel = find('slow')
  return {
    normalLevel,
    isNormalEnough: isEnough(normalLevel),
    isSlowEnough: isEnough(slowLevel),
    slowLevel,
    customLevel: find('custom'),
  }
}

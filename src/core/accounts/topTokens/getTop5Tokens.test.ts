/*
 * Checks the two value thresholds of getTop5Tokens and how it merges and sorts rows.
 */
import {expect, it} from 'vitest'
import {getTop5Tokens} from './getTop5Tokens'

const token = (symbol: string, usd: number, chain = 'eth') => ({symbol, chain, price: 2, amount: usd / 2})

// Both limits are strict: 10 is not above 10, and 100 is not above a tenth of 1000. B's 8 + 7
// outranks A's 12.
it.each([
  {rule: 'ten dollars are too little', rows: [token('A', 10.01), token('B', 10)], kept: [{symbol: 'A'}]},
  {rule: 'a tenth of the total is too little', rows: [token('A', 900), token('B', 100)], kept: [{symbol: 'A'}]},
  {
    rule: 'a symbol adds up across chains and keeps its first row',
    rows: [token('A', 12), token('B', 8, 'bsc'), token('B', 7)],
    kept: [{symbol: 'B', chain: 'bsc', usd_value: 15}, {symbol: 'A'}],
  },
])('$rule', ({rows, kept}) => {
  expect(getTop5Tokens(rows)).toMatchObject(kept)
})

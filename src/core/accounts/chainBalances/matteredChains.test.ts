/*
 * Checks which chains count as holding enough, and how the balances of several addresses add up.
 */
import {expect, it} from 'vitest'
import {matteredChains, mergeChainBalances} from './matteredChains'

const balance = (id: string, usd_value: number) => ({id, usd_value, community_id: 1, name: id, logo_url: ''})

// Of 1000 in all, 5 is 0.5% and left out, while 20 is 2% and kept. A lone 1 is the whole total and
// still left out, so the share alone does not decide.
it.each([
  {values: {eth: 1}, mattered: []},
  {values: {eth: 975, bsc: 5, op: 20}, mattered: ['eth', 'op']},
  {values: {}, mattered: []},
])('of $values only $mattered matter', ({values, mattered}) => {
  const balances = Object.entries(values).map(([id, value]) => balance(id, value))
  expect(Object.keys(matteredChains(balances))).toEqual(mattered)
})

it('adds up what addresses hold on the same chain', () => {
  const merged = mergeChainBalances([[balance('eth', 1), balance('op', 2)], [balance('eth', 3)]])
  expect(merged.map(({id, usd_value}) => [id, usd_value])).toEqual([
    ['eth', 4],
    ['op', 2],
  ])
})

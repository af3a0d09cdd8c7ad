import {expect, it} from 'vitest'
import {tokenChips} from './tokenChips'

it.each([
  {rule: 'ten dollars at least', total: undefined, values: [9.99, 10], shown: [10]},
  {rule: 'more than a tenth of the chain', total: 1000, values: [100, 101], shown: [101]},
  {rule: 'the five most valuable', total: 100, values: [11, 17, 12, 16, 13, 15, 14], shown: [17, 16, 15, 14, 13]},
])('shows core tokens of the chain: $rule', ({total, values, shown}) => {
  const tokens = [
    {id: 'not core', chain: 'eth', is_core: false, value: 900},
    {id: 'elsewhere', chain: 'bsc', is_core: true, value: 900},
    ...values.map(value => ({id: String(value), chain: 'eth', is_core: true, value})),
  ]
  const chips = tokenChips(tokens, token => token.value, {eth: {usd_value: total}})
  expect(chips.get('eth')?.map(token => Number(token.id))).toEqual(shown)
})

import {expect, it} from 'vitest'
import {withCheckedFields} from './checkedFields'

it('spells the contract and the call in one way, so that capitals hide neither from whoever explains them', () => {
  const to = `0x${'aB'.repeat(20)}`
  expect(withCheckedFields({to, data: '0x095EA7B3'})).toEqual({to: to.toLowerCase(), data: '0x095ea7b3'})
})

/*
 * Checks how transaction fields become 0x-hex, and which requests are refused.
 */
import {expect, it} from 'vitest'
import {normalizeTxParams, readTxParams} from './normalizeTxParams'

// The number 21000 is converted to 0x5208, but the text '21000' only gains a prefix. In the last
// row null data throws after value is written, so the list stays [1].
it.each([
  [
    {gas: 21_000, nonce: 7.9, gasPrice: '21000'},
    {gas: '0x5208', nonce: '0x7', gasPrice: '0x21000'},
  ],
  [
    {gas: '0x1', gasLimit: 30_000},
    {gas: '0x7530', gasLimit: 30_000},
  ],
  [
    {value: null, data: 'abcd', authorizationList: [1]},
    {value: '0x0', data: '0xabcd', authorizationList: ['0x1']},
  ],
  [
    {value: 16, data: null, authorizationList: [1]},
    {value: '0x10', data: null, authorizationList: [1]},
  ],
])('%j becomes %j', (tx, normalised) => {
  expect(normalizeTxParams(tx)).toStrictEqual(normalised)
})

it('refuses a transaction without a sender or a chain', () => {
  expect(() => readTxParams({chainId: 1})).toThrow('no sender')
  expect(() => readTxParams({from: '0x1'})).toThrow('no chain')
})

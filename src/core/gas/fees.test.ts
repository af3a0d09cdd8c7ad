/*
 * Converts one call from a legacy fee to the EIP-1559 form and back, checking that all its other
 * fields survive.
 */
import {expect, it} from 'vitest'
import {convert1559ToLegacy, convertLegacyTo1559} from './fees'

it('keeps the call and its price through both forms of the fee', () => {
  const call = {chainId: 1, from: '0xa', to: '0xb', value: '0x1', data: '0x02', gas: '0x5208', nonce: '0x3'}
  const converted = convertLegacyTo1559({...call, gasPrice: '0x9'})
  expect(converted).toStrictEqual({...call, maxFeePerGas: '0x9', maxPriorityFeePerGas: '0x9'})
  // The lower tip has no place in a legacy fee, so the price comes from the max fee alone.
  expect(convert1559ToLegacy({...converted, maxPriorityFeePerGas: '0x1'})).toStrictEqual({...call, gasPrice: '0x9'})
})

/*
 * Rewrites the amount in encoded approvals and compares the result with a call encoded afresh, so
 * a change to any other byte would show.
 */
import {encodeFunctionData, erc20Abi, maxUint256, parseAbi} from 'viem'
import {describe, expect, it} from 'vitest'
import {getCustomTxParamsData} from './approvalAmount'

const abi = [...erc20Abi, ...parseAbi(['function increaseAllowance(address, uint256)'])]
const SPENDER = '0x70997970c51812dc3a010c7d01b50e0d17dc79c8'
const call = (functionName: 'approve' | 'increaseAllowance', amount: bigint, spender: `0x${string}` = SPENDER) =>
  encodeFunctionData({abi, functionName, args: [spender, amount]})
/**
 * The refusals below pass 0 decimals, because with 18 of them 0.5 would be a whole number of
 * units.
 */
const rewrite = (data: string, customPermissionAmount: string, decimals = 18) =>
  getCustomTxParamsData(data, {customPermissionAmount, decimals})

describe("an approval's amount", () => {
  // Spenders with leading zeros must still match the end of the call's head. Trailing bytes are
  // accepted after `increaseAllowance` alone, and must survive.
  it.each([
    ['approve', SPENDER, ''],
    ['approve', `0x${'0'.repeat(39)}1`, ''],
    ['approve', `0x${'0'.repeat(40)}`, ''],
    ['increaseAllowance', SPENDER, 'c0ffee'],
  ] as const)('is all that changes in %s for %s', (name, spender, suffix) => {
    // The new amount has 27 digits, more than a JavaScript number keeps exactly.
    const data = rewrite(call(name, maxUint256, spender) + suffix, '123456789.123456789123456789')
    expect(data).toBe(call(name, 123456789_123456789123456789n, spender) + suffix)
  })

  // An empty amount parses as NaN, which is no integer, so it is refused instead of being taken as
  // 0.
  it.each([
    ['0xdeadbeef', '1', 'Invalid data'],
    [`${call('approve', 1n)}00`, '1', 'should be exactly 64 hex digits'],
    [call('approve', 1n), String(maxUint256 + 1n), 'larger than u256'],
    [call('approve', 1n), '0.5', 'not a whole number'],
    [call('approve', 1n), '-1', 'not a whole number'],
    [call('approve', 1n), '', 'not a whole number'],
  ])('is refused (%#)', (data, amount, message) => {
    expect(() => rewrite(data, amount, 0)).toThrow(message)
  })
})

/*
 * Starts from a transaction that raises no issue and changes a few fields per row, comparing the
 * codes in the order they are returned.
 */
import {expect, it} from 'vitest'
import {checkGasAndNonce, type GasCheckInput} from './checkGasAndNonce'

/** The balance covers the value and the worst case to the last wei. */
const sound: GasCheckInput = {
  recommendGasLimit: '0x186a0',
  recommendGasLimitRatio: 1.5,
  gasLimit: 150_000,
  recommendNonce: '0x1a',
  expectedNonce: '0x1a',
  nonce: 26,
  tx: {value: '0xde0b6b3a7640000'},
  gasExplainResponse: {maxGasCostAmount: '0.000000000000000002'},
  nativeTokenBalance: '1000000000000000002',
}
/**
 * One below each bound, with no money: 21,000 is the lowest gas limit and 26 the next nonce.
 */
const allWrong = {gasLimit: 20_999, nativeTokenBalance: '0x0', nonce: 25}

// The estimate is 100,000 and the ratio 1.5, so 149,999 is low and 99,999 is worse. Exactly
// 100,000 raises nothing, as a dapp may have set the estimate itself. Under another ratio only a
// limit below the estimate counts, and then merely as a warning. For nonces, ten ahead of 26 is
// tolerated and eleven is not.
it.each<[string, Partial<GasCheckInput>, number[]]>([
  ['nothing wrong', {}, []],
  ['little room above the estimate', {gasLimit: 149_999}, [3004]],
  ['exactly the estimate', {gasLimit: 100_000}, []],
  ['less than the estimate', {gasLimit: 99_999}, [3005]],
  ['less than a figure that was no estimate', {gasLimit: 99_999, recommendGasLimitRatio: 1}, [3004]],
  ["little room under a chain's own ratio", {gasLimit: 100_001, recommendGasLimitRatio: 2}, []],
  ['the lowest limit', {gasLimit: 21_000, recommendGasLimit: 21_000}, []],
  ['one wei missing', {nativeTokenBalance: '1000000000000000001'}, [3001]],
  ['a value of "0x" and no gas money', {tx: {value: '0x'}, nativeTokenBalance: 1}, [3001]],
  ['nothing known yet', {gasLimit: '', recommendGasLimit: '', recommendNonce: '', nonce: 0}, []],
  ['everything wrong', allWrong, [3006, 3001, 3003]],
  ['a speed-up', {nonce: 25, isSpeedUp: true}, []],
  ['a cancellation', {nonce: 25, isCancel: true}, []],
  ['a gap that another wallet may fill', {nonce: 36}, []],
  ['a nonce far ahead', {nonce: 37}, [3007]],
])('%s', (_, change, codes) => {
  expect(checkGasAndNonce({...sound, ...change}).map(({code}) => code)).toEqual(codes)
})

it('forbids a tiny limit and a short balance, and names the next nonce in decimal', () => {
  const issues = checkGasAndNonce({...sound, ...allWrong})
  // The low nonce carries no level, so it does not forbid signing.
  expect(issues.map(({level}) => level)).toEqual(['forbidden', 'forbidden', undefined])
  expect(issues[2]?.msg).toBe('Nonce is too low, the minimum should be 26')
})

/*
 * Runs `readBlockGasLimit` and `calcGasLimit` together on one estimate of 100,000 gas, changing
 * only the balance and the node's answer about the latest block.
 */
import {BigNumber} from 'bignumber.js'
import {expect, it, vi} from 'vitest'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import {calcGasLimit, readBlockGasLimit} from './calcGasLimit'
import {toGasChange} from './fees'
import {normal} from './testGas'
import {toQuantity} from './units'

vi.mock('@/core/provider/inApp/requestETHRpc')

const account = {address: `0x${'1'.repeat(40)}`, type: 'Simple Key Pair', brandName: ''}

// The usual ratio gives 150,000. A balance one gas unit short of that falls back to the tight
// ratio, 100,000 × 1.1. A block of 140,000 caps the limit at 95%, 133,000, but a block of 50,000
// cannot push it below the estimate. The endless hex number becomes Infinity, which no limit
// exceeds.
it.each([
  {when: 'the balance just pays for the room', paysFor: 150_000, block: toQuantity(1e6), limit: 150_000},
  {when: 'the balance is too short for it', paysFor: 149_999, block: toQuantity(1e6), limit: 110_000},
  {when: 'it would not fit in a block', paysFor: 1e6, block: toQuantity(140_000), limit: 133_000},
  {when: 'the block seems to have no room for the estimate', paysFor: 1e6, block: toQuantity(50_000), limit: 100_000},
  {when: 'the block claims a number without end', paysFor: 1e6, block: `0x${'f'.repeat(200_000)}`, limit: 150_000},
  {when: 'the block cannot be read', paysFor: 1e6, block: undefined, limit: 150_000},
])('is $limit when $when', async ({paysFor, block, limit}) => {
  vi.mocked(requestETHRpc).mockImplementation(async () =>
    block ? {gasLimit: block} : Promise.reject(new Error('offline')),
  )
  // The value 0x64 is 100 wei, the same 100 that the balance holds on top of the gas money.
  const draft = {
    chain: CHAINS.ETH,
    request: {chainId: 1, from: account.address, value: '0x64'},
    selectedGas: toGasChange(normal),
    nativeTokenBalance: toQuantity(paysFor * normal.price + 100),
  }
  const blockLimit = await readBlockGasLimit(CHAINS.ETH, account)
  const {gasLimit} = calcGasLimit({draft, gas: new BigNumber(100_000), needRatio: true, tightRatio: 1.1, blockLimit})
  expect(Number(gasLimit)).toBe(limit)
})

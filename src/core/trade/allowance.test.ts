/*
 * Checks when a payment needs an approval and when the allowance must first be reset to zero. Only
 * the allowance answer is mocked, so the comparison and the token rules run for real.
 */
import {toHex} from 'viem'
import {expect, it, vi} from 'vitest'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {getERC20Allowance} from '@/core/provider/apiProvider'
import {alice, bob} from '@/core/provider/testRequests'
import {readApprovalNeed} from './allowance'
import {ETH_USDT_CONTRACT} from './tradeTokens'

vi.mock('@/core/provider/apiProvider', {spy: true})

const payment = {
  account: alice,
  chain: CHAINS.ETH,
  payTokenId: ETH_USDT_CONTRACT,
  payRawAmount: '10',
  spender: bob.address,
}
const readAllowance = vi.mocked(getERC20Allowance)

// With 10 to pay, 9 is too little and 10 is just enough. The reset is expected only for USDT on
// ETH with an allowance above 0, and the coin "eth" needs no approval at all.
it.each([
  {allowance: 0, approves: true, resets: false},
  {allowance: 9, approves: true, resets: true},
  {allowance: 10, approves: false, resets: false},
  {allowance: 9, approves: true, resets: false, other: {chain: CHAINS.BSC}},
  {allowance: 9, approves: true, resets: false, other: {payTokenId: alice.address}},
  {allowance: 0, approves: false, resets: false, other: {payTokenId: 'eth'}},
])('for 10 USDT with $allowance allowed: approve $approves, reset $resets (%#)', async row => {
  readAllowance.mockResolvedValue(toHex(row.allowance))
  const need = await readApprovalNeed({...payment, ...row.other})
  expect(need).toEqual({shouldApproveToken: row.approves, shouldTwoStepApprove: row.resets})
})

it('takes an empty answer for a failure', async () => {
  readAllowance.mockResolvedValue('0x')
  await expect(readApprovalNeed(payment)).rejects.toThrow()
})

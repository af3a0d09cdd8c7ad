/*
 * Sends one execution of a Safe's transaction through recordBegun and completeTx, then reads the
 * history back for the cost and the reported balance change.
 */
import {expect, it} from 'vitest'
import {transactionHistoryService as history} from '@/core/container'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {alice, bob} from '../testRequests'
import {recordBegun} from './recordPushed'

it("tells what a Safe's execution has cost its sender, but not that it was the sender who paid", () => {
  const {address} = alice
  const rawTx = {from: address, to: bob.address, chainId: 1, nonce: '0x4', gas: '0x186a0', gasPrice: '0x2540be400'}
  const [coin, dollars] = [tokenOf('eth', {price: 2000}), tokenOf('usdc', {amount: 50})]
  const balance_change = {
    success: true,
    error: null,
    usd_value_change: -50,
    send_token_list: [dollars],
    receive_token_list: [],
    send_nft_list: [],
    receive_nft_list: [],
  }
  recordBegun({
    hash: '0xa1',
    transaction: rawTx,
    route: {chain: CHAINS.ETH, origin: INTERNAL_REQUEST_ORIGIN, account: alice},
    signingTx: {id: 'signing-1', rawTx, explain: {native_token: coin, balance_change}},
    $ctx: {execution: {safeAddress: bob.address, nonce: 7}},
  })
  // The record is already there, because recordBegun runs each step up to its first await before
  // it returns. The nonce '0x4' was stored as 4. 100,000 gas at 10 gwei is 0.001 of the coin,
  // which at a price of 2000 makes 2 dollars.
  history.completeTx({address, chainId: 1, nonce: 4, hash: '0xa1', gasUsed: 100_000})
  const [sent] = history.getTransactionGroups({address})
  expect(sent?.maxGasTx.gasUSDValue).toBeCloseTo(2)
  // With an execution in $ctx the balance change is left out, so the 50 dollars are not shown as
  // spent by the sender.
  expect(sent?.maxGasTx.explain?.balance_change).toBeUndefined()
})

import {expect, it, vi} from 'vitest'
import {customRPCService, transactionHistoryService} from '@/core/container'
import {getPendingTxs, getSkipedTxs} from './apisTransactionHistory'
import {TransactionGroup} from './sent/TransactionGroup'
import type {TxHistoryRecord} from './sent/txRecords'

const ALICE = '0xalice'

const node = vi.spyOn(customRPCService, 'defaultEthRPC').mockResolvedValue('0x5')

function group(nonce: number, changes: Partial<TxHistoryRecord> = {}) {
  const rawTx = {chainId: 1, from: ALICE, nonce: `0x${nonce}`, maxFeePerGas: '255', gasLimit: '0x5208'}
  return new TransactionGroup({
    txs: [{address: ALICE, nonce, chainId: 1, rawTx, createdAt: nonce, isPending: true, ...changes}],
  })
}

function havePending(...pendings: TransactionGroup[]) {
  vi.spyOn(transactionHistoryService, 'getList').mockReturnValue({pendings, completeds: []})
}

it('finds the nonces that nothing was sent with', async () => {
  havePending(group(8), group(6), group(7, {chainId: 56}), group(1, {chainId: 999_999}))
  expect(await getSkipedTxs(ALICE, 999_999)).toEqual([])
  expect(await getSkipedTxs(ALICE, 1)).toEqual([5, 7].map(nonce => ({nonce, chainId: 1, address: ALICE})))
  expect(node).toHaveBeenCalledExactlyOnceWith({
    chainServerId: 'eth',
    method: 'eth_getTransactionCount',
    params: [ALICE, 'latest'],
  })
})

it('names only the first ten of the nonces that a mistyped one has skipped', async () => {
  havePending(group(5e9))
  expect((await getSkipedTxs(ALICE, 1)).map(({nonce}) => nonce)).toEqual([5, 6, 7, 8, 9, 10, 11, 12, 13, 14])
})

it('gives a rehearsal what will be mined before', () => {
  havePending(group(8), group(6))
  expect(getPendingTxs({recommendNonce: '0x8', address: ALICE})).toEqual([
    {from: ALICE, chainId: 1, data: '0x', nonce: '0x6', gasPrice: '0xff', gas: '0x5208'},
  ])
})

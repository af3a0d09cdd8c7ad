// @vitest-environment happy-dom
import {waitFor} from '@testing-library/react'
import {erc20Abi, zeroAddress} from 'viem'
import {encodeFunctionData} from 'viem/utils'
import {expect, it, vi} from 'vitest'
import {sampleBalanceChange} from '@/core/actions/samples/explainSample'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {getSkipedTxs} from '../apisTransactionHistory'
import {TransactionGroup} from '../sent/TransactionGroup'
import type {RawTx, TxHistoryRecord} from '../sent/txRecords'
import {usePendingAlerts} from './usePendingAlerts'

vi.mock('../apisTransactionHistory')

const pendingOn = (chainId: number, nonce = 7, changes?: Partial<TxHistoryRecord>) =>
  new TransactionGroup({
    txs: [
      {
        address: '0xa',
        nonce,
        chainId,
        rawTx: {chainId, from: '0xa', nonce: '0x7'},
        createdAt: Date.now() - 4 * 60_000,
        isPending: true,
        ...changes,
      },
    ],
  })

const swapStep = (nonce: number, rawTx: Partial<RawTx>, paid: string[] = [], source = 'swap') =>
  pendingOn(1, nonce, {
    rawTx: {chainId: 1, from: '0xa', ...rawTx},
    $ctx: {ga: {category: 'Swap', source}},
    explain: {balance_change: {...sampleBalanceChange(), send_token_list: paid.map(id => tokenOf(id))}},
  })
const APPROVE = encodeFunctionData({abi: erc20Abi, functionName: 'approve', args: [zeroAddress, 1n]})
const approvalOf = (token: string, nonce: number) => swapStep(nonce, {to: token, data: APPROVE})
const swapOf = (token: string, nonce: number) => swapStep(nonce, {to: '0xdex', data: '0x1'}, [token])
/** Reviewed one by one, on a chain that cannot tell what they pay. */
const reviewedApproval = swapStep(5, {to: '0xd0', data: APPROVE}, [], 'approvalAndSwap|tokenApproval')
const reviewedSwap = (source: string) => swapStep(6, {to: '0xdex', data: '0x1'}, [], source)

const namedNonces = ({staleChains}: ReturnType<typeof usePendingAlerts>) =>
  staleChains.flatMap(({groups}) => groups.map(({nonce}) => nonce))

it('names the skipped nonces of a chain while another is silent and a third fails', async () => {
  vi.mocked(getSkipedTxs).mockImplementation(async (address, chainId) => {
    if (chainId === 1) return new Promise(() => {})
    if (chainId === 10) throw new Error('offline')
    return [{address, chainId, nonce: 6}]
  })
  const {result} = renderQuery(usePendingAlerts, [pendingOn(1), pendingOn(10), pendingOn(56)])
  await waitFor(() => expect(result.current.skipped).toEqual([{address: '0xa', chainId: 56, nonce: 6}]))
})

it.each([
  {waitsFor: [], named: [5]},
  {waitsFor: [4], named: []},
])('names what is stuck, but nothing that waits for another: $waitsFor', async ({waitsFor, named}) => {
  vi.mocked(getSkipedTxs).mockImplementation(async (address, chainId) =>
    waitsFor.map(nonce => ({address, chainId, nonce})),
  )
  const {result} = renderQuery(usePendingAlerts, [pendingOn(1, 6), pendingOn(1, 5)])
  await waitFor(() => expect(result.current.skipped).toHaveLength(waitsFor.length))
  await waitFor(() => expect(namedNonces(result.current)).toEqual(named))
})

it.each([
  {
    stuck: 'a trade with its approvals, but not the next one',
    pending: [swapOf('eth', 8), swapOf('0xd0', 7), approvalOf('0xd0', 6), approvalOf('0xd0', 5)],
    named: [5, 6, 7],
  },
  {
    stuck: 'the approvals of a refused trade, but no later swap of coins',
    pending: [approvalOf('0xd0', 5), approvalOf('0xd0', 6), swapOf('eth', 7)],
    named: [5, 6],
  },
  {
    stuck: 'the approval of a refused trade, but no later swap of another token',
    pending: [approvalOf('0xd0', 5), approvalOf('0xd1', 6), swapOf('0xd1', 7)],
    named: [5],
  },
  {
    stuck: 'a trade with its approval where no simulation tells what it pays',
    pending: [reviewedApproval, reviewedSwap('approvalAndSwap|swap')],
    named: [5, 6],
  },
  {
    stuck: 'the approval of a refused trade, but no later swap that needed none',
    pending: [reviewedApproval, reviewedSwap('swap')],
    named: [5],
  },
])('names $stuck', async ({pending, named}) => {
  vi.mocked(getSkipedTxs).mockResolvedValue([])
  const {result} = renderQuery(usePendingAlerts, pending)
  await waitFor(() => expect(namedNonces(result.current)).toEqual(named))
})

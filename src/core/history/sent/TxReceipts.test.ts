import {toEventSelector} from 'viem'
import {expect, it} from 'vitest'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {TxReceipts} from './TxReceipts'

const RECEIPT = {status: '0x1', gasUsed: '0x5208', transactionHash: '0xAB', to: '0xsafe'}
const safeEvent = (event: string) => ({address: '0xSAFE', topics: [toEventSelector(event)]})
const safeFailure = safeEvent('ExecutionFailure(bytes32,uint256)')
const oldSafeFailure = safeEvent('ExecutionFailed(bytes32)')

it.each([
  {answer: RECEIPT, outcome: {status: 'mined', receipt: {hash: '0xab', success: true, gasUsed: 21_000}}},
  {answer: {...RECEIPT, effectiveGasPrice: '0x3'}, outcome: {status: 'mined', receipt: {fee: 63_000n}}},
  {answer: {...RECEIPT, effectiveGasPrice: '0x3', l1Fee: '0x7'}, outcome: {status: 'mined', receipt: {fee: 63_007n}}},
  {answer: {...RECEIPT, effectiveGasPrice: 'much'}, outcome: {status: 'mined', receipt: {fee: undefined}}},
  {
    answer: {...RECEIPT, effectiveGasPrice: `0x1${'0'.repeat(64)}`},
    outcome: {status: 'mined', receipt: {fee: undefined}},
  },
  {answer: {...RECEIPT, status: '0x0'}, outcome: {status: 'mined', receipt: {success: false}}},
  {answer: {...RECEIPT, logs: [safeFailure]}, outcome: {status: 'mined', receipt: {success: false}}},
  {answer: {...RECEIPT, logs: [oldSafeFailure]}, outcome: {status: 'mined', receipt: {success: false}}},
  {answer: {...RECEIPT, to: '0xdapp', logs: [safeFailure]}, outcome: {status: 'mined', receipt: {success: true}}},
  {answer: null, outcome: {status: 'notMined'}},
  {answer: {...RECEIPT, status: null}, outcome: {status: 'unknown'}},
  {answer: {...RECEIPT, transactionHash: '0xcd'}, outcome: {status: 'unknown'}},
])('takes $answer for $outcome.status', async ({answer, outcome}) => {
  const receipts = new TxReceipts({requestChain: async () => answer})
  expect(await receipts.getOutcome(CHAINS.ETH, ['0xab'])).toMatchObject(outcome)
})
